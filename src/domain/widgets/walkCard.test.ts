/*
 * Plays a walk on fake timers and compares the full list of native calls, then checks the pure
 * helpers behind the pace line and the progress to the next kilometre. The native listener is kept
 * in `mockTell`, through which the test sends metrics as the platform would.
 */
import { endWalk, restoreWalkFlow, startWalk } from '@/domain/walks/walkFlow';
import { goalFraction, pushTraceSample, type TraceSample, traceLine } from './speedTrace';
import { armWalkLiveActivity } from './walkCard';

type Payload = { km: number | null; paceLabel: string };
const mockAsked: (string | [km: number | null, pace: string])[] = [];
let mockTell = (_metrics: object) => {};
jest.mock('@/platform/nativeModule', () => ({
  nativeModule: () => ({
    isSupported: () => true,
    startWalk: async () => mockAsked.push('start'),
    updateWalk: async ({ km, paceLabel }: Payload) => mockAsked.push([km, paceLabel]),
    endWalk: async () => mockAsked.push('end'),
    isCurrentGeneration: () => true,
    addListener(_: string, listener: (event: object) => void) {
      mockTell = listener;
      return { remove() {} };
    },
  }),
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a walk has its card from its start to its end, with figures now and then', async () => {
  const stop = armWalkLiveActivity();
  await restoreWalkFlow(null);
  await jest.advanceTimersByTimeAsync(0);
  // Begun 600 seconds ago: with 1.23 km that makes about 488 seconds a kilometre, the 8:08 below.
  startWalk(null, new Date(Date.now() - 600_000));
  mockTell({ distanceMeters: 1234 });
  await jest.advanceTimersByTimeAsync(4999);
  // Comes 4999 ms after the first figures and is dropped; the one a millisecond later goes
  // through, though it is empty.
  mockTell({ distanceMeters: 1240 });
  await jest.advanceTimersByTimeAsync(1);
  mockTell({});
  endWalk();
  await jest.advanceTimersByTimeAsync(0);
  // The first "end" clears what an earlier run may have left, before this walk starts.
  expect(mockAsked).toEqual(['end', 'start', [1.23, '8:08'], [null, ''], 'end']);
  stop();
});

test('the line of the pace', () => {
  const samples = (...meters: number[]): TraceSample[] =>
    meters.map((covered, at) => ({ at: at * 45_000, meters: covered }));
  // 399 metres in all draw no line, 400 do.
  expect(traceLine(samples(0, 399))).toEqual([]);
  expect(traceLine(samples(0, 200, 399))).toEqual([]);
  expect(traceLine(samples(0, 200, 400))).toEqual([0.5, 0.5]);
  // Stretches of 100, 200 and 150 metres: the slowest is 0, the fastest 1, the one halfway 0.5.
  expect(traceLine(samples(0, 100, 300, 450))).toEqual([0, 1, 0.5]);
  const full = samples(...Array(14).fill(0));
  // One millisecond short of 45 seconds after the last sample changes nothing; at 45 seconds the
  // new one is taken and the length stays 14.
  expect(pushTraceSample(full, { at: 14 * 45_000 - 1, meters: 1 })).toEqual(full);
  expect(pushTraceSample(full, { at: 14 * 45_000, meters: 1 })).toHaveLength(14);
  expect([goalFraction(2.37), goalFraction(3), goalFraction(null)]).toEqual([expect.closeTo(0.37), 0, 0]);
});
