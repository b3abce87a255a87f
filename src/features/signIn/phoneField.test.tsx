/*
 * Types a number, then finds another country by its calling code and picks it. The digits have to
 * stay, grouped the way the new country writes them: 0612345678 becomes 06 12 34 56 78.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { useState } from 'react';
import { INITIAL_PHONE_VALUE, type PhoneValue } from '@/domain/phone/phoneNumber';
import { FakePhone } from '@/testing/fakePhone';
import { PhoneNumberField } from './phoneField';

// Puts a plain scroll view in place of the sheet's own. The factory runs before this file's
// imports are ready, so it fetches React Native itself.
jest.mock('@/ui/kit/sheets/sheetScrollView', () => ({
  SheetScrollView: jest.requireActual('react-native').ScrollView,
}));

function Phone() {
  const [phone, setPhone] = useState<PhoneValue>(INITIAL_PHONE_VALUE);
  return <PhoneNumberField value={phone} onChange={setPhone} />;
}

test('a country found by its code reads the number anew', async () => {
  await render(<Phone />, { wrapper: FakePhone });
  await userEvent.type(screen.getByTestId('phone-number'), '0612345678');
  await userEvent.press(screen.getByTestId('phone-country'));
  await userEvent.type(screen.getByLabelText('חיפוש מדינה'), '+33');
  expect(screen.queryByText(/ישראל/)).toBeNull();
  await userEvent.press(screen.getByText(/צרפת/));
  expect(screen.getByTestId('phone-country')).toHaveTextContent(/\+33/);
  expect(screen.getByTestId('phone-number').props.value).toBe('06 12 34 56 78');
});
