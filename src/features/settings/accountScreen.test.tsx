/*
 * Drives the account screen against a test service, through deletion and sign-out, on good lines
 * and bad. Each test opens the screen for a fresh trainee, may spoil a named procedure, then
 * presses a button and answers the dialog. What counts is checked on both sides: whether the
 * service still holds the account, and which status the session on the phone has. The two can
 * differ, as when an erasure's answer is lost.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { currentDialog } from '@/platform/dialogs';
import { deviceRecord } from '@/session/deviceRecords';
import { t } from '@/session/i18n/t';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { traineeOf } from '../../../service/trainees';
import { AccountScreen } from './accountScreen';

jest.mock('expo-router', () => ({ useRouter: () => ({ canGoBack: () => true, back: jest.fn() }) }));

/**
 * Spread into each deletion fault, which adds only its effect and how often it strikes.
 */
const DELETE = { procedure: 'account.delete' };

async function openAccount() {
  const trainee = traineeWith('trained', 'reminders');
  const app = await openApp(trainee);
  await render(<AccountScreen />, { wrapper: app.wrapper });
  return {
    app,
    // Compares by identity: the account counts as erased once the service no longer gives this
    // very object for the phone number.
    isErased: () => traineeOf(trainee.phone) !== trainee,
    status: () => app.session().state.status,
  };
}

const press = (label: string) => fireEvent.press(screen.getByRole('button', { name: label }));
/**
 * The question comes up asynchronously after a press, so its dialog must be awaited before it can
 * be answered.
 */
const confirm = async () => {
  await waitFor(() => expect(currentDialog()).toBeDefined());
  await act(() => currentDialog()?.choose('confirm'));
};

// The failures provoked here are logged by the code under test, and would clutter the output.
beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();
});

// With `times: 1` only the first deletion request is hit, so a further one can get through. The
// sign-out fault has no such limit, and the session must end here all the same.
test.each([
  ['on a good line', undefined],
  ['though the answer is lost', { ...DELETE, effect: { kind: 'loseAnswer' as const }, times: 1 }],
  ['though the first request is lost', { ...DELETE, effect: { kind: 'drop' as const }, times: 1 }],
  ['though nobody hears of the sign-out', { procedure: 'auth.logout', effect: { kind: 'drop' as const } }],
])('the account is erased and left %s', async (_, trouble) => {
  const { isErased, status } = await openAccount();
  // Written beforehand so that the null read at the end proves the record was cleared, not that it
  // was never there.
  await deviceRecord('healthConsent').write(true);
  if (trouble) spoil(trouble);
  await press(t('app:settings.deleteAccount'));
  // A second tap asks nothing more.
  await press(t('app:settings.deleteAccount'));
  await confirm();
  await waitFor(() => expect(status()).toBe('anonymous'));
  expect(isErased()).toBe(true);
  // One answer was given for two taps, so a second question would still be standing here.
  expect(currentDialog()).toBeUndefined();
  expect(await deviceRecord('healthConsent').read()).toBeNull();
});

test('a deletion that is refused leaves everything as it is, and can be tried again', async () => {
  const { isErased, status } = await openAccount();
  // A refusal is an answer, unlike a lost request: the account stays, the session goes on, and the
  // trainee is told.
  spoil({ ...DELETE, effect: { kind: 'fail', status: 409, code: 'REFUSED' }, times: 1 });
  await press(t('app:settings.deleteAccount'));
  await confirm();
  await waitFor(() => expect(currentDialog()?.title).toBe(t('app:settings.deleteAccountFailureTitle')));
  await act(() => currentDialog()?.choose('ok'));
  expect([isErased(), status()]).toEqual([false, 'authenticated']);

  await press(t('app:settings.deleteAccount'));
  await confirm();
  await waitFor(() => expect(isErased()).toBe(true));
});

test('an account that was erased without an answer is left by the next press', async () => {
  const { isErased, status } = await openAccount();
  await deviceRecord('healthConsent').write(true);
  // Without `times` each answer is lost, so the service erases the account while the phone can't
  // learn of it. That gives the pair below: erased, yet still authenticated.
  spoil({ ...DELETE, effect: { kind: 'loseAnswer' } });
  await press(t('app:settings.deleteAccount'));
  await confirm();
  await waitFor(() => expect(currentDialog()?.title).toBe(t('app:settings.deleteAccountFailureTitle')));
  await act(() => currentDialog()?.choose('ok'));
  expect([isErased(), status()]).toEqual([true, 'authenticated']);

  // From here answers arrive again, and the next deletion finds an account that is already gone.
  // That must end as a success, with no failure dialog and the local record cleared.
  mend();
  await press(t('app:settings.deleteAccount'));
  await confirm();
  await waitFor(() => expect(status()).toBe('anonymous'));
  expect(currentDialog()).toBeUndefined();
  expect(await deviceRecord('healthConsent').read()).toBeNull();
});

test('an account that was only signed out elsewhere isn’t taken for erased', async () => {
  const { app, isErased, status } = await openAccount();
  // Ends the sessions on the service but leaves the trainee in place. The phone becomes anonymous,
  // as after an erasure, so only the failure dialog tells the two apart.
  traineeOf((await app.session().api.bootstrap()).verifiedPhone).sessions = [];
  await press(t('app:settings.deleteAccount'));
  await confirm();
  await waitFor(() => expect(currentDialog()?.title).toBe(t('app:settings.deleteAccountFailureTitle')));
  expect([isErased(), status()]).toEqual([false, 'anonymous']);
});

test('signing out ends the session here at once, and keeps the account', async () => {
  const { app, isErased, status } = await openAccount();
  spoil({ procedure: 'auth.logout', effect: { kind: 'drop' } });
  // An unsent entry changes the question to the warning about losing it; emptying the record
  // further down brings the usual question back.
  await deviceRecord('waterUnderWay').write([{ id: 'a' }]);
  await press(t('app:settings.logout'));
  await waitFor(() => expect(currentDialog()?.body).toBe(t('app:settings.logoutUnsent')));
  await act(() => currentDialog()?.choose('cancel'));
  expect(status()).toBe('authenticated');

  await deviceRecord('waterUnderWay').write([]);
  await press(t('app:settings.logout'));
  await waitFor(() => expect(currentDialog()?.body).toBe(t('app:settings.logoutConfirm')));
  await confirm();
  // Checked without waiting: the session has to be over here although the request to the service
  // is dropped. The failure dialog may come later, so that one is awaited.
  expect(status()).toBe('anonymous');
  // Queries may remain in the cache, but none may still hold data of the account that was left.
  expect(
    app.queryClient.getQueryCache().findAll({ predicate: ({ state }) => state.data !== undefined }),
  ).toEqual([]);
  const failed = t('app:settings.logoutFailureTitle');
  await waitFor(() => expect(currentDialog()?.title).toBe(failed));
  expect(isErased()).toBe(false);
});
