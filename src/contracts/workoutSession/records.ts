import { z } from 'zod';
import { exerciseMetadataSchema, workoutSetKindSchema } from '../exercises/prescription';
import {
  amount,
  count,
  idText,
  instant,
  positiveAmount,
  positiveCount,
  text,
  textUpTo,
  uuid,
} from '../shared/terms';
import {
  SUMMARY_NOTE_OPTIONS,
  WORKOUT_SESSION_MAX_LABEL_CHARS,
  WORKOUT_SESSION_MAX_SETS_PER_SLOT,
  WORKOUT_SESSION_MAX_SLOTS,
  WORKOUT_SESSION_MAX_TEXT_CHARS,
  WORKOUT_SESSION_MAX_TOTAL_SETS,
} from './limits';

// A live workout is a session of slots, one an exercise, each with its logged sets. A slot keeps what the programme
// planned beside what the trainee performs.

const label = textUpTo(WORKOUT_SESSION_MAX_LABEL_CHARS);
const remark = textUpTo(WORKOUT_SESSION_MAX_TEXT_CHARS);

/** Made by the caller, and sent again on a retry: the service carries out one key once. */
export const commandKeySchema = z.string().trim().min(8).max(128);

/** A slot's id, as inputs name it. */
export const slotIdSchema = uuid;

/** Sets that prepare for the working ones. */
export const workoutPrepKindSchema = workoutSetKindSchema.exclude(['working']);
export type WorkoutPrepKind = z.infer<typeof workoutPrepKindSchema>;

export const workoutSessionStatusSchema = z.enum(['in_progress', 'completed', 'completed_partial']);
export type WorkoutSessionStatus = z.infer<typeof workoutSessionStatusSchema>;

export const workoutSessionCompletionReasonSchema = z.enum(['user_finished', 'inactivity_timeout']);
export type WorkoutSessionCompletionReason = z.infer<typeof workoutSessionCompletionReasonSchema>;

/** A skipped slot is told by its `skippedAt`, not by its outcome. */
export const workoutSessionExerciseOutcomeSchema = z.enum([
  'pending',
  'completed',
  'not_attempted_due_to_session_end',
]);
export type WorkoutSessionExerciseOutcome = z.infer<typeof workoutSessionExerciseOutcomeSchema>;

export const effortRatingSourceSchema = z.enum(['user', 'default']);
export type EffortRatingSource = z.infer<typeof effortRatingSourceSchema>;

export const summaryNoteOptionSchema = z.enum(SUMMARY_NOTE_OPTIONS);
export type SummaryNoteOption = z.infer<typeof summaryNoteOptionSchema>;

export const workoutSetSchema = z.strictObject({
  id: idText,
  sessionExerciseId: idText,
  /** Counts the slot's sets of every kind. */
  setIndex: positiveCount,
  /** 1 for a timed set. */
  reps: count,
  /** Of a timed set; null for a counted one. */
  durationSeconds: positiveCount.nullable(),
  loadKg: amount.nullable(),
  rpe: amount.nullable(),
  setKind: workoutSetKindSchema,
  loggedAt: instant,
  notes: remark.nullable(),
  /** The key that the set was logged under: it tells a log whose answer was lost. */
  commandKey: idText.nullish(),
});
export type WorkoutSet = z.infer<typeof workoutSetSchema>;

/** What the exercise that a slot is performed as really is. */
export const performedIdentitySchema = z.discriminatedUnion('source', [
  z.strictObject({ source: z.literal('catalogue'), exerciseId: idText }),
  z.strictObject({ source: z.literal('user_text') }),
  z.strictObject({ source: z.literal('excluded_by_constraints'), reason: text }),
  z.strictObject({ source: z.literal('unresolved') }),
]);
export type PerformedIdentity = z.infer<typeof performedIdentitySchema>;

/** The numbers that an open row starts with. */
export const sessionRowDefaultSchema = z.strictObject({
  kind: workoutSetKindSchema,
  /** Counts the slot's rows of this kind. */
  ordinal: positiveCount,
  reps: z.number().nullable(),
  loadKg: z.number().nullable(),
  durationSeconds: z.number().nullable(),
  source: z.enum(['lastTime', 'previousSet', 'plan', 'none']),
  sourceDay: z.string().nullable(),
});
export type SessionRowDefault = z.infer<typeof sessionRowDefaultSchema>;

export const sessionPrepSetSchema = z.strictObject({
  kind: workoutPrepKindSchema,
  name: z.string(),
  plannedCount: count,
  reps: z.number().nullable(),
  loadKg: z.number().nullable(),
  holdSeconds: z.number().nullable(),
});
export type SessionPrepSet = z.infer<typeof sessionPrepSetSchema>;

/**
 * The rows of a slot beyond its logged sets. Of each kind, planned + added - skipped - logged rows are open. Without
 * `addedSets` the service keeps no counts for the slot.
 */
export const sessionRowPayloadFields = {
  skippedSets: count.optional(),
  addedSets: count.optional(),
  addedWarmupSets: count.optional(),
  addedRampUpSets: count.optional(),
  skippedWarmupSets: count.optional(),
  skippedRampUpSets: count.optional(),
  /** The service has taken over the counts that older apps kept on the device. */
  legacyRowsImported: z.boolean().optional(),
  rowDefaults: z.array(sessionRowDefaultSchema).optional(),
  prepSets: z.array(sessionPrepSetSchema).optional(),
};

export const workoutSessionExerciseSchema = z.strictObject({
  id: idText,
  slotIndex: positiveCount,
  plannedExerciseId: idText.nullable(),
  plannedName: label,
  plannedPrescription: remark.nullable(),
  muscleGroup: label.nullable(),
  performedExerciseId: idText.nullable(),
  performedName: label,
  performedIdentity: performedIdentitySchema,
  equipment: z.array(text),
  /** Of the performed exercise. */
  metadata: exerciseMetadataSchema.nullable(),
  userAdded: z.boolean(),
  swappedAt: instant.nullable(),
  swapReason: remark.nullable(),
  skippedAt: instant.nullable(),
  supersetWithNext: z.boolean().nullable(),
  restSeconds: count.nullable(),
  // Targets win over the programme's numbers.
  targetReps: positiveCount.nullable(),
  targetRepsBySet: z.array(positiveCount).nullish(),
  targetSets: positiveCount.nullish(),
  targetHoldSeconds: positiveCount.nullish(),
  ...sessionRowPayloadFields,
  outcome: workoutSessionExerciseOutcomeSchema,
  sets: z.array(workoutSetSchema).max(WORKOUT_SESSION_MAX_SETS_PER_SLOT),
});
export type WorkoutSessionExercise = z.infer<typeof workoutSessionExerciseSchema>;

export const effortRatingSchema = z.int().min(1).max(5);

export const workoutSessionViewSchema = z
  .strictObject({
    id: idText,
    status: workoutSessionStatusSchema,
    workoutPlanId: idText.nullable(),
    planVersion: count.nullable(),
    planSessionTitle: label.nullable(),
    planSessionIndex: count.nullable(),
    /** Absent means strength. */
    kind: z.enum(['strength', 'cardio']).optional(),
    /** The programme's session that a cardio session stands in for. */
    replacesPlanSessionIndex: count.nullish(),
    startedAt: instant,
    lastActivityAt: instant,
    finalizedAt: instant.nullable(),
    completionReason: workoutSessionCompletionReasonSchema.nullable(),
    reasonConfirmed: z.boolean(),
    effortRating: effortRatingSchema.nullable(),
    effortRatingSource: effortRatingSourceSchema.optional(),
    plannedExercises: count,
    /** Slots with a working set. */
    completedExercises: count,
    workingSetCount: count,
    /** Repetitions times load over the counted working sets. */
    workingVolumeKg: amount,
    durationSeconds: count.nullish(),
    exercises: z.array(workoutSessionExerciseSchema).max(WORKOUT_SESSION_MAX_SLOTS),
  })
  .refine(
    ({ exercises }) =>
      exercises.reduce((total, { sets }) => total + sets.length, 0) <= WORKOUT_SESSION_MAX_TOTAL_SETS,
    'workout session has too many sets',
  );
export type WorkoutSessionView = z.infer<typeof workoutSessionViewSchema>;

/** An exercise that can take the place of a slot's own. */
export const workoutSessionAlternativeSchema = z.strictObject({
  exerciseId: uuid,
  nameHe: text.nullable(),
  nameEn: text,
  equipment: z.array(text),
});
export type WorkoutSessionAlternative = z.infer<typeof workoutSessionAlternativeSchema>;

export const workoutSessionAlternativesSchema = z.discriminatedUnion('kind', [
  z.strictObject({
    kind: z.literal('available'),
    alternatives: z.array(workoutSessionAlternativeSchema).min(1),
  }),
  z.strictObject({
    kind: z.literal('none'),
    reason: z.enum([
      'slot_has_no_catalogue_exercise',
      'exercise_has_no_substitution_group',
      'substitution_group_has_no_siblings',
      'every_alternative_excluded_for_you',
      'every_alternative_needs_other_equipment',
      'every_alternative_too_advanced',
      'every_alternative_screened_out',
    ]),
  }),
]);
export type WorkoutSessionAlternatives = z.infer<typeof workoutSessionAlternativesSchema>;

export const priorSetSchema = z.strictObject({
  ordinal: positiveCount,
  reps: count,
  durationSeconds: positiveCount.nullable().default(null),
  loadKg: amount.nullable(),
});
export type PriorSet = z.infer<typeof priorSetSchema>;

/** The last time that the trainee did a slot's exercise. Once the slot is swapped, `exerciseId` is no longer its own. */
export const priorPerformanceSchema = z.strictObject({
  sessionExerciseId: slotIdSchema,
  exerciseId: uuid,
  performedAt: instant,
  sets: z.array(priorSetSchema).min(1),
});
export type PriorPerformance = z.infer<typeof priorPerformanceSchema>;

export const workoutSessionPriorSetsSchema = z.strictObject({ entries: z.array(priorPerformanceSchema) });
export type WorkoutSessionPriorSets = z.infer<typeof workoutSessionPriorSetsSchema>;

/** The heaviest load so far of an exercise. */
export const personalRecordSchema = z.strictObject({
  sessionExerciseId: slotIdSchema,
  exerciseId: idText,
  exerciseName: text,
  loadKg: positiveAmount,
  reps: positiveCount,
  previousLoadKg: positiveAmount,
});
export type WorkoutPersonalRecord = z.infer<typeof personalRecordSchema>;
