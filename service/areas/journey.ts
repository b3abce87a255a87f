/*
 * Computes a trainee's journey summary afresh for each request and notes which awards they have
 * acknowledged. The `get` handler reads finished workouts, weeks and weigh-ins once, then derives
 * the weight curve, the day and week series, the totals and the records from them. The handlers
 * share only the trainee from the request context, whose `seenAwards` list is changed in place.
 */
import type { Journey } from '@/contracts/journey/journey';
import { JOURNEY_DAYS_PUBLISHED, JOURNEY_WEIGHT_POINTS_PUBLISHED } from '@/contracts/journey/limits';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { calendarDayOf, calendarTodayOf, daysBetween, daysUpTo } from '../days';
import { signedIn } from '../procedures';
import { awardsOf } from './awards';
import { recordRuns } from './personalRecords';
import { availabilityOf } from './progress';
import { runsOf, type Week, weeksOf } from './weeks';
import type { Workout } from './workoutSession/records';
import { finishedWorkouts, volumeOf } from './workoutSession/workouts';

function recordsOf(workouts: readonly Workout[], weeks: Week[]): Journey['records'] {
  // The first seven characters of a day key are its month. The sort is stable, so of equally busy
  // months the one met first in the workouts wins.
  const [busiest] = [...Map.groupBy(workouts, ({ localDate }) => localDate.slice(0, 7))].toSorted(
    ([, one], [, other]) => other.length - one.length,
  );
  // Without any run the default empty list leaves `start` and `end` undefined, which turns the
  // streak into null below.
  const [longest = []] = runsOf(weeks).toSorted((one, other) => other.length - one.length);
  const [start, end] = [longest[0], longest.at(-1)];
  // Takes the last entry of each exercise's bests as its standing record, so the order within each
  // run matters. An exercise with no bests adds nothing.
  const [heaviest] = [...recordRuns(workouts)]
    .flatMap(([exerciseId, bests]) =>
      bests.slice(-1).map(({ workout: { localDate }, name, loadKg, reps }) => ({
        exerciseId,
        name,
        loadKg,
        reps,
        localDate,
      })),
    )
    .toSorted((one, other) => other.loadKg - one.loadKg);
  return {
    busiestMonth: busiest ? { month: busiest[0], sessions: busiest[1].length } : null,
    longestStreak:
      start && end
        ? { weeks: longest.length, startDate: start.startDate, endDate: shiftDayKey(end.startDate, 6) }
        : null,
    heaviestLift: heaviest ?? null,
  };
}

/** At most so many of them, with the first and the last two: after a long pause, these tell what has changed. */
function spreadOut<One>(all: readonly One[], most: number): readonly One[] {
  if (all.length <= most) return all;
  const [others, last] = [all.slice(0, -1), all.slice(-1)];
  // Spreads the places over 0 to most - 2, and a place is kept where that number rises. With 10
  // entries and most = 5, places 0, 3, 6 and 8 are kept, then the last, 9. Place -1 gives -1,
  // which is why the first always stays.
  const turnOf = (place: number) => Math.floor((place * (most - 2)) / (others.length - 1));
  return [...others.filter((_, place) => turnOf(place) > turnOf(place - 1)), ...last];
}

const get = signedIn.journey.get.handler(({ context: { trainee } }) => {
  const { weighIns, account } = trainee;
  const workouts = finishedWorkouts(trainee);
  const weeks = weeksOf(trainee);
  // The start and current weights depend on the list running from oldest to newest. A single
  // weigh-in serves as both, with a delta of 0.
  const [first] = weighIns;
  const last = weighIns.at(-1);
  const today = calendarTodayOf(trainee);
  // The day of joining counts as the first day, so whoever joined today gets one day in the
  // series, not zero.
  const joined = calendarDayOf(trainee, new Date(account.createdAt));
  return {
    availability: availabilityOf(trainee),
    memberSince: account.createdAt,
    weight:
      first && last
        ? {
            points: spreadOut(weighIns, JOURNEY_WEIGHT_POINTS_PUBLISHED).map(({ localDate, valueKg }) => ({
              localDate,
              valueKg,
            })),
            startKg: first.valueKg,
            currentKg: last.valueKg,
            deltaKg: Math.round((last.valueKg - first.valueKg) * 10) / 10,
          }
        : null,
    days: daysUpTo(today, Math.min(JOURNEY_DAYS_PUBLISHED, 1 + daysBetween(joined, today))).map(
      (localDate) => {
        const ofDay = workouts.filter((workout) => workout.localDate === localDate);
        return { localDate, sessions: ofDay.length, volumeKg: volumeOf(ofDay) };
      },
    ),
    weeks: weeks.map(({ startDate, sessions, met }) => ({ startDate, sessions, met })),
    totals: {
      sessions: workouts.length,
      weeksWithSession: weeks.filter(({ sessions }) => sessions > 0).length,
      // Whole ones: who joined yesterday hasn't come two weeks far, though a new one may have begun.
      weeksObserved: Math.floor(daysBetween(joined, today) / 7),
    },
    records: recordsOf(workouts, weeks),
    awards: awardsOf(trainee),
  };
});

const acknowledgeAward = signedIn.journey.acknowledgeAward.handler(({ input, context: { trainee } }) => {
  // Acknowledging the same award twice leaves one entry and still answers ok.
  if (!trainee.seenAwards.includes(input.awardKey)) trainee.seenAwards.push(input.awardKey);
  return { ok: true as const };
});

export const journey = { get, acknowledgeAward };
