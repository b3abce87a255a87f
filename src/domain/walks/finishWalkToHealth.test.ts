/*
 * Follows a finished walk from the app into the phone's health store, and checks what becomes of
 * it when the store refuses, fails, hangs or already has it. The tests steer the store through
 * `appHealth`: without write access in `granted` the walk stays on the device, and once access is
 * back `saveKeptWalks` delivers it. `appHealth.sessions` shows what was written. Kept walks belong
 * to an account, so an app is opened first.
 */
import { appHealth } from '@/platform/health.web';
import { EXERCISE_TYPES } from '@/platform/healthRecords';
import { forgetSessionRecords } from '@/session/deviceRecords';
import { moment } from '@/testing/pass';
import { openApp, traineeWith } from '@/testing/trainee';
import { readActivityHistory } from './activityHistory';
import { finishWalkToHealth, saveKeptWalks } from './finishWalkToHealth';
import { readTodayWorkouts } from './healthStore';

jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));

// Nobody waits so long for a test.
jest.mock('./foregroundDeadline', () => ({
  // Ignores the budget and whether the app is on the screen, and gives up after half a second. The
  // work itself isn't stopped, which the test of the hanging store relies on.
  withForegroundDeadline: (work: Promise<unknown>, _: number, tooLong: () => Error) =>
    Promise.race([work, new Promise((_, fail) => setTimeout(() => fail(tooLong()), 500))]),
}));

const { health } = jest.requireMock('@/platform/health');
const ALL = ['ExerciseSession', 'ExerciseRoute', 'Distance', 'Steps'] as const;
const WRITE = ALL.map((recordType) => ({ accessType: 'write', recordType }) as const);
const READ = ALL.map((recordType) => ({ accessType: 'read', recordType }) as const);

const start = new Date('2026-03-01T07:00:00Z');
const after = (seconds: number) => new Date(start.getTime() + seconds * 1000);
/** Northwards, 10 metres every five seconds. */
const way = (seconds: number, from = 0) =>
  Array.from({ length: Math.floor((seconds - from) / 5) + 1 }, (_, step) => ({
    latitude: 32 + step * 0.00009,
    longitude: 34.8,
    at: after(from + step * 5).getTime(),
  }));

beforeEach(() => {
  // Must come before the new spy on the log, which it would undo. It also mends a store that an
  // earlier test broke.
  jest.restoreAllMocks();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  Object.assign(appHealth, {
    isInstalled: true,
    refuses: false,
    sessions: [],
    amounts: [],
    granted: [...READ, ...WRITE],
  });
});

test('a walk that is finished twice at once is kept once, with its way and its distance', async () => {
  await openApp(traineeWith('joined'));
  // The way begins five seconds early, so it has 122 points and 121 steps of 10 metres: 1.21 km.
  const finish = () => finishWalkToHealth(start, after(600), 'run', way(600, -5));
  // Both calls queue for the store, so the second looks there only after the first has written,
  // and finds its session.
  const outcomes = await Promise.all([finish(), finish()]);
  expect(outcomes.map(({ saved }) => saved)).toEqual(['saved', 'duplicate']);
  expect(outcomes[0]?.totals).toMatchObject({ distanceKm: 1.21, steps: null });
  expect(appHealth.sessions).toHaveLength(1);
  // The store takes no point from before the start, and none of the last moment.
  const [saved] = appHealth.sessions;
  expect(saved).toMatchObject({ exerciseType: EXERCISE_TYPES.RUNNING, startTime: start.toISOString() });
  expect(saved?.route.map(({ time }) => Date.parse(time))).toEqual(way(595).map(({ at }) => at));
});

test.each<[string, () => void, () => void]>([
  [
    'that may not be written to',
    () => Object.assign(appHealth, { granted: READ }),
    () => Object.assign(appHealth, { granted: [...READ, ...WRITE] }),
  ],
  [
    'that fails',
    () => jest.spyOn(health, 'sessions').mockRejectedValue(new Error('busy')),
    () => jest.restoreAllMocks(),
  ],
])('a store %s says so, and gets the walk after the next start', async (_, breakIt, mendIt) => {
  const app = await openApp(traineeWith('joined'));
  breakIt();
  expect((await finishWalkToHealth(start, after(600), 'walk', way(600))).saved).toBe('failed');
  await app.restart();
  mendIt();
  await saveKeptWalks();
  // The first call has taken the walk off the device's list, so this one has nothing left to
  // write.
  await saveKeptWalks();
  expect(appHealth.sessions).toHaveLength(1);
  expect(appHealth.sessions[0]?.route.length).toBeGreaterThan(100);
});

test('nobody waits for a store that hangs, which gets the walk once it answers', async () => {
  await openApp(traineeWith('joined'));
  let answer = (_: { records: [] }) => {};
  jest.spyOn(health, 'sessions').mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  expect(await finishWalkToHealth(start, after(600), 'walk', way(600))).toMatchObject({
    saved: 'failed',
    totals: { distanceKm: 1.2 },
  });
  // Frees the first attempt, which still holds the queue; `saveKeptWalks` gets its turn after it.
  // The spy goes on answering with no records, so what prevents a second session is that the walk
  // has left the list.
  answer({ records: [] });
  await saveKeptWalks();
  expect(appHealth.sessions).toHaveLength(1);
});

test('of more walks than the phone has room for, the newest are kept', async () => {
  await openApp(traineeWith('joined'));
  appHealth.granted = [];
  const day = (number: number) => new Date(start.getTime() + number * 24 * 3_600_000);
  for (const number of [0, 1, 2]) {
    const begun = day(number);
    // Three walks of 6,000 points exceed the 15,000 that are kept. Counted from the newest, room
    // for 9,000 and then 3,000 remains, and the oldest no longer fits.
    const route = Array.from({ length: 6000 }, (_, at) => ({ latitude: 32, longitude: 34, at }));
    await finishWalkToHealth(begun, new Date(begun.getTime() + 600_000), 'walk', route);
  }
  appHealth.granted = [...READ, ...WRITE];
  await saveKeptWalks();
  expect(appHealth.sessions.map(({ startTime }) => startTime)).toEqual(
    [1, 2].map((number) => day(number).toISOString()),
  );
});

test('a ride too long for the phone to keep is kept with fewer points', async () => {
  await openApp(traineeWith('joined'));
  appHealth.granted = [];
  const hours = 5 * 3600;
  const route = Array.from({ length: hours }, (_, second) => ({
    latitude: 32 + second * 0.00006,
    longitude: 34,
    at: after(second).getTime(),
  }));
  expect((await finishWalkToHealth(start, after(hours), 'cycle', route)).saved).toBe('failed');
  appHealth.granted = [...READ, ...WRITE];
  await saveKeptWalks();
  expect(appHealth.sessions).toMatchObject([{ startTime: start.toISOString() }]);
  // 18,000 points against room for 15,000 round up to a step of 2, so every other point stays:
  // 9,000.
  expect(appHealth.sessions[0]?.route).toHaveLength(hours / 2);
});

// A duplicate is of the same kind and covers more than half of the walk: of 600 seconds, 400 are
// enough and 120 aren't. The session begun 90 seconds early is found because the search reaches
// back a day. The ride covers 60 of 61 seconds but is of another kind. At 59 seconds the length
// decides before the store is asked.
test.each<[string, number, number, [from: number, until: number], string]>([
  ['another app was along', 600, EXERCISE_TYPES.WALKING, [0, 400], 'duplicate'],
  ['a watch had been started before it', 600, EXERCISE_TYPES.WALKING, [-90, 700], 'duplicate'],
  ['another app kept two minutes of it', 600, EXERCISE_TYPES.WALKING, [0, 120], 'saved'],
  ['another app kept a ride at that time', 61, EXERCISE_TYPES.BIKING, [0, 60], 'saved'],
  ['it was over at once', 59, EXERCISE_TYPES.BIKING, [0, 60], 'tooShort'],
])('when %s, a walk is told as such', async (_, seconds, exerciseType, [from, until], outcome) => {
  await openApp(traineeWith('joined'));
  await health.addSession({
    exerciseType,
    startTime: after(from).toISOString(),
    endTime: after(until).toISOString(),
    route: [],
  });
  expect((await finishWalkToHealth(start, after(seconds), 'walk', way(seconds))).saved).toBe(outcome);
});

// The way is 1.2 km. The app adds it only if nine tenths of it, 1.08 km, exceed what the store
// has: they do with 300 metres, so 1.2 is told, but not with 1,150, so the store's 1.15 stands.
test.each<[string, number, number]>([
  ['knows only the beginning', 300, 1.2],
  ['has counted it all', 1150, 1.15],
])('where the store %s, the end tells the same distance as the history', async (_, counted, told) => {
  await openApp(traineeWith('joined'));
  appHealth.amounts.push({ what: 'Distance', at: start.toISOString(), value: counted });
  const { totals } = await finishWalkToHealth(start, after(600), 'walk', way(600));
  expect(totals.distanceKm).toBe(told);
  expect(await readActivityHistory()).toMatchObject([{ distanceKm: told }]);
});

test('a walk outlives the session in which it could not be kept, and is nobody else’s', async () => {
  const trainee = traineeWith('joined');
  await openApp(trainee);
  appHealth.granted = [];
  await finishWalkToHealth(start, after(600), 'walk', way(600));
  await forgetSessionRecords();
  appHealth.granted = [...READ, ...WRITE];
  await openApp(traineeWith('joined'));
  // The other trainee's try must neither write the walk nor take it off the list, or its owner
  // would get nothing below.
  await saveKeptWalks();
  expect(appHealth.sessions).toEqual([]);
  await openApp(trainee);
  await saveKeptWalks();
  expect(appHealth.sessions).toHaveLength(1);
});

test("today's workouts are those of the phone's day, with their energy, and none that lasted a moment", async () => {
  const today = new Date(2026, 2, 1);
  const at = (hour: number, minute = 0) => new Date(2026, 2, 1, hour, minute).toISOString();
  appHealth.granted = [...READ, { accessType: 'read', recordType: 'TotalCaloriesBurned' }];
  appHealth.amounts.push({ what: 'TotalCaloriesBurned', at: at(9), value: 150.4 });
  const add = (exerciseType: number, startTime: string, endTime: string) =>
    health.addSession({ exerciseType, startTime, endTime, route: [] });
  // Added out of order, but told by their beginning, so the run at eight comes first. Hiking
  // counts as a walk, and the energy at nine falls into its hour alone. Hour 24 rolls over to the
  // next day, which leaves the last walk out.
  await add(EXERCISE_TYPES.HIKING, at(9), at(10));
  await add(EXERCISE_TYPES.RUNNING, at(8), at(8, 20));
  await add(70, at(7), at(7));
  await add(EXERCISE_TYPES.WALKING, at(24), at(25));
  expect(await readTodayWorkouts(today)).toMatchObject([
    { kind: 'session', minutes: 20, energyKcal: null },
    { kind: 'walk', minutes: 60, energyKcal: 150 },
  ]);
});

test('over a walk that was written and then the app was closed, no second one is written', async () => {
  const app = await openApp(traineeWith('joined'));
  const add = health.addSession;
  // The session reaches the store, but the code never hears of it, so the walk is still on the
  // device's list.
  jest.spyOn(health, 'addSession').mockImplementation(async (session) => {
    await add(session);
    await new Promise(() => {});
  });
  // Not awaited, because the app has to be closed while the write is still under way.
  finishWalkToHealth(start, after(600), 'walk', way(600));
  await moment();
  expect(appHealth.sessions).toHaveLength(1);
  await app.restart();
  jest.restoreAllMocks();
  // The code of the app that was closed waits for ever: this is last, and goes on with a fresh copy.
  jest.resetModules();
  await jest.requireActual<typeof import('./finishWalkToHealth')>('./finishWalkToHealth').saveKeptWalks();
  expect(appHealth.sessions).toHaveLength(1);
});
