import { oc } from '@orpc/contract';
import { z } from 'zod';
import { localDateSchema } from '../shared/common';
import { count, dateText, instant, positiveCount } from '../shared/terms';
import { HEALTH_WORKOUTS_PER_SYNC_MAX, STEPS_BACKFILL_MAX_DAYS, STEPS_DAILY_CEILING } from './steps';

const allDifferent = (values: string[]) => new Set(values).size === values.length;

const stepsWindowSchema = z.strictObject({
  startsAt: z.string(),
  /** Not part of the window any more. */
  endsAt: z.string(),
  localDate: z.string(),
});

const daySteps = count.max(STEPS_DAILY_CEILING);

export const stepsBackfillInputSchema = z.strictObject({
  days: z
    .array(z.strictObject({ localDate: dateText, steps: daySteps }))
    .min(1)
    .max(STEPS_BACKFILL_MAX_DAYS)
    .refine(
      (days) => allDifferent(days.map(({ localDate }) => localDate)),
      'each localDate may appear at most once',
    ),
});
export type StepsBackfillInput = z.infer<typeof stepsBackfillInputSchema>;

export const traineeHealthContract = {
  stepsWindow: oc.input(z.strictObject({})).output(stepsWindowSchema),
  syncSteps: oc.input(z.strictObject({ steps: daySteps, windowStartsAt: instant })).output(
    z.strictObject({
      /** The window is no longer the current one: ask for it and send again. */
      stale: z.boolean(),
      day: z.string(),
      /** The day's count as it is stored now. */
      steps: z.int(),
      source: z.enum(['user', 'device']),
      /** The stored count stands in place of the one that was sent. */
      superseded: z.boolean(),
      goal: z.int().nullable(),
    }),
  ),
  stepsBackfillWindows: oc
    .input(z.strictObject({ days: positiveCount.max(STEPS_BACKFILL_MAX_DAYS) }))
    .output(z.strictObject({ windows: z.array(stepsWindowSchema).max(STEPS_BACKFILL_MAX_DAYS) })),
  backfillSteps: oc
    .input(stepsBackfillInputSchema)
    .output(z.strictObject({ filled: z.int(), kept: z.int(), refused: z.int() })),
};

const healthWorkoutSchema = z.strictObject({
  /** The health store's id of the workout. */
  uuid: z.string().min(8).max(100),
  /** The health store's code for the kind of exercise. */
  activityType: count.max(10_000),
  startedAt: instant,
  endedAt: instant,
  minutes: count.max(1440),
  energyKcal: count.max(20_000).nullable(),
  sourceApp: z.string().min(1).max(200),
});

export const healthWorkoutsInputSchema = z.strictObject({
  localDate: localDateSchema,
  workouts: z
    .array(healthWorkoutSchema)
    .max(HEALTH_WORKOUTS_PER_SYNC_MAX)
    .refine(
      (workouts) => allDifferent(workouts.map(({ uuid }) => uuid)),
      'each uuid may appear at most once',
    ),
});
export type HealthWorkoutsInput = z.infer<typeof healthWorkoutsInputSchema>;

export const traineeHealthWorkoutsContract = {
  syncWorkouts: oc.input(healthWorkoutsInputSchema).output(
    z.strictObject({
      /** The date is no longer the trainee's current day. */
      stale: z.boolean(),
      stored: z.int(),
    }),
  ),
};
