/*
 * Follows the date sheet through opening, picking, applying and opening again, to show which
 * changes of `value` reach the picked date and which don't.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { DatePickerSheet } from './datePickerSheet';
import { SheetHost } from './sheetHost';

jest.mock('react-native-keyboard-controller', () =>
  jest.requireActual('react-native-keyboard-controller/jest'),
);

const PHONE = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, bottom: 24, left: 0, right: 0 },
};
const NOON = new Date(2026, 0, 8, 12);
const onApply = jest.fn();

const sheet = (open: boolean, value = NOON) => (
  <GestureHandlerRootView>
    <SafeAreaProvider initialMetrics={PHONE}>
      <SheetHost>
        <DatePickerSheet open={open} value={value} onApply={onApply} onClose={() => undefined} />
      </SheetHost>
    </SafeAreaProvider>
  </GestureHandlerRootView>
);
/**
 * The button's label names the picked day, so finding it also checks what is picked.
 */
const apply = (day: string) => fireEvent.press(screen.getByLabelText(`מעבר אל ${day}`));

test('every opening starts at the applied date, and a pick counts when it is applied', async () => {
  const { rerender } = await render(sheet(true));
  await apply('8 בינואר');
  await fireEvent.press(screen.getByText(/15/));
  // A new value while the sheet is open must not replace the pick of the 15th.
  await rerender(sheet(true, new Date(2026, 1, 2)));
  await apply('15 בינואר');
  // The untouched value comes back with its noon, a picked day as midnight.
  expect(onApply.mock.calls).toEqual([[NOON], [new Date(2026, 0, 15)]]);

  // Only closing and opening again takes up the new value, and its month.
  await rerender(sheet(false));
  await rerender(sheet(true, new Date(2026, 1, 2)));
  expect(screen.getByText(/פברואר 2026/)).toBeOnTheScreen();
  await apply('2 בפברואר');
});
