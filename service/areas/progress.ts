/*
 * Answers the progress summary of a trainee for a range of days, and bundles it with the
 * procedures for the steps goal and the body. Two windows of equal length are used: workouts and
 * consistency follow the one that ends on `calendarTodayOf`, while weigh-ins, measurements, food
 * and steps follow the one that ends on `todayOf`. Streaks, records and total volume ignore the
 * range.
 */
import type { MacroTotals } from '@/contracts/shared/common';
import { calendarTodayOf, daysUpTo, todayOf } from '../days';
import { signedIn } from '../procedures';
import type { Trainee } from '../trainee';
import { body } from './body/body';
import { setStepsGoal } from './health/health';
import { countsFromPhone, stepsGoalOf, stepsOf } from './health/steps';
import { knowsCalories, totalsOfDay } from './nutrition/ledger';
import { targetsOf } from './nutrition/targets';
import { personalRecordsOf } from './personalRecords';
import { trainingOfDay, weeklySetsOf } from './training/trainingWeek';
import { runsOf, weeksOf } from './weeks';
import { finishedWorkouts, volumeOf } from './workoutSession/workouts';

/** The first workout begins it, or the first weigh-in. */
export const availabilityOf = ({ workouts, weighIns }: Trainee) =>
  workouts.length || weighIns.length ? ('available' as const) : ('empty' as const);

const summary = signedIn.progress.summary.handler(({ input: { rangeDays }, context: { trainee } }) => {
  const { plan } = trainee.training;
  const today = calendarTodayOf(trainee);
  const days = daysUpTo(today, rangeDays);
  const ownDays = daysUpTo(todayOf(trainee), rangeDays);
  const isOfOwnDays = ({ localDate }: { localDate: string }) => ownDays.includes(localDate);
  const inRange = ({ localDate }: { localDate: string }) => days.includes(localDate);
  const allWorkouts = finishedWorkouts(trainee);
  const workouts = allWorkouts.filter(inRange);
  // Both the averages and the daily intake rest on this list, so a day without known calories is
  // left out of the one and is null, not 0, in the other.
  const daysWithMeals = ownDays.filter((day) => knowsCalories(trainee, day));
  const average = (nutrient: keyof MacroTotals) => {
    const total = daysWithMeals.reduce((sum, day) => sum + totalsOfDay(trainee, day)[nutrient], 0);
    // Divides by the days with known calories, not by the range: 1800 and 2101 kcal in a week give
    // 1950.5, rounded to 1951. With no such day this would be 0 / 0, which is why `macroAverages`
    // checks the length before calling it.
    return Math.round(total / daysWithMeals.length);
  };
  const weeks = weeksOf(trainee);
  // The last run is taken as the current streak and the longest as the best, so the runs must come
  // oldest first: lengths of 3, 5 and 2 give 2 current and 5 best weeks.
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
      value: workout.session.workingVolumeKg,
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
    cumulativeVolumeKg: volumeOf(allWorkouts),
    personalRecords: personalRecordsOf(trainee),
    muscleBalance: [],
    weeklyMuscleSets: plan && weeklySetsOf(trainee, plan, today),
  };
});

/**
 * `body` is spread last, so a procedure in it called `summary` or `setStepsGoal` would replace the
 * one named here.
 */
export const progress = { summary, setStepsGoal, ...body };
