/*
 * Checks that an ended run reaches the health store whole and once, whatever interrupts the
 * saving. Each test sets out on a run with three recorded places, ends it under some trouble, such
 * as a restart, a hanging store or an unknown account, and then compares the store's sessions.
 * Where saving was held up, `saveKeptWalks` or the work resumed after a restart has to complete
 * it.
 */
import { waitFor } from '@testing-library/react-native';
import { appHealth } from '@/platform/health.web';
import { keyValueStore } from '@/platform/keyValueStore';
import { accountScope } from '@/session/accountScope';
import { objectOfSession } from '@/session/sessionObject';
import { moment, pass } from '@/testing/pass';
import { type OpenedApp, openApp, traineeWith } from '@/testing/trainee';
import { closeWalk } from './closeWalk';
import { saveKeptWalks } from './finishWalkToHealth';
import { activityRouteTask, startActivityRoute } from './routeTracker';
import { getWalkFlow, noteWalkEnd, startWalk } from './walkFlow';
import { walkOnTheWay } from './walkOnTheWay';

jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));
/**
 * The same object that the code under test gets, so a spy on it replaces the method which that
 * code calls.
 */
const { health } = jest.requireMock('@/platform/health');

const MINUTE_MS = 60_000;

beforeEach(() => {
  const granted = (['ExerciseSession', 'ExerciseRoute'] as const).flatMap((recordType) => [
    { accessType: 'read' as const, recordType },
    { accessType: 'write' as const, recordType },
  ]);
  Object.assign(appHealth, { isInstalled: true, sessions: [], amounts: [], granted });
});
afterEach(() => jest.restoreAllMocks());

/** Ten minutes on the way, and some places of it. */
async function setOut(app: OpenedApp) {
  const { sessionId } = app.session();
  // Backdated, so that the run has a length and its places lie within it without the test having
  // to wait.
  const begun = Date.now() - 10 * MINUTE_MS;
  const startedAt = startWalk(sessionId, new Date(begun), 'run');
  // Stops a test whose run never began, and narrows both values to strings for what follows.
  if (!sessionId || !startedAt) throw new Error('No run has begun');
  await startActivityRoute(startedAt, sessionId);
  const locations = [1, 2, 3].map((minute) => ({
    coords: { latitude: 32 + minute * 0.001, longitude: 34.8, accuracy: 5 },
    timestamp: begun + minute * MINUTE_MS,
  }));
  // Hands the places straight to the tracking task, in place of the phone's location updates.
  await activityRouteTask({ data: { locations }, error: null });
  return { sessionId, startedAt, endedAt: new Date().toISOString() };
}

/** What goes on by itself, whatever page the trainee opens. */
const goOn = ({ session, queryClient }: OpenedApp) =>
  objectOfSession(walkOnTheWay, session(), queryClient).restored;

type Run = Awaited<ReturnType<typeof setOut>>;
/**
 * The empty objects match any point, so this compares the exact times and the number of places but
 * not where they are.
 */
const WHOLE = ({ startedAt, endedAt }: Run) => [
  { startTime: startedAt, endTime: endedAt, route: [{}, {}, {}] },
];

test('a run whose end the device had only just noted isn’t taken up again, and is kept whole', async () => {
  const app = await openApp(traineeWith('joined'));
  const run = await setOut(app);
  // Notes the end without closing the walk, which is how things stand if the app dies between
  // these two steps of `closeWalk`.
  await noteWalkEnd({ ...run, mode: 'run' }, run.sessionId);
  expect(await goOn(await app.restart())).toBeNull();
  await waitFor(() => expect(appHealth.sessions).toMatchObject(WHOLE(run)));
  expect(getWalkFlow().phase).toBe('idle');
  // A second restart finds nothing left to keep; had the note stayed behind, the run could be
  // saved again.
  expect(await goOn(await app.restart())).toBeNull();
  await moment();
  expect(appHealth.sessions).toHaveLength(1);
});

test('a run is over as soon as it is safe on the phone, though the store hangs until the app is closed', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const app = await openApp(traineeWith('joined'));
  const run = await setOut(app);
  let giveUp = () => {};
  // The promise's function runs at once, so `giveUp` already rejects this promise by the time it
  // is called.
  const hanging = new Promise((_, reject) => {
    giveUp = () => reject(new Error('The app was closed'));
  });
  const asked = jest.spyOn(health, 'sessions').mockReturnValue(hanging);
  // Not awaited, as the outcome hangs with the store. The flow must turn idle regardless, since
  // the walk is let go of once the phone has it.
  closeWalk(run.sessionId, new Date(run.endedAt));
  await waitFor(() => expect(asked).toHaveBeenCalled());
  expect(getWalkFlow().phase).toBe('idle');

  expect(await goOn(await app.restart())).toBeNull();
  // Ends the old attempt, as closing the app would, before the store answers again and the kept
  // run is saved.
  giveUp();
  asked.mockRestore();
  await saveKeptWalks();
  expect(appHealth.sessions).toMatchObject(WHOLE(run));
});

test('two runs that end before the account is known are both kept, also over the app’s restart', async () => {
  const app = await openApp(traineeWith('joined'));
  const account = accountScope.get();
  const { granted } = appHealth;
  // With neither permission nor account, saving fails and the run has to wait on the phone.
  appHealth.granted = [];
  accountScope.set(null);
  const runs: Run[] = [];
  for (const _ of ['first', 'second']) {
    const run = await setOut(app);
    expect((await closeWalk(run.sessionId, new Date(run.endedAt)))?.saved).toBe('failed');
    expect(getWalkFlow().phase).toBe('idle');
    runs.push(run);
    // Longer than a run's ten minutes: the next one begins five minutes after this one ended, so
    // the two don't overlap.
    await pass(15 * MINUTE_MS);
  }
  await goOn(await app.restart());
  accountScope.set(account);
  appHealth.granted = granted;
  await saveKeptWalks();
  expect(appHealth.sessions).toMatchObject(runs.flatMap(WHOLE));
});

test('a run that is being kept while the account becomes known takes the place of no other', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const app = await openApp(traineeWith('joined'));
  const account = accountScope.get();
  const { granted } = appHealth;
  appHealth.granted = [];
  // Kept while the account is known, so it is already waiting there when the second run arrives
  // from the time without one.
  const first = await setOut(app);
  await closeWalk(first.sessionId, new Date(first.endedAt));
  await pass(15 * MINUTE_MS);
  accountScope.set(null);
  const second = await setOut(app);
  // Taken before the spy is set, so that the replacement can still read the real store.
  const { read } = keyValueStore;
  // Makes the account known in the midst of keeping the second run, at the moment when the early
  // walks are read. Saving the second must then not overwrite the first.
  jest.spyOn(keyValueStore, 'read').mockImplementation((key) => {
    if (key.includes('early-walks')) accountScope.set(account);
    return read(key);
  });
  await closeWalk(second.sessionId, new Date(second.endedAt));
  appHealth.granted = granted;
  await saveKeptWalks();
  expect(appHealth.sessions).toMatchObject([first, second].flatMap(WHOLE));
});

test('whoever ends a run on the phone and the watch at once has it once', async () => {
  const run = await setOut(await openApp(traineeWith('joined')));
  // The first call gets as far as setting `closing` before it waits for anything, so the second
  // finds the same start and shares its outcome. Once both are through, the flow is no longer
  // walking and a further call answers null.
  const outcomes = await Promise.all([closeWalk(run.sessionId), closeWalk(run.sessionId)]);
  expect(outcomes.map((outcome) => outcome?.saved)).toEqual(['saved', 'saved']);
  expect(appHealth.sessions).toMatchObject([{ route: [{}, {}, {}] }]);
  expect(await closeWalk(run.sessionId)).toBeNull();
});
