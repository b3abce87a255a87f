/*
 * Renders the backdrop alone, its position set by hand instead of by a sheet's motion, to check
 * that presses count only from a certain position on.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { makeMutable } from 'react-native-reanimated';
import { SheetBackdrop } from './sheetBackdrop';

jest.mock('@/session/analytics/press', () => ({
  withPressTracking: <Handler,>(handler: Handler) => handler,
}));

test('a press beside a sheet closes it once it is up, not the second tap of a hasty finger', async () => {
  const close = jest.fn();
  // At -0.6 the sheet is still rising: presses count above -0.1.
  const position = makeMutable(-0.6);
  await render(<SheetBackdrop dismissible animatedIndex={position} onPress={close} />);
  const press = async () => {
    const [surface] = screen.root?.children ?? [];
    if (surface && typeof surface !== 'string') await fireEvent.press(surface);
  };
  await press();
  expect(close).not.toHaveBeenCalled();
  position.set(0);
  await press();
  expect(close).toHaveBeenCalledTimes(1);
});
