/*
 * Runs the `useAppleHealth` hook in an opened app, from the phone's counts in `appHealth` to the
 * days that arrive in `trainee.health.steps`. Each test starts without any access, so
 * `requestPermissions` has to come before steps are sent. `lastSyncCommitted` tells how the last
 * sending ended, and is null as long as there was none. Restarting the app or opening it for
 * another trainee shows what the phone remembers, and for whom.
 */
import { act, cleanup, renderHook, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { currentDialog } from '@/platform/dialogs';
import { appHealth } from '@/platform/health.web';
import { keyValueStore } from '@/platform/keyValueStore';
import { sessionScopeOf } from '@/session/sessionScope';
import { pass } from '@/testing/pass';
import { type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { todayOf } from '../../../service/days';
import { finishWalkToHealth } from './finishWalkToHealth';
import { useAppleHealth } from './useAppleHealth';

jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));
// The hook is to behave as on a screen that is in view.
jest.mock('expo-router', () => ({ useIsFocused: () => true }));

/**
 * Amounts of the same day add up: a later call raises the day's count instead of replacing it.
 */
const stepsOn = (daysBack: number, value: number) => {
  const at = new Date(Date.now() - daysBack * 86_400_000);
  at.setHours(9, 0, 0, 0);
  appHealth.amounts.push({ what: 'Steps', at: at.toISOString(), value });
};

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  Object.assign(appHealth, { isInstalled: true, refuses: false, sessions: [], amounts: [], granted: [] });
  // Today, yesterday, a day with more steps than are believed, and one four days back. The third
  // day back has no entry, and is the one expected below with 0.
  stepsOn(0, 4321);
  stepsOn(1, 9000);
  stepsOn(2, 100_001);
  stepsOn(4, 7000);
});

async function openHealth(app: OpenedApp) {
  const { result } = await renderHook(() => useAppleHealth(), { wrapper: app.wrapper });
  await waitFor(() => expect(result.current.available).toBe(true));
  return result;
}

test('steps are sent once they are allowed, the days before only once, and none that nobody can walk', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const health = await openHealth(app);
  expect(trainee.health.steps).toEqual({});

  await act(() => health.current.requestPermissions());
  expect(health.current).toMatchObject({ enabled: true, lastSyncCommitted: true, busy: false });
  expect(health.current.statusLine).toContain('4,321');
  await waitFor(() =>
    expect(Object.values(trainee.health.steps)).toContainEqual({ steps: 9000, source: 'device' }),
  );
  const days = Object.values(trainee.health.steps).map(({ steps }) => steps);
  // Between two counted days it is one of no steps; of those before them the phone knows nothing.
  expect(days.sort()).toEqual([0, 4321, 7000, 9000]);

  // Yesterday now has 9,500 on the phone, but it was sent already and stays at 9,000. Today is
  // sent again, with 4,321 and 79 making 4,400.
  stepsOn(1, 500);
  stepsOn(0, 79);
  await act(() => health.current.refresh());
  expect(Object.values(trainee.health.steps).map(({ steps }) => steps)).toEqual(
    expect.arrayContaining([4400, 9000]),
  );

  const again = await openHealth(await app.restart());
  await waitFor(() => expect(again.current.enabled).toBe(true));
});

// The last value says whether today's steps are on the service all the same. With a lost answer
// they are, though the app can't know it; nine losses leave repeated tries without an answer too.
// The 100,000 come on top of 4,321, which makes the whole day unbelievable, so it isn't sent.
test.each<[string, () => void, boolean]>([
  [
    'a lost answer',
    () => spoil({ procedure: 'health.syncSteps', effect: { kind: 'loseAnswer' }, times: 9 }),
    true,
  ],
  ['a phone that counted nothing sound', () => stepsOn(0, 100_000), false],
  ['a phone that counts no steps', () => appHealth.amounts.splice(0), false],
])('after %s nobody is told that the steps have arrived', async (_, breakIt, isThere) => {
  const trainee = traineeWith('joined');
  const health = await openHealth(await openApp(trainee));
  breakIt();
  await act(() => health.current.requestPermissions());
  await waitFor(() => expect(health.current.lastSyncCommitted).toBe(false));
  expect(health.current.syncing).toBe(false);
  const { [todayOf(trainee)]: today } = trainee.health.steps;
  expect(today?.steps).toBe(isThere ? 4321 : undefined);
});

test('what was walked in the evening after the last look is told on the next day', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const health = await openHealth(app);
  await act(() => health.current.requestPermissions());
  const stepsOfDays = () => Object.values(trainee.health.steps).map(({ steps }) => steps);
  await waitFor(() => expect(stepsOfDays()).toContain(9000));
  // Nobody refreshes after this, so the service still has 4,321 when the hook is unmounted. A day
  // later the finished day has to be sent once more, with 5,821.
  stepsOn(0, 1500);
  await cleanup();
  await pass(24 * 3_600_000);
  await openHealth(app);
  await waitFor(() => expect(stepsOfDays()).toContain(5821));
});

test('after it is stopped nothing is sent, though a try was lost before', async () => {
  const trainee = traineeWith('joined');
  const health = await openHealth(await openApp(trainee));
  spoil({ procedure: 'health.syncSteps', effect: { kind: 'drop' }, times: 1 });
  // The first request is dropped, and the consent is withdrawn half a second later, while
  // connecting may still be trying. It is awaited last, so a late try would show in the steps.
  await act(async () => {
    const connected = health.current.requestPermissions();
    await pass(500);
    await health.current.setEnabled(false);
    await connected;
  });
  expect(trainee.health.steps).toEqual({});
});

test('access that is taken and given in the system’s settings counts at once, also for a walk that had to wait', async () => {
  // Has to be there before the app opens, to record the listeners that it registers.
  // `comeBackWith` calls them by hand, as if the app had returned to the screen.
  const listen = jest.spyOn(AppState, 'addEventListener');
  const health = await openHealth(await openApp(traineeWith('joined')));
  await act(() => health.current.requestPermissions());
  const { granted } = appHealth;
  const comeBackWith = (access: typeof granted) =>
    act(async () => {
      appHealth.granted = access;
      for (const [, listener] of listen.mock.calls) listener('active');
    });

  await comeBackWith([]);
  await waitFor(() => expect(health.current.stepsGrantMissing).toBe(true));
  // Without access this walk stays on the device. The test never asks for it to be saved again:
  // coming back with access must do that.
  await finishWalkToHealth(new Date(Date.now() - 600_000), new Date());
  expect(appHealth.sessions).toEqual([]);

  await comeBackWith(granted);
  await waitFor(() => expect(appHealth.sessions).toHaveLength(1));
  expect(health.current.stepsGrantMissing).toBe(false);
});

test('a store that never answers keeps nobody from connecting it', async () => {
  const app = await openApp(traineeWith('joined'));
  // Leaves a walk waiting, so that there is something to bring to the store that hangs. Connecting
  // must not wait for it.
  await finishWalkToHealth(new Date(Date.now() - 600_000), new Date());
  const health = await openHealth(app);
  jest.spyOn(jest.requireMock('@/platform/health').health, 'sessions').mockReturnValue(new Promise(() => {}));
  await act(() => health.current.requestPermissions());
  expect(health.current).toMatchObject({ enabled: true, busy: false });
});

test.each(['requestPermissions', 'prepareActivityHistoryAccess'] as const)(
  'who refuses twice is shown where access is given, and nothing is read (%s)',
  async (ask) => {
    const health = await openHealth(await openApp(traineeWith('joined')));
    appHealth.refuses = true;
    // The first refusal passes without a dialog; only the second brings one up.
    await act(() => health.current[ask]());
    expect(currentDialog()).toBeUndefined();
    await act(() => health.current[ask]());
    expect(currentDialog()?.buttons).toHaveLength(2);
    expect(health.current).toMatchObject({ enabled: false, busy: false, lastSyncCommitted: null });
  },
);

test('what is turned off stays off, also for what was on its way', async () => {
  const app = await openApp(traineeWith('joined'));
  const health = await openHealth(app);
  await act(() => health.current.requestPermissions());
  // The guard is taken while reading is allowed and asked again later, so work already begun can
  // tell that its result is no longer wanted.
  const isWanted = health.current.captureReadGuard();
  expect(isWanted()).toBe(true);
  await act(async () => expect(await health.current.setEnabled(false)).toBe(true));
  expect(isWanted()).toBe(false);
  const again = await openHealth(await app.restart());
  await act(() => again.current.refresh());
  expect(again.current).toMatchObject({ enabled: false, lastSyncCommitted: null });
});

test('a consent belongs to its account; one kept in the older way is taken over', async () => {
  const app = await openApp(traineeWith('joined'));
  const { sessionId } = app.session();
  // This key holds for the whole phone and must be deleted without being believed. The next one
  // carries the scope of the session, and is what turns the link on for this trainee alone.
  await keyValueStore.write('apple-health.enabled', '1');
  await keyValueStore.write(`apple-health.enabled.v2:${await sessionScopeOf(sessionId ?? '')}`, '1');
  const health = await openHealth(app);
  await waitFor(() => expect(health.current.enabled).toBe(true));
  expect(await keyValueStore.read('apple-health.enabled')).toBeNull();

  const other = await openHealth(await openApp(traineeWith('joined')));
  await act(() => other.current.refresh());
  expect(other.current.enabled).toBe(false);
});
