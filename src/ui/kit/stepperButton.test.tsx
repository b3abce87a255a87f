/*
 * Counts the steps that come out of touches, holds and clicks without a touch, with the button
 * rendered under a fake clock. Both mocks are shared by the tests and cleared before each, and
 * button() looks at the screen anew on every call, so it works only after draw.
 */
import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { StepButton } from './stepperButton';

jest.useFakeTimers();

const step = jest.fn();
const hold = jest.fn();
const button = () => screen.getByRole('button');

beforeEach(() => {
  step.mockClear();
  hold.mockClear();
});

const draw = (props: { onHold?: () => void; disabled?: boolean } = {}) =>
  render(<StepButton size="lg" tone="ink" onPress={step} {...props} />);

/** What Android sends when a screen reader activates a control: a click without a touch. */
const activate = () => fireEvent(button(), 'click', { target: button(), currentTarget: button() });

test('a touch takes one step, and so does a screen reader', async () => {
  await draw();
  await userEvent.press(button());
  expect(step).toHaveBeenCalledTimes(1);
  // Moves the clock past the 500 ms that pressOut keeps open; within them the bare click would
  // pass for the end of the touch, and the count would stay at 1.
  jest.advanceTimersByTime(1000);
  await activate();
  expect(step).toHaveBeenCalledTimes(2);
});

test('a touch of which a busy phone tells late takes no second step', async () => {
  await draw();
  await userEvent.press(button());
  // With the time window over, only the touch carried by the event can still hold back the second
  // step.
  jest.advanceTimersByTime(1000);
  const stopPropagation = () => {};
  const changedTouches = [{ timestamp: 0, pageX: 0, pageY: 0 }];
  await fireEvent(button(), 'click', {
    currentTarget: button(),
    nativeEvent: { changedTouches },
    stopPropagation,
  });
  expect(step).toHaveBeenCalledTimes(1);
});

test('holding goes on stepping', async () => {
  await draw();
  // The hold has to outlast HOLD_REPEAT.delayMs, and the expected count hangs on the pace of the
  // repeat.
  await userEvent.longPress(button(), { duration: 700 });
  expect(step).toHaveBeenCalledTimes(3);
});

test('where a hold has a meaning of its own, it takes one step and calls it', async () => {
  await draw({ onHold: hold });
  await userEvent.longPress(button(), { duration: 700 });
  expect([step, hold].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

test('a disabled button takes no step from anybody', async () => {
  await draw({ disabled: true });
  await userEvent.press(button());
  await activate();
  expect(step).not.toHaveBeenCalled();
});
