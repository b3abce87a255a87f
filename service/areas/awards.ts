/*
 * Works out which medals a trainee has earned, when, and how far the others are. Nothing of this
 * is stored but which ones were seen: each call derives the rest from workouts, weeks, weigh-ins,
 * measurements and the day of joining. An award's unit picks the list of standings, and its
 * threshold is then looked for in that list.
 */
import type { JourneyAward } from '@/contracts/journey/journey';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { calendarDayOf, calendarTodayOf, daysBetween } from '../days';
import type { Trainee } from '../trainee';
import { cameKgOf } from './body/body';
import { workoutsOfWeek } from './training/trainingWeek';
import { runsOf, targetOf, weeksOf } from './weeks';
import { finishedWorkouts } from './workoutSession/workouts';

type Definition = Pick<JourneyAward, 'key' | 'family' | 'threshold' | 'unit' | 'publicLabel'>;

const award = (
  key: string,
  family: JourneyAward['family'],
  threshold: number,
  unit: JourneyAward['unit'],
  publicLabel: string,
): Definition => ({ key, family, threshold, unit, publicLabel });

/**
 * The keys are also what seenAwards remembers, so renaming one would make a seen medal new again.
 */
const AWARDS = [
  award('first-workout', 'journeyFirst', 1, 'sessions', 'האימון הראשון'),
  award('workouts-10', 'consistency', 10, 'sessions', '10 אימונים'),
  award('workouts-30', 'consistency', 30, 'sessions', '30 אימונים'),
  award('workouts-50', 'consistency', 50, 'sessions', '50 אימונים'),
  award('streak-weeks-5', 'consistency', 5, 'weeks', '5 שבועות ברצף'),
  award('streak-weeks-10', 'consistency', 10, 'weeks', '10 שבועות ברצף'),
  award('weight-5kg', 'bodyProgress', 5, 'kg', '5 קילו בדרך ליעד'),
  award('weight-10kg', 'bodyProgress', 10, 'kg', '10 קילו בדרך ליעד'),
  award('measurement-rounds-4', 'bodyProgress', 4, 'rounds', '4 סבבי מדידות'),
  award('year-together', 'tenure', 365, 'days', 'שנה יחד'),
];

/** How far the trainee had come, and on which day. */
type Standing = { localDate: string; total: number };

/**
 * The days must come in order: the third one gets total 3, and is the day on which a threshold of
 * 3 is met.
 */
const counted = (days: string[]): Standing[] =>
  days.map((localDate, place) => ({ localDate, total: place + 1 }));

/**
 * Oldest first, as awardsOf takes the day from the first standing that is enough and the progress
 * from the last. For weeks, each run begins with a 0, so that a run still without weeks ends on 0
 * and not on the total of the run before.
 */
const STANDINGS: Record<Definition['unit'], (trainee: Trainee) => Standing[]> = {
  sessions: (trainee) => counted(finishedWorkouts(trainee).map(({ localDate }) => localDate)),
  /** A week counts from the workout that met its target. */
  weeks: (trainee) =>
    runsOf(weeksOf(trainee)).flatMap((run) => [
      { localDate: run[0]?.startDate ?? '', total: 0 },
      ...counted(
        run.map(
          ({ startDate }) =>
            workoutsOfWeek(trainee, startDate)[targetOf(trainee, startDate) - 1]?.localDate ?? startDate,
        ),
      ),
    ]),
  /** What was reached counts by the target of its time, what is still to come by that of today. */
  kg: (trainee) => [
    ...trainee.weighIns.map(({ localDate, cameKg }) => ({ localDate, total: cameKg })),
    ...trainee.weighIns
      .slice(-1)
      .map(({ localDate, valueKg }) => ({ localDate, total: cameKgOf(trainee, valueKg) })),
  ],
  // Several sites measured on one day make one round.
  rounds: ({ measurements }) => counted([...new Set(measurements.map(({ localDate }) => localDate))]),
  days: (trainee) => {
    const joined = calendarDayOf(trainee, new Date(trainee.account.createdAt));
    const days = Math.max(0, daysBetween(joined, calendarTodayOf(trainee)));
    // The day of joining counts 0 and the day after it 1, so 365 is reached 365 days after
    // joining.
    return counted(Array.from({ length: days }, (_, day) => shiftDayKey(joined, day + 1)));
  },
};

export const awardsOf = (trainee: Trainee): JourneyAward[] =>
  AWARDS.map((definition) => {
    const { key, threshold, unit } = definition;
    const standings = STANDINGS[unit](trainee);
    // The first standing that is enough decides, so a later fall, such as a broken run or regained
    // weight, takes no medal back.
    const earnedAt = standings.find(({ total }) => total >= threshold)?.localDate ?? null;
    // Weight that went away from the target is below zero; it shows as no progress.
    const current = Math.max(0, standings.at(-1)?.total ?? 0);
    // Rounded down: 7 of 30 workouts are 23. What isn't earned yet never shows 100.
    const pct = Math.min(99, Math.floor((100 * current) / threshold));
    return {
      ...definition,
      version: 1,
      earnedAt,
      progress: earnedAt ? null : { current, target: threshold, pct },
      unseen: earnedAt !== null && !trainee.seenAwards.includes(key),
    };
  });
