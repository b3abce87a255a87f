/*
 * Runs the history screen against the web health store, first with a walk that couldn't be saved
 * yet, then with no store at all. The tests share one store object, so each sets the fields it
 * relies on before it opens the app. The router is a stub whose recorded pushes reveal which
 * activity a pressed row opens.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react-native';
import { readActivityDetail } from '@/domain/walks/activityHistory';
import { finishWalkToHealth } from '@/domain/walks/finishWalkToHealth';
import { appHealth } from '@/platform/health.web';
import { t } from '@/session/i18n/t';
import { openApp, traineeWith } from '@/testing/trainee';
import { ActivityHistoryScreen } from './activityHistoryScreen';

// The app then uses the very store object that is imported here, and changes to its fields reach
// the screen.
jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));
/**
 * Jest lifts the mock calls above other code and lets their factories refer only to outside
 * variables whose names begin with "mock".
 */
const mockRouter = { push: jest.fn(), canGoBack: () => false, replace: jest.fn() };
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useIsFocused: () => true,
  usePathname: () => '/activity-history',
}));

const start = new Date('2026-03-01T07:00:00Z');
/**
 * Waits for the label to appear, since the lists fill asynchronously.
 */
const press = async (text: string) => fireEvent.press(await screen.findByLabelText(text));

test('a walk that waits for the store stands in the history, before it may be kept there and after', async () => {
  // Nothing is granted yet, which is why the save below fails and the walk is left waiting.
  Object.assign(appHealth, { isInstalled: true, refuses: false, sessions: [], amounts: [], granted: [] });
  const app = await openApp(traineeWith('joined'));
  // 1,800,000 milliseconds are the 30 minutes expected of the entry further down.
  const end = new Date(start.getTime() + 1_800_000);
  expect((await finishWalkToHealth(start, end, 'run')).saved).toBe('failed');

  await render(<ActivityHistoryScreen />, { wrapper: app.wrapper });
  await screen.findByText(t('app:activity.history.noAccessTitle'), { exact: false });
  await fireEvent.press(await screen.findByTestId(`activity-waiting-${start.getTime()}`));
  // Taken from the press itself, so the check follows the same id that the detail screen would
  // get.
  const { id } = mockRouter.push.mock.lastCall[0].params;
  expect(await readActivityDetail(id)).toMatchObject({ entry: { id, mode: 'run', minutes: 30 } });
  await fireEvent.press(screen.getByTestId('activity-history-connect'));
  await screen.findByTestId('activity-session-0');
  // Once stored, the walk must be listed once and not as both a waiting and a stored entry.
  expect(screen.getAllByTestId(/^activity-(waiting|session)/)).toHaveLength(1);
  // The id from before the save still finds the activity, now under its stored id.
  expect(await readActivityDetail(id)).toMatchObject({ entry: { id: 'session-0', mode: 'run' } });
  // The only entry is a run, so the filter for walks empties the list, and the next press brings
  // it back.
  await press('הליכה');
  await screen.findByText(/עוד אין כאלה/);
  await press('הכול');
  await fireEvent.press(await screen.findByTestId('activity-session-0'));
  expect(mockRouter.push).toHaveBeenCalledWith({ pathname: '/activity/[id]', params: { id: 'session-0' } });

  // The access stands after a restart, though no steps were ever connected.
  await cleanup();
  await render(<ActivityHistoryScreen />, { wrapper: (await app.restart()).wrapper });
  await screen.findByTestId('activity-session-0');
  // This query doesn't wait, so the absence means something only after the row above has been
  // found.
  expect(screen.queryByTestId('activity-history-connect')).toBeNull();
});

test('without a health store there is nothing to allow', async () => {
  Object.assign(appHealth, { isInstalled: false, granted: [] });
  const app = await openApp(traineeWith('joined'));
  await render(<ActivityHistoryScreen />, { wrapper: app.wrapper });
  await screen.findByText(/אין כאן היסטוריה/);
  expect(screen.queryByTestId('activity-history-connect')).toBeNull();
});
