/*
 * Pins down which texts `parseWatchLive` takes from the watch and which it answers with null. One
 * whole message of a kind serves as the base, and the rows of the table spread a change or two
 * over it, so a refusal can be put down to that change. A base that stopped being valid would let
 * its refused rows pass for the wrong reason, which is why the bases have accepted rows of their
 * own.
 */
import { parseWatchLive } from './messages';

const at = 5;
const place = { v: 1, kind: 'place', sessionId: 's', exerciseId: 'e', set: 0, at };
const entry = { exerciseId: 'e', set: 0, kg: 2.5, reps: 8, at };
const prep = { set: null, setKind: 'warmup', setOrdinal: 0 };
const numbers = (...entries: object[]) => ({ v: 1, kind: 'numbers', sessionId: 's', numbers: entries, at });
const context = { exerciseName: 'סקוואט', setOrdinal: 1, setTotal: null, sessionStartedAt: null };
/**
 * Null stays null, which the schema allows; anything else is laid over a whole rest that ends at
 * 900.
 */
const rest = (changes: object | null) => ({
  v: 1,
  kind: 'rest',
  sessionId: 's',
  rest: changes && { restId: 'r', target: 60, context, endsAt: 900, ...changes },
  at,
});
/**
 * `remainingMs` sits right at its limit, 60 × 1000, and `endsAt` is set because the phase is
 * 'running'. Changing the phase alone therefore breaks the message: 'paused' with an `endsAt` is
 * refused.
 */
const timer = {
  v: 1,
  kind: 'timer',
  sessionId: 's',
  exerciseId: 'e',
  lane: 'cardio',
  ordinal: 1,
  at,
  phase: 'running',
  targetSeconds: 60,
  remainingMs: 60_000,
  endsAt: 99,
  seconds: null,
};
const walk = {
  v: 1,
  kind: 'walk',
  walkId: 'w',
  owner: 'watch',
  startedAt: 1,
  at,
  state: 'walking',
  elapsedSeconds: 1,
  meters: 2,
  paceSecondsPerKm: null,
  heartRateBpm: 90,
  route: [{ latitude: 32, longitude: 34.8 }],
};

// Many refused rows lie one step past a limit: `pausedAt` 901 against `endsAt` 900, 61 seconds of
// 60, 41 characters of 40, 257 points of 256. Preparing sets need `set` null and count from 0,
// working ones carry no `setOrdinal`.
test.each<[isTaken: boolean, unknown]>([
  [false, null],
  [false, [1]],
  [false, { v: 1, kind: 'gossip', at }],
  [true, { v: 1, kind: 'changed', more: true }],
  [true, place],
  [true, { ...place, set: null }],
  [true, { ...place, ...prep }],
  [false, { ...place, v: 2 }],
  [false, { ...place, set: 1.5 }],
  [false, { ...place, ...prep, set: 0 }],
  [false, { ...place, setKind: 'working', setOrdinal: 0 }],
  [true, numbers()],
  [true, numbers(entry, { ...entry, rowIds: [] })],
  [true, { ...numbers(), prepNumbers: [{ ...entry, ...prep }] }],
  [false, numbers(entry, { ...entry, set: null })],
  [false, numbers({ ...entry, ...prep })],
  [false, { ...numbers(), prepNumbers: [entry] }],
  [false, numbers({ ...entry, reps: 2.5 })],
  [false, numbers({ ...entry, setId: '' })],
  [false, numbers({ ...entry, setId: 'a', rowIds: [] })],
  [true, rest(null)],
  [true, rest({ pausedAt: 900 })],
  [false, rest({ pausedAt: 901 })],
  [false, rest({ target: 0 })],
  [false, rest({ context: { ...context, setOrdinal: 0 } })],
  [true, timer],
  [false, { ...timer, at: 0 }],
  [false, { ...timer, sessionId: 's'.repeat(41) }],
  [false, { ...timer, remainingMs: 0 }],
  [false, { ...timer, phase: 'paused' }],
  [true, { ...timer, phase: 'finished', endsAt: null, seconds: 60 }],
  [false, { ...timer, phase: 'finished', endsAt: null, seconds: 61 }],
  [false, { ...timer, targetSeconds: 5401 }],
  [true, walk],
  [false, { ...walk, paceSecondsPerKm: -1 }],
  [false, { ...walk, command: 'fly' }],
  [false, { ...walk, route: [{ latitude: 91, longitude: 0 }] }],
  [false, { ...walk, route: Array(257).fill(walk.route[0]) }],
  [true, { v: 1, kind: 'day', scope: 'water', at }],
  [false, { v: 1, kind: 'day', scope: 'steps', at }],
])('the phone takes it (%s): %j', (isTaken, message) => {
  // The parsed value itself comes back, not the schema's copy, so the unknown `more` has to
  // survive.
  expect(parseWatchLive(JSON.stringify(message))).toEqual(isTaken ? message : null);
});

test('what is no JSON, or too large a number, is no message', () => {
  expect(parseWatchLive('שלום')).toBeNull();
  // The text is patched because `JSON.stringify` would write an infinite number as null;
  // `JSON.parse` reads 1e400 as Infinity, which `z.number()` refuses.
  expect(parseWatchLive(JSON.stringify(place).replace('"at":5', '"at":1e400'))).toBeNull();
});
