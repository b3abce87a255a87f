/*
 * Taps and holds a row and checks the order of haptics and handlers, then which role a row takes.
 * Haptics and handlers write to one list, so a handler that ran before its pulse would show.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { PressRow } from './pressRow';

jest.useFakeTimers();

const mockHappened: string[] = [];

// Only the platform's haptics are replaced; the row's own feedback and the timed ramp run as they
// are.
jest.mock('@/platform/haptics', () => ({
  hapticSelection: () => mockHappened.push('tick'),
  hapticImpact: (weight: string) => mockHappened.push(weight),
}));

const tap = () => mockHappened.push('tapped');
const hold = () => mockHappened.push('held');

beforeEach(() => {
  mockHappened.length = 0;
});

test('a tap gives a light haptic, then acts', async () => {
  await render(<PressRow onPress={tap} />);
  await userEvent.press(screen.getByRole('button'));
  expect(mockHappened).toEqual(['light', 'tapped']);
});

test('a hold builds up through the whole ramp before it commits', async () => {
  await render(<PressRow onPress={tap} onLongPress={hold} />);
  await userEvent.longPress(screen.getByRole('button'), { duration: 900 });
  // The first three come from the ramp, `heavy` from the hold committing at the end. No `tapped`
  // follows when the finger lifts.
  expect(mockHappened).toEqual(['tick', 'light', 'medium', 'heavy', 'held']);
});

test('a row with a check is a check box, and one without actions is plain content', async () => {
  await render(<PressRow onPress={tap} accessibilityState={{ checked: false }} />);
  expect(screen.getByRole('checkbox')).not.toBeChecked();
  await render(<PressRow testID="plain" />);
  // With neither handlers nor a label the container isn't one accessible element, which leaves its
  // children to be reached one by one.
  expect(screen.getByTestId('plain')).toHaveProp('accessible', false);
});
