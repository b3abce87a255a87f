/*
 * Drives the hold repeat on a fake clock and checks its rhythm, its end at a bound, and that a
 * quick tap steps once however late the release is heard.
 */
import { createHoldRepeat } from './holdRepeat';

jest.useFakeTimers();

test('a hold steps at once, pauses, then quickens, and begins slowly again', () => {
  const steps: number[] = [];
  // Jest's fake timers move `Date.now` too, so each step is noted as exact milliseconds since the
  // start.
  let began = Date.now();
  const repeat = createHoldRepeat(
    () => steps.push(Date.now() - began),
    () => true,
  );
  repeat.start();
  jest.advanceTimersByTime(2000);
  // The step at 0 belongs to `start` and isn't counted as a repeat. The twelfth repeat comes at
  // 500 + 11 × 125 = 1875, and from there the gap is 60 ms: 1935, 1995.
  expect(steps).toEqual([0, 500, 625, 750, 875, 1000, 1125, 1250, 1375, 1500, 1625, 1750, 1875, 1935, 1995]);

  repeat.stop();
  jest.advanceTimersByTime(1000);
  expect(steps).toHaveLength(15);

  steps.length = 0;
  began = Date.now();
  repeat.start();
  jest.advanceTimersByTime(700);
  // The count of repeats starts over as well, so the gap is back at 125 ms.
  expect(steps).toEqual([0, 500, 625]);
});

test('a bound ends the repeat', () => {
  let left = 3;
  const repeat = createHoldRepeat(
    () => {
      left -= 1;
    },
    () => left > 0,
  );
  repeat.start();
  jest.advanceTimersByTime(5000);
  // Steps at 0, 500 and 625 ms use up the three; the tick at 750 finds the action no longer
  // enabled and sets no further timer.
  expect(left).toBe(0);
});

test('a tap is no hold, though a busy phone hears late that the finger has gone', () => {
  const step = jest.fn();
  const repeat = createHoldRepeat(step, () => true);
  repeat.start();
  // All that is due after a second of work comes before the lift.
  jest.runOnlyPendingTimers();
  repeat.stop();
  jest.advanceTimersByTime(5000);
  // The single call is the one `start` makes at once.
  expect(step).toHaveBeenCalledTimes(1);
});
