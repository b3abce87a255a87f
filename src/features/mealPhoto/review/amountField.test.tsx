/*
 * Types into the amount field as a trainee would, with focus, changes and blur, and checks which
 * amounts are reported and what text is left. A small parent feeds each report back as the new
 * amount, so the field's handling of its own echo is tested too.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { AmountField } from './amountField';

const reported = jest.fn();

function Field({ start }: { start: number | null }) {
  const [grams, setGrams] = useState(start);
  const report = (amount: number) => {
    reported(amount);
    setGrams(amount);
  };
  return <AmountField grams={grams} unit="גרם" label="אורז" onGrams={report} />;
}

// Each row holds the starting amount, the texts typed, the amounts reported and the final text.
// 4000 is above the limit of 3000, so it waits, and blur reports 3000.
test.each<[string, number | null, string[], number[], string]>([
  ['reports each amount on the way', 150, ['4', '40', '400'], [4, 40, 400], '400'],
  ['holds too much back, and takes the most there is', 400, ['4000'], [3000], '3000'],
  ['puts the last amount back when emptied', 150, [''], [150], '150'],
  ['stays empty when there was none', null, ['0', ''], [], ''],
  ['waits for the rest of a fraction', 150, ['0', '0.', '0.5'], [0.5], '0.5'],
  ['refuses what is no number', 150, ['15,', '-1', '1e3'], [], '150'],
  ['leaves an untouched amount alone, however large', 3500, [], [], '3500'],
])('the field %s', async (_, start, texts, amounts, shown) => {
  // The mock is shared by all rows, so calls from the row before must be cleared.
  reported.mockClear();
  await render(<Field start={start} />);
  const field = screen.getByTestId('meal-item-amount');
  await fireEvent(field, 'focus');
  for (const text of texts) await fireEvent.changeText(field, text);
  await fireEvent(field, 'blur');
  expect(reported.mock.calls.flat()).toEqual(amounts);
  expect(field.props.value).toBe(shown);
});
