/*
 * Drives the rendered notifications screen as a trainee would, by pressing rows, switches and
 * sheet buttons, and then compares what is shown with what the trainee's record holds.
 * `openReminders` seeds two reminders, at 09:00 and 10:00, and the tests go on from there. `spoil`
 * arranges a failing, late or lost answer for a named procedure and has to come before the press
 * that sends the request. `mockDetail`, the toast in `shell` and the current dialog are state
 * outside the component that the tests read or alter.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { Reminder } from '@/contracts/settings/reminders';
import { notificationPermission } from '@/domain/notifications/notificationPermission';
import { currentDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { shell } from '@/session/shell/shellState';
import { pass } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import type { TextKey } from '@/texts/texts';
import { NotificationsScreen } from './notificationsScreen';

jest.mock('expo-router', () => ({ useRouter: () => ({ canGoBack: () => true, back: jest.fn() }) }));
// The web variant of the module takes its place here, loaded unmocked through `requireActual`.
jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));

/**
 * Jest lifts `jest.mock` above the constants and lets a factory refer to outer variables whose
 * names begin with `mock`, so the prefix has to stay. The factory touches this object inside its
 * functions, when it has long been set. A write answers true but leaves `stored` alone, so a later
 * read still gives false.
 */
const mockDetail = { stored: false, write: jest.fn(async () => true) };
jest.mock('@/domain/notifications/mealNotificationStore', () => ({
  mealNotificationDetailForSession: async () => mockDetail.stored,
  setMealNotificationDetailForSession: () => mockDetail.write(),
}));

const UPDATE = { procedure: 'reminders.update' };
/**
 * `as const` keeps 'fail' a literal type, so that this can be put beside other effects and told
 * apart by its `kind`.
 */
const REFUSED = { kind: 'fail' as const, status: 409, code: 'REFUSED' };

/**
 * These have no name, so their rows go by category and time. The tests tell them apart by
 * `localTime`, which therefore has to differ within a seeded list.
 */
const reminder = (id: string, localTime: string): Reminder => ({
  id,
  kind: 'water',
  label: null,
  localTime,
  enabled: true,
  daysOfWeek: [0, 1, 2],
});

/**
 * The permission is set before the screen is drawn, since the screen reads it on its way up.
 * Waiting for the add row means that bootstrap, permission and reminders have all arrived. `times`
 * is a function because the tests and the saves change the list, and it has to be read afresh at
 * every check.
 */
async function openReminders(permission: 'granted' | 'askable' | 'blocked' = 'granted') {
  jest.spyOn(notificationPermission, 'read').mockResolvedValue(permission);
  const trainee = traineeWith('joined');
  trainee.reminders = { enabled: true, list: [reminder('nine', '09:00'), reminder('ten', '10:00')] };
  const app = await openApp(trainee);
  await render(<NotificationsScreen />, { wrapper: app.wrapper });
  await screen.findByTestId('reminder-add');
  return { app, trainee, times: () => trainee.reminders?.list.map(({ localTime }) => localTime) };
}

const press = (testID: string) =>
  fireEvent.press(screen.getByTestId(testID, { includeHiddenElements: true }));
/**
 * Matches the spoken label of a row, in which the category stands before the time and the repeat
 * summary after it, so the time has a comma on both sides. The query also takes in elements hidden
 * from accessibility, which the library leaves out by default.
 */
const pressRow = (time: string) =>
  fireEvent.press(
    screen.getByRole('button', { name: new RegExp(`, ${time},`), includeHiddenElements: true }),
  );
const hour = () => screen.getByRole('slider', { name: t('app:settings.reminderHour') });
/**
 * One increment is one hour: a reminder of 10:00 goes to 11:00.
 */
const turnHour = () => fireEvent(hour(), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
const nameField = () => screen.getByLabelText(t('app:settings.reminderName'));
const nameIt = (name: string) => fireEvent.changeText(nameField(), name);
const says = (key: TextKey) => screen.findByText(t(key), { exact: false });
/**
 * The sheet counts as closed once its save button is gone.
 */
const isClosed = () => waitFor(() => expect(screen.queryByTestId('reminder-save')).toBeNull());

test('a reminder is added, changed and deleted, and no lost answer doubles or loses one', async () => {
  const { times } = await openReminders();
  await press('reminder-add');
  await says('app:settings.reminderTypeMissing');
  expect(screen.getByTestId('reminder-save')).toBeDisabled();
  await nameIt('תה');
  // The write arrives but its answer is lost: the record has three reminders while the sheet knows
  // of no success. With `settings` dropped as well, the sheet can't look it up and has to show an
  // error.
  spoil({ ...UPDATE, effect: { kind: 'loseAnswer' }, times: 1 });
  await press('reminder-save');
  await waitFor(() => expect(times()).toHaveLength(3));
  // Nor can it be asked what became of it.
  spoil({ procedure: 'settings', effect: { kind: 'drop' } });
  await screen.findByTestId('reminder-error');
  mend();
  // The same draft is sent again, although the first save did take effect. A second 13:00 in the
  // list would mean that the retry had been taken for another new reminder.
  await press('reminder-save');
  await isClosed();
  expect(shell.get().toast).toBe(t('app:settings.reminderSaved'));
  expect(times()).toEqual(['09:00', '10:00', '13:00']);

  await pressRow('10:00');
  await turnHour();
  // On the way to a longer name.
  await nameIt(t('app:reminderCategories.water'));
  // A name that equals the category's own must stay in the field while it is typed, or nobody
  // could write a longer one that begins with it.
  expect(nameField()).toHaveDisplayValue(t('app:reminderCategories.water'));
  // The answer is lost again, but `settings` can be read this time, so the sheet closes after a
  // single press and 10:00 has become 11:00.
  spoil({ ...UPDATE, effect: { kind: 'loseAnswer' }, times: 1 });
  await press('reminder-save');
  await isClosed();
  expect(times()).toEqual(['09:00', '11:00', '13:00']);

  await pressRow('09:00');
  await press('reminder-delete');
  await isClosed();
  expect(times()).toEqual(['11:00', '13:00']);
}, 20_000);

test('a new reminder leaves alone another one of its time, and what another phone has added meanwhile', async () => {
  const { trainee, times } = await openReminders();
  await press('reminder-add');
  await nameIt('לקחת אנטיביוטיקה');
  // The record changes behind the open sheet: the 10:00 reminder is gone and a supplement at 13:00
  // has come, the very time that the new one starts with.
  const others = [reminder('nine', '09:00'), { ...reminder('pill', '13:00'), kind: 'supplement' as const }];
  trainee.reminders = { enabled: true, list: others };
  spoil({ ...UPDATE, effect: REFUSED, times: 1 });
  await press('reminder-save');
  await screen.findByTestId('reminder-error');
  await press('reminder-save');
  await isClosed();
  // Both reminders of 13:00 stand, and 10:00 has not come back from the older list on the screen.
  // The kinds show that the new one, of kind 'other', was put last.
  expect(times()).toEqual(['09:00', '13:00', '13:00']);
  expect(trainee.reminders?.list.map(({ kind }) => kind)).toEqual(['water', 'supplement', 'other']);
});

test('what becomes of a save concerns only the sheet in which it began', async () => {
  const { times } = await openReminders();
  for (const effect of [{ kind: 'delay' as const, ms: 300 }, REFUSED]) {
    await pressRow('09:00');
    // A changed day makes the draft differ from what is stored, so there is something to save.
    await press('reminder-day-5');
    // The delay holds the outcome back long enough for this sheet to be closed and the next one
    // opened.
    spoil({ ...UPDATE, effect: { kind: 'delay', ms: 200 }, times: 1 });
    spoil({ ...UPDATE, effect, times: 1 });
    await press('reminder-save');
    await fireEvent.press(screen.getByRole('button', { name: t('ui:sheet.close') }));
    await pressRow('10:00');
    await turnHour();
    // 700 ms is longer than both delays together, 200 and 300, so the outcome has come by now.
    await pass(700);
    // The second sheet still has its own unsaved hour, 10 turned to 11, and shows no error that
    // belongs to the first.
    expect(hour()).toHaveAccessibilityValue({ text: '11' });
    expect(screen.queryByTestId('reminder-error')).toBeNull();
    await fireEvent.press(screen.getByRole('button', { name: t('ui:sheet.close') }));
    // Its draft was changed, so closing asks first. Discarding leaves 10:00 as stored, which the
    // final check of the times relies on.
    expect(currentDialog()?.title).toBe(t('app:settings.reminderDiscardTitle'));
    await act(() => currentDialog()?.choose('discard'));
    await isClosed();
  }
  // The sheet of the refused save was closed by then, so the failure is told in a toast.
  expect(shell.get().toast).toBe(t('app:settings.reminderSaveFailed'));
  expect(times()).toEqual(['09:00', '10:00']);
}, 20_000);

test('while the system asks, nothing else is changed, and the newest list is saved then', async () => {
  const { app, times } = await openReminders('askable');
  // Keeps the resolvers, so that the system's question stays open until the test answers it.
  const answers: ((state: 'granted' | 'blocked') => void)[] = [];
  jest
    .spyOn(notificationPermission, 'request')
    .mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  await pressRow('09:00');
  await turnHour();
  await press('reminder-save');
  // Pressed while the question is open, this must do nothing: the list checked at the end still
  // has all its reminders.
  await press('reminder-delete');
  // Another phone of the trainee has been at work.
  const { reminders } = await app.session().api.settings();
  // The input of an update carries neither `id` nor `enabled` for a reminder, so both are taken
  // out of what was read.
  const others = reminders.map(({ id, enabled, ...input }) => input);
  await app.session().api.reminders.update({
    enabled: true,
    reminders: [...others, { ...others[0], localTime: '20:00' }] as typeof others,
  });
  await act(() => answers[0]?.('granted'));
  await isClosed();
  // The edit turned 09:00 into 10:00, next to the 10:00 that was there, and the 20:00 added during
  // the question is kept. A save built from the list as it was before the question would have lost
  // it.
  expect(times()).toEqual(['10:00', '10:00', '20:00']);
});

test('without the system’s leave nothing is saved, but all can be silenced', async () => {
  const { times } = await openReminders('blocked');
  expect(screen.getByTestId('reminders-enabled')).toBeDisabled();
  await pressRow('09:00');
  await press('reminder-save');
  await says('app:settings.reminderPermissionRequired');
  await fireEvent.press(screen.getByRole('button', { name: t('ui:sheet.close') }));
  await isClosed();
  await pressRow('10:00');
  // Deleting needs no permission, unlike saving, which was turned down above.
  await press('reminder-delete');
  await isClosed();
  expect(times()).toEqual(['09:00']);
});

test('a notification that is no longer wanted stays off, though the request for it came late', async () => {
  const { trainee } = await openReminders();
  const steps = await screen.findByTestId('coaching-steps-goal-switch');
  // The first request, to switch on, is dropped, and the second press switches off again. The long
  // wait gives a late repeat of the first the time to do its harm, if it could.
  spoil({ procedure: 'coachingNotifications.setPreference', effect: { kind: 'drop' }, times: 1 });
  await fireEvent.press(steps);
  await fireEvent.press(steps);
  await pass(10_000);
  expect(steps).not.toBeChecked();
  expect(trainee.coachingNotifications.steps_goal).toBe(false);
  expect(screen.queryByText(t('app:settings.coachingPreferenceFailed'), { exact: false })).toBeNull();
});

test('a switch that could not be saved stands as before, and the trainee hears of it', async () => {
  const { app } = await openReminders();
  const steps = await screen.findByTestId('coaching-steps-goal-switch');
  spoil({ procedure: 'coachingNotifications.setPreference', effect: REFUSED, times: 1 });
  await fireEvent.press(steps);
  await says('app:settings.coachingPreferenceFailed');
  expect(steps).not.toBeChecked();
  // The next try is let through, so the message goes away and the cached preference becomes true.
  await fireEvent.press(steps);
  await pass(1000);
  expect(screen.queryByText(t('app:settings.coachingPreferenceFailed'), { exact: false })).toBeNull();
  expect(app.queryClient.getQueryData(queryKeys.coachingNotifications)).toMatchObject({
    preferences: { steps_goal: true },
  });

  const detail = screen.getByTestId('meal-notification-detail-switch');
  await fireEvent.press(detail);
  await waitFor(() => expect(detail).toBeChecked());
  // One write fails, after one that succeeded; the switch must then be off and the failure told.
  mockDetail.write.mockResolvedValueOnce(false);
  await fireEvent.press(detail);
  await says('app:settings.mealNotificationDetailFailed');
  expect(detail).not.toBeChecked();

  const all = screen.getByTestId('reminders-enabled');
  // A refused change of the main switch is told in a toast, and the switch stays on, as stored.
  spoil({ ...UPDATE, effect: REFUSED, times: 1 });
  await fireEvent.press(all);
  await waitFor(() => expect(shell.get().toast).toBe(t('app:settings.reminderSaveFailed')));
  expect(all).toBeChecked();
});
