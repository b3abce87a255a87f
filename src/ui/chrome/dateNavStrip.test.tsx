/*
 * Covers the strip's arrows as a user meets them, and the rule that decides whether a released
 * swipe steps.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { DateNavStrip } from './dateNavStrip';
import { swipeSteps } from './useDateSwipe';

test('a side without a way is closed, and the other one steps', async () => {
  const onNext = jest.fn();
  await render(<DateNavStrip title="היום" unit="week" onNext={onNext} />, {
    wrapper: GestureHandlerRootView,
  });
  expect(screen.getByLabelText('שבוע קודם')).toBeDisabled();
  await fireEvent.press(screen.getByLabelText('שבוע הבא'));
  expect(onNext).toHaveBeenCalledTimes(1);
});

// A pull of 30 points needs speed, 49 points need none, and 48 points at 500 a second meet neither
// bound.
test.each([
  [30, 600, true],
  [30, 100, false],
  [-49, 0, true],
  [48, 500, false],
])('let go after %s points at %s a second: %s', (translation, velocity, steps) => {
  expect(swipeSteps(translation, velocity)).toBe(steps);
});
