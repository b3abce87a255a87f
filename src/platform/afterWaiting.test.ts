/*
 * Checks that a second's wait ends on time when timers fire late, by wrapping the faked setTimeout
 * so that each call lands where the phone would run it.
 */
import { afterWaiting } from './afterWaiting';

const FRAME_MS = 17;

test.each([
  ['calls timers only at its next frame', (at: number) => Math.ceil(at / FRAME_MS) * FRAME_MS, 1000, 1020],
  ['was busy with itself for three seconds', (at: number) => Math.max(at, 3000), 3850, 3950],
])('a second is waited for on a phone that %s', (_, callTime, soonest, latest) => {
  jest.useFakeTimers({ now: 0 });
  const setTimer = setTimeout;
  const timers = jest
    .spyOn(globalThis, 'setTimeout')
    .mockImplementation((call, ms = 0) => setTimer(call, callTime(Date.now() + ms) - Date.now()));
  let calledAt: number | undefined;
  afterWaiting(1000, () => {
    calledAt = Date.now();
  });
  jest.advanceTimersByTime(10_000);
  timers.mockRestore();
  jest.useRealTimers();
  expect(calledAt).toBeGreaterThanOrEqual(soonest);
  expect(calledAt).toBeLessThanOrEqual(latest);
});
