/*
 * Checks how health store sessions become history entries, month sections and displayed figures.
 * Sessions are added to an in-memory store and read back through the same functions that the app
 * calls, so filtering, rounding and reuse of known figures are tested together. The first test
 * changes that store step by step, so the order of its reads matters; the later ones work on plain
 * values.
 */
import { appHealth, health } from '@/platform/health.web';
import { EXERCISE_TYPES } from '@/platform/healthRecords';
import { paceSecondsPerKm, speedKph } from './activityFigures';
import {
  type ActivityHistoryEntry,
  activityHistorySections,
  readActivityDetail,
  readActivityHistory,
} from './activityHistory';
import { durationFigure } from './activityLabels';

// The code under test imports the platform's health module. Pointing that at the web one makes it
// read the very `appHealth` that these tests fill.
jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));

const READS = [
  'ExerciseSession',
  'Distance',
  'Steps',
  'ActiveCaloriesBurned',
  'TotalCaloriesBurned',
] as const;
const at = (seconds: number) => new Date(Date.parse('2026-03-01T07:00:00Z') + seconds * 1000).toISOString();

// Both amounts lie at the base moment, so a session gets figures when its time covers second 0. Of
// those added below, that is the ride from 0 to 571.
beforeEach(() => {
  Object.assign(appHealth, {
    isInstalled: true,
    sessions: [],
    amounts: [
      { what: 'Distance', at: at(0), value: 1234 },
      { what: 'TotalCaloriesBurned', at: at(0), value: 80.4 },
    ],
    granted: READS.map((recordType) => ({ accessType: 'read', recordType })),
  });
});

test('the history has every way that took half a minute, newest first, with what was counted on it', async () => {
  const add = (exerciseType: number, start: number, end: number) =>
    health.addSession({ exerciseType, startTime: at(start), endTime: at(end), route: [] });
  // Thirty seconds is the shortest that still counts as one minute. The 29-second walk below drops
  // out, and so does type 74: the mode table has that number, but a session's type first goes
  // through `asHealthKitType`. That leaves 25 hikes and one ride.
  for (let day = 1; day <= 25; day += 1) await add(EXERCISE_TYPES.HIKING, day * 86_400, day * 86_400 + 30);
  await add(EXERCISE_TYPES.BIKING_STATIONARY, 0, 571);
  await add(EXERCISE_TYPES.WALKING, 60, 89);
  await add(74, 120, 900);
  const history = await readActivityHistory();
  const counted = appHealth.amounts;
  expect(history).toHaveLength(26);
  expect(history[0]).toMatchObject({ mode: 'walk', minutes: 1, distanceKm: null, energyKcal: null });
  expect(history.at(-1)).toMatchObject({
    mode: 'cycle',
    minutes: 10,
    seconds: 571,
    distanceKm: 1.23,
    energyKcal: 80,
  });

  // With the amounts gone, figures can come from `history` alone. Read as of now, the ride ended
  // more than a day before and keeps its 1.23 km. Read as of `at(3600)`, it had ended less than an
  // hour before, so the store is asked again and has nothing.
  appHealth.amounts = [];
  const settled = await readActivityHistory(history, Date.now());
  expect(settled.at(-1)).toMatchObject({ distanceKm: 1.23, energyKcal: 80 });
  // What was read soon after it may have grown since.
  expect((await readActivityHistory(history, Date.parse(at(3600)))).at(-1)).toMatchObject({
    distanceKm: null,
  });
  expect((await readActivityHistory()).at(-1)).toMatchObject({ distanceKm: null });
  appHealth.amounts = counted;

  // Places follow the order of adding: 0 to 24 are the hikes, 25 is the ride and 26 the walk that
  // was too short, which has no detail either.
  const idOf = (place: number) => appHealth.sessions[place]?.id ?? '';
  expect(await readActivityDetail(idOf(25))).toMatchObject({ entry: history.at(-1), route: [], steps: null });
  expect(await readActivityDetail(idOf(26))).toBeNull();
  appHealth.granted = [];
  expect(await readActivityDetail(idOf(25))).toBeNull();
  expect(await readActivityHistory()).toEqual([]);
});

test('sections follow the months of the phone, and equal starts the ids, in both orders', () => {
  // Local midnight on the first tells the phone's month from the UTC one: two hours east of UTC, 1
  // March is still 28 February there.
  const entry = (id: string, month: number, mode: ActivityHistoryEntry['mode'] = 'walk') => ({
    id,
    mode,
    startedAt: new Date(2026, month, 1).toISOString(),
    minutes: 1,
    seconds: 60,
    distanceKm: null,
    energyKcal: null,
  });
  // `b` stands before `a` with the same start, so "ab" in both orders shows that the direction
  // turns the times but not the ids.
  const entries = [entry('b', 1), entry('a', 1), entry('c', 2, 'run'), entry('d', 0)];
  const idsIn = (...[filter, order]: [Parameters<typeof activityHistorySections>[1], 'newest' | 'oldest']) =>
    activityHistorySections(entries, filter, order).map(({ key, data }) => [
      key,
      data.map(({ id }) => id).join(''),
    ]);
  expect(idsIn('all', 'newest')).toEqual([
    ['2026-03', 'c'],
    ['2026-02', 'ab'],
    ['2026-01', 'd'],
  ]);
  expect(idsIn('walk', 'oldest')).toEqual([
    ['2026-01', 'd'],
    ['2026-02', 'ab'],
  ]);
  expect(idsIn('cycle', 'newest')).toEqual([]);
});

// Rounding comes before the choice of unit: 3599.5 becomes 3600 and is written in hours, while
// 3599 stays in minutes. 7325 seconds are 2 hours, 2 minutes and 5 seconds, of which the last are
// dropped.
test.each([
  [59.6, '1:00', 'דק׳'],
  [3599, '59:59', 'דק׳'],
  [3599.5, '1:00', 'שע׳'],
  [7325, '2:02', 'שע׳'],
  [-5, '0:00', 'דק׳'],
])('%d seconds are written %s %s', (seconds, value, unit) => {
  expect(durationFigure(seconds)).toEqual({ value, unit });
});

test('who goes on foot has a pace unless they mostly stood, who rides has a speed', () => {
  expect(paceSecondsPerKm({ distanceKm: 5, minutes: 30 }, 'run')).toBe(360);
  // Seconds win over minutes: 71 / 0.2 is 355, where the one whole minute would give 300.
  expect(paceSecondsPerKm({ distanceKm: 0.2, minutes: 1, seconds: 71 }, 'run')).toBe(355);
  // Ninety minutes for a kilometre is exactly 5400 seconds, and the limit itself is already too
  // slow.
  expect(paceSecondsPerKm({ distanceKm: 1, minutes: 90 }, 'walk')).toBeNull();
  expect(paceSecondsPerKm({ distanceKm: 0, minutes: 30 }, 'walk')).toBeNull();
  expect(paceSecondsPerKm({ distanceKm: 5, minutes: 30 }, 'cycle')).toBeNull();
  // A ride that got nowhere has a known speed of 0, unlike a walk without distance, which has no
  // pace.
  expect(speedKph({ distanceKm: 0, minutes: 30 }, 'cycle')).toBe(0);
  expect(speedKph({ distanceKm: 12.3, minutes: 30 }, 'cycle')).toBeCloseTo(24.6);
  expect(speedKph({ distanceKm: 5, minutes: 30 }, 'run')).toBeNull();
});
