/*
 * Tests a segmented control whose `value` stays "week" throughout, as no handler here changes it.
 * One test covers what a press reports, the other where the thumb moves while a finger is down.
 */
import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { selectionTick } from './press/haptics';
import { Segmented } from './segmented';

// The thumb's spring runs on timers, which the second test moves on by hand.
jest.useFakeTimers();
jest.mock('./press/haptics');

const OPTIONS = [
  { key: 'week', label: 'השבוע' },
  { key: 'insights', label: 'תובנות' },
] as const;

const segment = (name: string) => screen.getByRole('button', { name });

test('every press is reported, and only a new choice is felt', async () => {
  const onSelect = jest.fn();
  await render(<Segmented options={OPTIONS} value="week" onSelect={onSelect} />);
  expect(segment('השבוע')).toBeSelected();
  await userEvent.press(segment('השבוע'));
  expect(selectionTick).not.toHaveBeenCalled();
  await userEvent.press(segment('תובנות'));
  expect(selectionTick).toHaveBeenCalledTimes(1);
  // The press on the option already chosen is reported too, though it gave no tick.
  expect(onSelect.mock.calls.flat()).toEqual(['week', 'insights']);
});

test('the thumb goes to a touched option, and back when the finger leaves it', async () => {
  await render(<Segmented options={OPTIONS} value="week" onSelect={jest.fn()} />);
  const [thumb] = screen.root?.queryAll(({ props }) => props['aria-hidden'] === true) ?? [];
  const expectThumbAt = async (translateX: string) => {
    // Leaves the spring time to settle, so that the exact end position can be compared.
    await act(() => jest.advanceTimersByTime(1000));
    expect(thumb).toHaveProp('jestAnimatedStyle', { value: { opacity: 1, transform: [{ translateX }] } });
  };
  await fireEvent(segment('תובנות'), 'pressIn');
  // The second option has index 1, and each place is one thumb's width: -100 * 1 gives -100%.
  await expectThumbAt('-100%');
  await fireEvent(segment('תובנות'), 'pressOut');
  await expectThumbAt('0%');
});
