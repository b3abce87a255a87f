import type { MacroTotals } from '@/contracts/shared/common';
import { calendarDayOf, calendarTodayOf, daysBetween, daysUpTo, todayOf, weekStartOf } from '../days';
import { signedIn } from '../procedures';
import type { Trainee } from '../trainee';
import { body } from './body/body';
import { setStepsGoal } from './health/health';
import { countsFromPhone, stepsGoalOf, stepsOf } from './health/steps';
import { mealsOfDay, totalsOfDay } from './nutrition/ledger';
import { targetsOf } from './nutrition/targets';
import { personalRecordsOf } from './personalRecords';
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
  const current = weekStartOf(calendarTodayOf(trainee));
  const joined = calendarDayOf(trainee, new Date(trainee.account.createdAt));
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
  const today = calendarTodayOf(trainee);
  const days = daysUpTo(today, rangeDays);
  const ownDays = daysUpTo(todayOf(trainee), rangeDays);
  const isOfOwnDays = ({ localDate }: { localDate: string }) => ownDays.includes(localDate);
  const inRange = ({ localDate }: { localDate: string }) => days.includes(localDate);
  const allWorkouts = finishedWorkouts(trainee);
  const workouts = allWorkouts.filter(inRange);
  const daysWithMeals = ownDays.filter((day) => mealsOfDay(trainee, day).length);
  const average = (nutrient: keyof MacroTotals) =>
    Math.round(sumOf(daysWithMeals.map((day) => totalsOfDay(trainee, day)[nutrient])) / daysWithMeals.length);
  const weeks = weeksOf(trainee);
  const runs = runsOf(weeks).map((run) => run.length);
  return {
    availability: availabilityOf(trainee),
    rangeDays,
    weight: trainee.weighIns
      .filter(isOfOwnDays)
      .map(({ localDate, deviceDate, valueKg }) => ({ localDate, deviceDate, value: valueKg, unit: 'kg' })),
    measurements: trainee.measurements
      .filter(isOfOwnDays)
      .map(({ localDate, deviceDate, site, valueCm }) => ({
        localDate,
        deviceDate,
        value: valueCm,
        unit: 'cm',
        name: site,
      })),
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
      days: ownDays.map((localDate) => ({
        localDate,
        kcal: daysWithMeals.includes(localDate) ? totalsOfDay(trainee, localDate).kcal : null,
      })),
      kcalTarget: targetsOf(trainee)?.kcal ?? null,
    },
    steps: {
      days: ownDays.map((localDate) => ({ localDate, steps: stepsOf(trainee, localDate)?.steps ?? null })),
      targetPerDay: stepsGoalOf(trainee),
      connected: countsFromPhone(trainee),
    },
    streak: plan && {
      currentWeeks: runs.at(-1) ?? 0,
      bestWeeks: Math.max(...runs),
      targetSessions: plan.program.sessionsPerWeek,
      sessionsThisWeek: weeks.at(-1)?.sessions ?? 0,
      weeks,
    },
    // Tonnes and records count from the first day, whatever the range.
    cumulativeVolumeKg: sumOf(allWorkouts.map(volumeOf)),
    personalRecords: personalRecordsOf(trainee),
    muscleBalance: [],
    weeklyMuscleSets: plan && weeklySetsOf(trainee, plan, today),
  };
});

export const progress = { summary, setStepsGoal, ...body };
