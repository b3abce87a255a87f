/*
 * Describes the trainee's progress summary and the calls that read it or write to it. The summary
 * is asked for by a range of days and gathers series, streak, records and targets in one object.
 * Weights arrive by two routes, typed in or taken from the phone's health store, and both pass the
 * same bounds. Writes entered by hand carry a command key, while a health sample is identified by
 * its own id. Each call's input and output are tied together in the contract at the end.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { weeklyMuscleSetsSchema } from '../exercises/muscles';
import { STEPS_GOAL_MAX, STEPS_GOAL_MIN } from '../health/steps';
import { availabilitySchema, localDateSchema, macroTotalsSchema } from '../shared/common';
import {
  amount,
  count,
  dateText,
  idText,
  instant,
  positiveAmount,
  positiveCount,
  text,
} from '../shared/terms';
import { BODY_WEIGHT_KG, MEASUREMENT_SITES } from './limits';

/**
 * Numbers only: 30 is taken, while 14 or the string "30" is refused.
 */
const progressRangeSchema = z.literal([7, 30, 90]);
export type ProgressRange = z.infer<typeof progressRangeSchema>;

/**
 * One shape serves weight, measurements and volume, so the value has no bounds of its own and each
 * point names its unit.
 */
const progressPointSchema = z.strictObject({
  localDate: localDateSchema,
  /** The calendar day, where the logical day may start later. */
  deviceDate: localDateSchema.optional(),
  value: z.number(),
  unit: text,
  /** What was measured. */
  name: text.optional(),
});
export type ProgressPoint = z.infer<typeof progressPointSchema>;

/**
 * The run must be present even when it is empty, whereas previousLoadKg may be null.
 */
const personalRecordSchema = z.strictObject({
  exerciseId: idText,
  name: text,
  nameEn: text,
  localDate: localDateSchema,
  loadKg: positiveAmount,
  reps: positiveCount,
  previousLoadKg: positiveAmount.nullable(),
  /** The exercise's record sets, one after the other. */
  run: z.array(z.strictObject({ localDate: localDateSchema, loadKg: positiveAmount, reps: positiveCount })),
});
export type ProgressRecord = z.infer<typeof personalRecordSchema>;

/**
 * In the daily lists null keeps a day without a figure apart from a day of 0. The weeklyMuscleSets
 * key may be missing altogether, but macroAverages and streak must be sent even when they are
 * null.
 */
export const progressSchema = z.strictObject({
  availability: availabilitySchema,
  rangeDays: progressRangeSchema,
  /** Oldest first. */
  weight: z.array(progressPointSchema),
  measurements: z.array(progressPointSchema),
  volume: z.array(progressPointSchema),
  /** Workouts of each day. */
  consistency: z.array(z.strictObject({ localDate: localDateSchema, completed: count, expected: count })),
  macroAverages: macroTotalsSchema.nullable(),
  intake: z.strictObject({
    days: z.array(z.strictObject({ localDate: localDateSchema, kcal: amount.nullable() })),
    kcalTarget: positiveAmount.nullable(),
  }),
  steps: z.strictObject({
    days: z.array(z.strictObject({ localDate: localDateSchema, steps: count.nullable() })),
    targetPerDay: positiveCount.nullable(),
    /** Counts come from the phone's health store. */
    connected: z.boolean(),
  }),
  streak: z
    .strictObject({
      currentWeeks: count,
      bestWeeks: count,
      /** The workouts that a week needs. */
      targetSessions: positiveCount,
      sessionsThisWeek: count,
      weeks: z.array(
        z.strictObject({
          startDate: localDateSchema,
          sessions: count,
          met: z.boolean(),
          isCurrent: z.boolean(),
        }),
      ),
    })
    .nullable(),
  cumulativeVolumeKg: amount,
  personalRecords: z.array(personalRecordSchema),
  muscleBalance: z.array(z.strictObject({ group: text, sharePct: amount })),
  weeklyMuscleSets: weeklyMuscleSetsSchema.nullish(),
});
export type Progress = z.infer<typeof progressSchema>;

export const traineeMeasurementSiteSchema = z.enum(MEASUREMENT_SITES);
export type TraineeMeasurementSite = z.infer<typeof traineeMeasurementSiteSchema>;

/** The caller's key of one write; it stays the same when the write is sent again. */
const commandKey = z.string().trim().min(8).max(200);
/**
 * Both ends are included: 20 and 500 pass, 19.9 does not. Typed and health store weights share
 * this schema, so their bounds cannot drift apart.
 */
const bodyWeightKg = z.number().min(BODY_WEIGHT_KG.min).max(BODY_WEIGHT_KG.max);

/**
 * Parsing trims the key, so " weight-1 " reaches the handler as "weight-1" and matches a resend
 * without the spaces.
 */
export const traineeProgressLogWeightInputSchema = z.strictObject({ valueKg: bodyWeightKg, commandKey });
export type TraineeProgressLogWeightInput = z.infer<typeof traineeProgressLogWeightInputSchema>;

export const traineeProgressLogWeightResultSchema = z.strictObject({
  id: idText,
  currentWeightKg: positiveAmount.nullable(),
  /** The nutrition targets follow the new weight. */
  targetsRecomputed: z.boolean(),
});
export type TraineeProgressLogWeightResult = z.infer<typeof traineeProgressLogWeightResultSchema>;

/**
 * Unlike a command key, the sample id is not trimmed, so spaces count towards its length and make
 * it a different id.
 */
export const traineeProgressLogHealthWeightInputSchema = z.strictObject({
  valueKg: bodyWeightKg,
  /** The health store's id of the sample. */
  sampleId: z.string().min(8).max(100),
  measuredAt: instant,
});
export type TraineeProgressLogHealthWeightInput = z.infer<typeof traineeProgressLogHealthWeightInputSchema>;

/**
 * Two separate flags, so a weight can be saved without the trainee being told.
 */
export const traineeProgressLogHealthWeightResultSchema = z.strictObject({
  saved: z.boolean(),
  /** The phone should tell the trainee. */
  announce: z.boolean(),
  localDate: dateText.nullable(),
});
export type TraineeProgressLogHealthWeightResult = z.infer<typeof traineeProgressLogHealthWeightResultSchema>;

/**
 * One range, 5 to 250 cm with both ends included, serves every site.
 */
export const traineeProgressRecordMeasurementInputSchema = z.strictObject({
  site: traineeMeasurementSiteSchema,
  valueCm: z.number().min(5).max(250),
  commandKey,
});
export type TraineeProgressRecordMeasurementInput = z.infer<
  typeof traineeProgressRecordMeasurementInputSchema
>;

export const traineeProgressRecordMeasurementResultSchema = z.strictObject({ id: idText });
export type TraineeProgressRecordMeasurementResult = z.infer<
  typeof traineeProgressRecordMeasurementResultSchema
>;

/**
 * To drop a steps goal the caller must send steps as null; an empty object is refused, because the
 * field may be null but not absent.
 */
export const traineeProgressContract = {
  setStepsGoal: oc
    .input(
      z.strictObject({
        /** Null drops the trainee's own goal. */
        steps: z.int().min(STEPS_GOAL_MIN).max(STEPS_GOAL_MAX).nullable(),
      }),
    )
    .output(
      z.strictObject({
        targetPerDay: positiveCount.nullable(),
        /** The goal is the trainee's own. */
        userSet: z.boolean(),
      }),
    ),
  summary: oc.input(z.strictObject({ rangeDays: progressRangeSchema })).output(progressSchema),
  logWeight: oc.input(traineeProgressLogWeightInputSchema).output(traineeProgressLogWeightResultSchema),
  logHealthWeight: oc
    .input(traineeProgressLogHealthWeightInputSchema)
    .output(traineeProgressLogHealthWeightResultSchema),
  recordMeasurement: oc
    .input(traineeProgressRecordMeasurementInputSchema)
    .output(traineeProgressRecordMeasurementResultSchema),
  setMeasurementTracking: oc
    .input(z.strictObject({ enabled: z.boolean() }))
    .output(z.strictObject({ tracking: z.enum(['active', 'declined']) })),
};
