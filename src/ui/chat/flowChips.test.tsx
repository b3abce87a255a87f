/*
 * Checks the multiple choice of FlowChips in both its forms: with the choice kept inside, and with
 * it handed in through `picked`.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { FlowChips } from './flowChips';

const OPTIONS = ['ביצים', 'לחם', 'גבינה'].map((label, place) => ({ id: `${place}`, label }));

test('several chosen answers are sent together, in the order in which they stand', async () => {
  const onSend = jest.fn();
  await render(<FlowChips multi options={OPTIONS} doneLabel="זהו" onSend={onSend} />);
  expect(screen.getByLabelText('זהו')).toBeDisabled();
  // The last press finds the middle chip by its chosen label and takes it back. Ids 2, 1, 0 less 1
  // leave 2 and 0, sent as 0, 2.
  for (const label of ['גבינה', 'לחם', 'ביצים', 'לחם, נבחר'])
    await fireEvent.press(screen.getByLabelText(label));
  await fireEvent.press(screen.getByLabelText('זהו'));
  expect(onSend.mock.calls).toEqual([[['0', '2']]]);
});

test('a choice that is kept elsewhere only tells of the taps', async () => {
  const picked = { chosen: ['1'], onToggle: jest.fn() };
  await render(<FlowChips multi options={OPTIONS} picked={picked} onSend={jest.fn()} />);
  await fireEvent.press(screen.getByLabelText('ביצים'));
  expect(picked.onToggle.mock.calls).toEqual([['0']]);
  // The mock changes nothing, so the marks still follow `chosen` after the tap.
  expect(screen.getByLabelText('לחם, נבחר')).toBeOnTheScreen();
  expect(screen.getByLabelText('ביצים')).toBeOnTheScreen();
});
