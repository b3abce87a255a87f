import { initialState, type PersonalZoneAction, reducer, restReducer } from './reducer';
import type { RestState } from './rest';

const context = { exerciseName: 'סקוואט', setOrdinal: 2, setTotal: 4, sessionStartedAt: null };
const START = 1_000_000;

const start = (seconds: number): PersonalZoneAction => ({
  type: 'START_REST',
  restId: 'rest-1',
  seconds,
  context,
  at: START,
});

const after = (...actions: PersonalZoneAction[]): RestState =>
  actions.reduce<RestState>(restReducer, { phase: 'idle' });

const add = (sec: number, at: number): PersonalZoneAction => ({ type: 'ADD_REST', sec, at });
const toggle = (at: number): PersonalZoneAction => ({ type: 'PAUSE_RESUME_REST', at });
const sync = (endsAt: number, restId = 'rest-1'): PersonalZoneAction => ({
  type: 'SYNC_REST',
  restId,
  target: 60,
  context,
  endsAt,
  at: START,
});

test.each<[string, PersonalZoneAction[], object]>([
  ['is never too short', [start(5)], { target: 15, endsAt: START + 15_000 }],
  ['nor too long', [start(400)], { target: 300 }],
  ['never ends by taking time away', [start(60), add(-1000, START)], { target: 60, endsAt: START + 5000 }],
  [
    'keeps its length when added time fits',
    [start(60), add(30, START + 50_000)],
    { target: 60, endsAt: START + 90_000 },
  ],
  ['grows when it does not', [start(60), add(30, START + 10_000)], { target: 80, endsAt: START + 90_000 }],
  ['gets all that is added after its end', [start(60), add(30, START + 90_000)], { endsAt: START + 120_000 }],
  ['stands still while paused', [start(60), toggle(START + 20_500)], { phase: 'paused', leftMs: 39_500 }],
  [
    'resumes with what was left',
    [start(60), toggle(START + 20_000), toggle(START + 99_000)],
    { phase: 'running', endsAt: START + 139_000 },
  ],
  ['outlives the end of an earlier one', [start(60), { type: 'END_REST', restId: 'rest-0' }], { target: 60 }],
  ['is not cleared while it runs', [start(60), { type: 'CLEAR_REST' }], { phase: 'running' }],
  [
    'follows the watch',
    [start(60), toggle(START), sync(START + 90_000)],
    { phase: 'running', target: 90, endsAt: START + 90_000 },
  ],
  ['ignores the watch about another rest', [start(60), sync(START, 'rest-0')], { phase: 'running' }],
  ['is done when the watch says so', [start(60), sync(START)], { phase: 'done', endedAt: START }],
])('a rest %s', (_, actions, rest) => {
  expect(after(...actions)).toMatchObject(rest);
});

test('a finished rest hides, and comes back when the watch extends it', () => {
  const done = after(start(60), { type: 'REST_ELAPSED' });
  expect(done).toEqual({ phase: 'done', restId: 'rest-1', target: 60, context, endedAt: START + 60_000 });
  const hidden = restReducer(done, { type: 'HIDE_REST' });
  expect(hidden).toMatchObject({ hidden: true });
  expect(restReducer(hidden, sync(START + 5000))).not.toHaveProperty('hidden');
  expect(restReducer(hidden, { type: 'CLEAR_REST' })).toEqual({ phase: 'idle' });
});

test('a takeover drops the toast, and closing one too often does no harm', () => {
  const toast = { type: 'TOAST', msg: 'נשמר', tone: 'receipt' } as const;
  const shown = reducer(initialState, toast);
  expect(shown).toMatchObject({ toast: 'נשמר', toastId: 1 });
  const covered = reducer(shown, { type: 'TAKEOVER_OPEN' });
  expect(covered).toMatchObject({ toast: null, toastId: 1, takeovers: 1 });
  const closed = reducer(reducer(covered, { type: 'TAKEOVER_CLOSE' }), { type: 'TAKEOVER_CLOSE' });
  expect(closed.takeovers).toBe(0);
});

test('only the errand that thinks can move or end its progress', () => {
  const thinking = reducer(initialState, { type: 'START_THINKING', errandId: 'a', sentence: 'בודקים' });
  expect(reducer(thinking, { type: 'END_THINKING', errandId: 'b' })).toBe(thinking);
  expect(reducer(thinking, { type: 'STEP_THINKING', errandId: 'a', at: 2 }).thinking?.at).toBe(2);
  expect(reducer(thinking, { type: 'END_THINKING', errandId: 'a' }).thinking).toBeNull();
});
