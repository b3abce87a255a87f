/*
 * Types and pastes into the code field through a small parent that holds the code, as the field
 * keeps none of its own. `onCode` records what the field hands up, and `shown` reads what comes
 * back down as its value.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { OtpInput } from './otpInput';

const onCode = jest.fn();
beforeEach(() => onCode.mockClear());

function Code({ invalid = false, start = '' }) {
  const [code, setCode] = useState(start);
  return (
    <OtpInput
      testID="code"
      accessibilityLabel="הקוד"
      value={code}
      onChangeText={(next) => {
        setCode(next);
        onCode(next);
      }}
      invalid={invalid}
    />
  );
}
const shown = () => screen.getByTestId('code').props.value;

test('digits typed one by one make the code, and a seventh is dropped', async () => {
  await render(<Code />);
  await userEvent.type(screen.getByTestId('code'), '1234567');
  // The seventh digit still calls the parent, with the six digits it already has.
  expect(onCode.mock.calls.map(([code]) => code)).toEqual([
    '1',
    '12',
    '123',
    '1234',
    '12345',
    '123456',
    '123456',
  ]);
  expect(shown()).toBe('123456');
});

test('a digit typed behind a refused code begins the next one', async () => {
  await render(<Code invalid start="111111" />);
  // The field holds 111111 and reports 1111112. The six refused digits are cut off the front,
  // which leaves 2.
  await userEvent.type(screen.getByTestId('code'), '2');
  expect(shown()).toBe('2');
});

test('a pasted message leaves its code', async () => {
  await render(<Code />);
  // Words, colon and hyphen go, and the digits close up: 654-321 becomes 654321.
  await userEvent.paste(screen.getByTestId('code'), 'הקוד שלך: 654-321');
  expect(shown()).toBe('654321');
});

test('the field can be seen, if hardly: a phone fills no code into what is clear', async () => {
  await render(<Code />);
  expect(StyleSheet.flatten(screen.getByTestId('code').props.style).opacity).toBeGreaterThan(0);
});
