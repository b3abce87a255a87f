import { z } from 'zod';
import { weeklyMuscleSetsSchema } from '../exercises/muscles';
import { exerciseSchema } from '../exercises/prescription';
import { traineeWeekdaySchema } from '../intake/kyc';
import { availabilitySchema, localDateSchema } from '../shared/common';
import { amount, count, idText, instant, positiveCount, text, uuid } from '../shared/terms';
import { programRationaleSchema } from './rationale';
import { programmingValidatorCodeSchema } from './validatorCodes';

// The trainee's training as the service reports it for a day. The live workout is not here: see
// workoutSession/records.ts.

export const sessionCompletionStateSchema = z.enum([
  'not_started',
  'in_progress',
  'completed',
  'completed_partial',
  'unknown',
  'missed_unresolved',
  'skipped',
]);
export type SessionCompletionState = z.infer<typeof sessionCompletionStateSchema>;

/** How a session of the programme stands this week. */
export const sessionCompletionSchema = z.strictObject({
  state: sessionCompletionStateSchema,
  lastCompletedAt: instant.nullable(),
  timesThisWeek: count,
  /** This week's workout of it. */
  attemptSessionId: idText.nullable(),
});
export type SessionCompletion = z.infer<typeof sessionCompletionSchema>;

/** One workout, finished or not. */
export const trainingHistoryEntrySchema = z.strictObject({
  id: idText,
  localDate: localDateSchema,
  status: z.enum(['in_progress', 'completed', 'completed_partial']),
  sessionTitle: text.nullable(),
  /** Null outside the programme. */
  programSessionIndex: count.nullable(),
  /** Absent, `programSessionIndex` tells it. */
  fromPlan: z.boolean().optional(),
  startedAt: instant.optional(),
  finalizedAt: instant.nullable(),
  workingSetCount: count.optional(),
  durationMinutes: count.nullish(),
  /** Absent for strength. */
  kind: z.literal('cardio').optional(),
});
export type TrainingHistoryEntry = z.infer<typeof trainingHistoryEntrySchema>;

export const trainingHistorySchema = z.strictObject({
  weekStartLocalDate: localDateSchema,
  /** The weeks that `entries` cover, this one the last. */
  weeksPublished: positiveCount,
  /** The latest last. */
  entries: z.array(trainingHistoryEntrySchema),
  /** Sessions that fall on another day this week. */
  sessionMoves: z.array(z.strictObject({ sessionIndex: count, weekday: traineeWeekdaySchema })).optional(),
});
export type TrainingHistory = z.infer<typeof trainingHistorySchema>;

export const workoutProgramSchema = z.strictObject({
  id: idText,
  title: text.nullable(),
  weeklySummary: text,
  sessionsPerWeek: positiveCount,
  /** The service made those of "onboarding" and "coach"; the others are the trainee's own. */
  source: z
    .enum(['onboarding', 'coach', 'imported', 'validated_existing', 'user_edited'])
    .default('onboarding'),
  advisories: z.array(programmingValidatorCodeSchema).default([]),
  phase: text.nullable(),
  currentWeek: positiveCount.nullable(),
  totalWeeks: positiveCount.nullable(),
  /** Those of one week. */
  sessions: z.array(
    z.strictObject({
      title: text,
      shapeName: text.nullable(),
      focus: text.nullable(),
      completion: sessionCompletionSchema,
      estimatedMinutes: positiveCount.nullish(),
      exercises: z.array(exerciseSchema),
    }),
  ),
});
export type WorkoutProgram = z.infer<typeof workoutProgramSchema>;

/** Anything but a workout: a walk, a run, a ride. */
export const activitySchema = z.strictObject({
  id: idText,
  type: text,
  startedAt: instant,
  durationMinutes: count.nullable(),
});
export type Activity = z.infer<typeof activitySchema>;

/** A change of the programme that awaits an answer. */
export const programReviewProposalSchema = z.strictObject({
  id: uuid,
  kind: z.enum([
    'bounded_progression',
    'rotate_exercises',
    'simplify',
    'deload',
    'substitute',
    'structural_proposal',
  ]),
  mode: z.enum(['automatic', 'confirmation_required', 'manual_review']),
  status: z.enum(['pending', 'approved']),
  reason: z.string().min(1),
  createdAt: instant,
});
export type ProgramReviewProposal = z.infer<typeof programReviewProposalSchema>;

export const trainingTodaySchema = z.strictObject({
  state: z.enum([
    'unavailable',
    'unplanned',
    'rest',
    'planned',
    'in_progress',
    'completed',
    'completed_partial',
  ]),
  sessionIndex: count.nullable(),
  sessionId: z.string().nullable(),
  title: z.string().nullable(),
});
export type TrainingToday = z.infer<typeof trainingTodaySchema>;

/** The training of one day. */
export const workoutSessionSchema = z.strictObject({
  todayTraining: trainingTodaySchema.optional(),
  availability: availabilitySchema,
  localDate: localDateSchema,
  program: workoutProgramSchema.nullable(),
  rationale: programRationaleSchema.nullable(),
  weeklyMuscleSets: weeklyMuscleSetsSchema.nullish(),
  reviewProposal: programReviewProposalSchema.nullish(),
  preferredTrainingDays: z.array(traineeWeekdaySchema),
  trainingHistory: trainingHistorySchema.nullable(),
  completedSets: z.array(
    z.strictObject({
      id: idText,
      exerciseName: text,
      completedAt: instant,
      reps: positiveCount.nullable(),
      durationSeconds: positiveCount.nullable().default(null),
      loadKg: amount.nullable(),
      cardio: z.literal(true).optional(),
    }),
  ),
  activities: z.strictObject({ availability: availabilitySchema, items: z.array(activitySchema) }),
  /** What the service can tell of this trainee. */
  capabilities: z.strictObject({ structuredPrescription: z.boolean(), loggedActivities: z.boolean() }),
});
/** The programme with its week, its history and what the trainee told of both. */
export type Training = z.infer<typeof workoutSessionSchema>;
