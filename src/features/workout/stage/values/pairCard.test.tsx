/*
 * Renders a pair with one skipped half and presses both marks, to see which of them reports a log.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { FakePhone } from '@/testing/fakePhone';
import { sampleTrack } from '@/testing/sampleTrack';
import { PairCard } from './pairCard';

test('a half that is skipped while the other one goes on takes no log', async () => {
  const members = sampleTrack({ paired: true }, { skipped: true })[0]?.members ?? [];
  const onLogHalf = jest.fn();
  const presses = { onLight: jest.fn(), onLogHalf, onEdit: jest.fn() };
  await render(<PairCard {...presses} members={members} round={0} locked={false} member={0} />, {
    wrapper: FakePhone,
  });
  const marks = screen.getAllByTestId('focus-pair-mark');
  for (const mark of marks) await fireEvent.press(mark);
  expect(marks).toHaveLength(2);
  // Both marks are drawn and pressed, yet index 1 stays silent: its half is skipped while the
  // other isn't, which disables its mark although `locked` is false.
  expect(onLogHalf.mock.calls).toEqual([[0]]);
});
