/*
 * Runs the hold ramp on a fake clock to check that a restart drops the pulses of the earlier start
 * and that cancelling silences the rest.
 */
import { hapticImpact, hapticSelection } from '@/platform/haptics';
import { holdHapticRamp } from './haptics';

jest.mock('@/platform/haptics');

const felt = () =>
  jest.mocked(hapticSelection).mock.calls.length + jest.mocked(hapticImpact).mock.calls.length;

test('a hold that starts again begins anew, and one that ends falls silent', () => {
  jest.useFakeTimers();
  const ramp = holdHapticRamp();
  ramp.start();
  jest.advanceTimersByTime(100);
  ramp.start();
  // The first start's tick would have come 20 ms into this stretch; the new one is due a
  // millisecond after it.
  jest.advanceTimersByTime(119);
  expect(felt()).toBe(0);
  jest.advanceTimersByTime(200);
  // 319 ms after the restart the pulses of 120 and 260 ms have come, that of 400 ms hasn't.
  expect(felt()).toBe(2);
  ramp.cancel();
  jest.advanceTimersByTime(1000);
  expect(felt()).toBe(2);
});
