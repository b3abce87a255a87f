/*
 * Signs out once with success and once with a failure, and follows the count of `onDone`: 1 after
 * the first, still 1 while the dialog is open, 2 after its button.
 */
import { currentDialog } from '@/platform/dialogs';
import { completeSettingsLogout } from './secureLogout';

test('a sign-out that ends badly is told, and goes on from there', async () => {
  const log = jest.spyOn(console, 'error').mockImplementation();
  const onDone = jest.fn();
  await completeSettingsLogout(async () => true, onDone);
  expect(onDone).toHaveBeenCalledTimes(1);
  expect(currentDialog()).toBeUndefined();

  await completeSettingsLogout(() => Promise.reject(new Error('offline')), onDone, 'neutral');
  expect(log).toHaveBeenCalledTimes(1);
  expect(onDone).toHaveBeenCalledTimes(1);
  const dialog = currentDialog();
  expect(dialog?.body).toMatch(/^החשבון נותק/);
  dialog?.choose('done');
  // `onDone` hangs on the dialog's promise, so it runs just after the choice, not within it.
  await null;
  expect(onDone).toHaveBeenCalledTimes(2);
});
