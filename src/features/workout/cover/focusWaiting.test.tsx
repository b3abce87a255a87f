/*
 * Checks that a long wait for a workout offers a close button, which calls `onLeave` and goes when
 * the wait ends.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { t } from '@/session/i18n/t';
import { openApp, traineeWith } from '@/testing/trainee';
import { FocusWaiting } from './focusWaiting';

test('whoever waits long for a workout has a way out, until it has come', async () => {
  const { wrapper } = await openApp(traineeWith('joined'));
  const onLeave = jest.fn();
  const page = (waiting: boolean) => (
    <FocusWaiting waiting={waiting} onLeave={onLeave}>
      {null}
    </FocusWaiting>
  );
  const { rerender } = await render(page(true), { wrapper });
  const name = t('ui:sheet.close');
  await fireEvent.press(await screen.findByRole('button', { name }));
  expect(onLeave).toHaveBeenCalledTimes(1);
  await rerender(page(false));
  // No second wait of 3000 ms here: the button also depends on `waiting` itself, so it goes in the
  // same render.
  expect(screen.queryByRole('button', { name })).toBeNull();
});
