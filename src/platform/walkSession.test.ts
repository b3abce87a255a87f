/*
 * Checks walkSession against a fake native module. The fake logs start, end and discard, holds an
 * end open until the test calls mockEnd, and keeps the event listeners so that a test can send
 * events itself. The release state lives in walkSession and outlasts a test, so each test begins
 * with a fresh start that resets it.
 */
import {
  canStartWalkInPast,
  discardWalkSession,
  endWalkSession,
  findWalkWorkoutIdentity,
  isWalkSessionCancelledError,
  onWalkSessionReleased,
  onWalkSessionState,
  readPedometerSince,
  setWalkSessionPaused,
  shouldFinishWalkSession,
  startWalkSession,
} from './walkSession';

/**
 * Jest lifts the mock above these lines and lets its factory use outside variables only if their
 * names begin with "mock".
 */
const mockCalls: string[] = [];
const mockListeners: ((event: object) => void)[] = [];
let mockEnd = () => {};
jest.mock('./nativeModule', () => ({
  nativeModule: () => ({
    // With this always false, shouldFinishWalkSession depends on the release state alone.
    isRunning: () => false,
    start: async (type: string) => void mockCalls.push(`start ${type}`),
    end() {
      mockCalls.push('end');
      return new Promise<void>((resolve) => {
        mockEnd = resolve;
      });
    },
    discard: async () => void mockCalls.push('discard'),
    findWorkoutIdentity: async () => ({ status: 'found' }),
    pedometerSince: async () => ({ steps: 1200 }),
    isCurrentGeneration: (generation: number) => generation === 2,
    acceptsTerminalGeneration: (generation: number) => generation === 1,
    addListener(_: string, listener: (event: object) => void) {
      mockListeners.push(listener);
      return { remove() {} };
    },
  }),
}));

const released = jest.fn();
let stop = () => {};
beforeEach(async () => {
  await startWalkSession('walking');
  // The start above was logged too, so the log is emptied before the test looks at it.
  mockCalls.length = 0;
  released.mockClear();
  stop = onWalkSessionReleased(released);
});
afterEach(() => stop());

test('a walk ends once, whoever asks', async () => {
  const ends = [endWalkSession(), endWalkSession()];
  const discarded = discardWalkSession();
  expect(shouldFinishWalkSession()).toBe(true);
  // endWalkSession calls the module before its first wait, so mockEnd already belongs to this end.
  mockEnd();
  await Promise.all([...ends, discarded]);
  expect(mockCalls).toEqual(['end']);
  expect(released).toHaveBeenCalledTimes(1);
});

test('a discarded walk has no end', async () => {
  await discardWalkSession();
  await discardWalkSession();
  expect(mockCalls).toEqual(['discard']);
  expect(await endWalkSession().catch(isWalkSessionCancelledError)).toBe(true);
});

test('what this build can’t do is said, and the phone let go', async () => {
  expect(canStartWalkInPast()).toBe(false);
  await expect(startWalkSession('running', new Date(0))).rejects.toThrow('1970-01-01T00:00:00.000Z');
  expect(released).toHaveBeenCalledTimes(1);
  await expect(setWalkSessionPaused(true)).rejects.toThrow('cannot pause');
  // The fake answers "found" but gives no workoutUuid, which counts as no workout.
  expect(await findWalkWorkoutIdentity('dana', 'walk')).toBeNull();
});

test('word of an earlier walk is none of this one', () => {
  const hear = jest.fn();
  onWalkSessionState(hear);
  for (const generation of [1, 2]) {
    for (const state of ['running', 'ended']) mockListeners.at(-1)?.({ generation, state });
  }
  // Generation 1 may still report its end but not that it runs; generation 2 is the reverse. Of
  // four events, two get through.
  expect(hear.mock.calls).toEqual([[{ state: 'ended' }], [{ state: 'running' }]]);
});

test('a distance that the phone has not counted is unknown', async () => {
  expect(await readPedometerSince(new Date(0))).toEqual({ steps: 1200, distanceMeters: null });
});
