import { stepsTargetForActivity } from '@/contracts/health/steps';
import type { MacroTotals } from '@/contracts/shared/common';
import { nutritionTargets } from '../coaching/nutritionTargets';
import { dayOf, daysBetween, daysUpTo, todayOf, weekStartOf } from '../days';
import { signedIn } from '../procedures';
import type { Trainee } from '../trainee';
import { mealsOfDay, totalsOfDay } from './nutrition/ledger';
import { trainingOfDay, weeklySetsOf, workoutsOfWeek } from './training/trainingWeek';
import type { Workout } from './workoutSession/records';
import { finishedWorkouts } from './workoutSession/workouts';

export type Week = { startDate: string; sessions: number; met: boolean; isCurrent: boolean };

export const volumeOf = ({ session }: Workout) => session.workingVolumeKg;

export const sumOf = (numbers: number[]) => numbers.reduce((sum, one) => sum + one, 0);

export const availabilityOf = ({ workouts, weighIns }: Trainee) =>
  workouts.length || weighIns.length ? ('available' as const) : ('empty' as const);

/** The weeks since the trainee joined, oldest first. */
export function weeksOf(trainee: Trainee): Week[] {
  const { plan } = trainee.training;
  if (!plan) return [];
  const current = weekStartOf(todayOf(trainee));
  const joined = dayOf(trainee, new Date(trainee.account.createdAt));
  const count = daysBetween(weekStartOf(joined), current) / 7 + 1;
  return daysUpTo(current, 7 * count)
    .filter((day) => weekStartOf(day) === day)
    .map((startDate) => {
      const sessions = workoutsOfWeek(trainee, startDate).length;
      const met = sessions >= plan.program.sessionsPerWeek;
      return { startDate, sessions, met, isCurrent: startDate === current };
    });
}

/** Runs of weeks that met their target; a current week that hasn't yet breaks none. */
export function runsOf(weeks: Week[]): Week[][] {
  const runs: Week[][] = [[]];
  for (const week of weeks) {
    if (week.met) runs.at(-1)?.push(week);
    else if (!week.isCurrent) runs.push([]);
  }
  return runs;
}

const summary = signedIn.progress.summary.handler(({ input: { rangeDays }, context: { trainee } }) => {
  const { plan } = trainee.training;
  const today = todayOf(trainee);
  const days = daysUpTo(today, rangeDays);
  const inRange = ({ localDate }: { localDate: string }) => days.includes(localDate);
  const workouts = finishedWorkouts(trainee).filter(inRange);
  const daysWithMeals = days.filter((day) => mealsOfDay(trainee, day).length);
  const average = (nutrient: keyof MacroTotals) =>
    Math.round(sumOf(daysWithMeals.map((day) => totalsOfDay(trainee, day)[nutrient])) / daysWithMeals.length);
  const weeks = weeksOf(trainee);
  const runs = runsOf(weeks).map((run) => run.length);
  return {
    availability: availabilityOf(trainee),
    rangeDays,
    weight: trainee.weighIns
      .filter(inRange)
      .map(({ localDate, valueKg }) => ({ localDate, value: valueKg, unit: 'kg' })),
    measurements: [],
    volume: workouts.map((workout) => ({
      localDate: workout.localDate,
      value: volumeOf(workout),
      unit: 'kg',
    })),
    consistency: days.map((localDate) => ({
      localDate,
      completed: workouts.filter((workout) => workout.localDate === localDate).length,
      expected: trainingOfDay(trainee, localDate).sessionIndex === null ? 0 : 1,
    })),
    macroAverages: daysWithMeals.length
      ? {
          kcal: average('kcal'),
          proteinG: average('proteinG'),
          carbsG: average('carbsG'),
          fatG: average('fatG'),
          fiberG: average('fiberG'),
        }
      : null,
    intake: {
      days: days.map((localDate) => ({
        localDate,
        kcal: daysWithMeals.includes(localDate) ? totalsOfDay(trainee, localDate).kcal : null,
      })),
      kcalTarget: nutritionTargets(trainee.answers, trainee.account.sex)?.kcal ?? null,
    },
    steps: {
      days: days.map((localDate) => ({ localDate, steps: null })),
      targetPerDay: stepsTargetForActivity(trainee.answers.b03?.activityLevel),
      connected: false,
    },
    streak: plan && {
      currentWeeks: runs.at(-1) ?? 0,
      bestWeeks: Math.max(...runs),
      targetSessions: plan.program.sessionsPerWeek,
      sessionsThisWeek: weeks.at(-1)?.sessions ?? 0,
      weeks,
    },
    cumulativeVolumeKg: sumOf(workouts.map(volumeOf)),
    personalRecords: [],
    muscleBalance: [],
    weeklyMuscleSets: plan && weeklySetsOf(trainee, plan, today),
  };
});

export const progress = { summary };
