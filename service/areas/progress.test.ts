/*
 * Calls the progress, journey and nutrition procedures through a signed-in client on seeded
 * trainees, and compares what they report with each other or with an earlier answer. Several tests
 * change the trainee object themselves, by weighing, logging meals or adding a set, and expect the
 * next request to see it.
 */
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { signedInWith } from '../clientForTests';
import { clock } from '../clock';
import { todayOf } from '../days';
import { weighOn } from '../seeds/body';
import { logMeal } from './nutrition/ledger';
import { mealItemOf, portionsIn, readingItemOf, sumTotals } from './nutrition/portions';

test('what counts from the first day is told whole, however short the range and long the way', async () => {
  const { api, trainee } = signedInWith('trainedLong');
  // One weigh-in a day from 100 days ago, at 71 kg, to yesterday, at 70.01 kg. The values all
  // differ, and the oldest lie outside even the 90-day range.
  for (let day = 100; day > 0; day--) weighOn(trainee, shiftDayKey(todayOf(trainee), -day), 70 + day / 100);
  const [week, quarter, journey] = await Promise.all([
    api.progress.summary({ rangeDays: 7 }),
    api.progress.summary({ rangeDays: 90 }),
    api.journey.get(),
  ]);
  expect(week.personalRecords).toEqual(quarter.personalRecords);
  const lifted = journey.days.reduce((sum, { volumeKg }) => sum + volumeKg, 0);
  expect(week.cumulativeVolumeKg).toBeCloseTo(lifted);
  // The line begins where the journey did, not some weeks ago.
  const { points, startKg, currentKg } = journey.weight ?? { points: [] };
  expect([points[0]?.valueKg, points.at(-1)?.valueKg]).toEqual([startKg, currentKg]);
});

test('the heaviest lift is no warm-up', async () => {
  const { api, trainee } = signedInWith('trained');
  const { heaviestLift } = (await api.journey.get()).records;
  const [slot] = trainee.workouts[0]?.session.exercises ?? [];
  const [set] = slot?.sets ?? [];
  // Copies a logged set and changes only its id, kind and load, so the rest of it stays plausible.
  if (set) slot?.sets.unshift({ ...set, id: 'warm-up', setKind: 'warmup', loadKg: 200 });
  expect((await api.journey.get()).records.heaviestLift).toEqual(heaviestLift);
});

test('who has just joined has no week behind them', async () => {
  const { api } = signedInWith('joined');
  expect((await api.journey.get()).totals).toMatchObject({ sessions: 0, weeksObserved: 0 });
});

test('a day keeps the targets that held on it', async () => {
  const { api } = signedInWith('trained', 'mealsToday');
  const now = clock.now();
  const { localDate, targets } = await api.nutrition.daily({});
  // Moves on by a day, 86,400,000 ms, so that the new weight belongs to a later date than the
  // targets read above.
  clock.set(new Date(now.getTime() + 86_400_000));
  await api.progress.logWeight({ valueKg: 60, commandKey: 'weight:later:60' });
  expect((await api.nutrition.daily({})).targets).not.toEqual(targets);
  expect((await api.nutrition.daily({ localDate })).targets).toEqual(targets);
  // The clock is shared by the tests of this file, so it has to go back.
  clock.set(now);
});

test('a day of which no food is known lowers no average', async () => {
  const { api, trainee } = signedInWith('joined');
  const day = todayOf(trainee);
  const items = portionsIn('שתי ביצים').map((portion) => mealItemOf(readingItemOf(portion, 'eggs'), true));
  const totals = sumTotals(items);
  logMeal(trainee, shiftDayKey(day, -1), { name: 'ביצים', items, totals });
  logMeal(trainee, day, { name: 'משהו קטן בדרך', items: [], totals: sumTotals([]) });
  const { macroAverages, intake } = await api.progress.summary({ rangeDays: 7 });
  // One day is averaged here, so its own total comes back. Counting today's meal without items as
  // a second day would halve it.
  expect(macroAverages?.kcal).toBe(totals.kcal);
  expect(intake.days.slice(-2).map(({ kcal }) => kcal)).toEqual([totals.kcal, null]);
});
