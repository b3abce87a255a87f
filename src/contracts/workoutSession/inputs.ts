/*
 * Checks what a caller sends to the workout procedures before any service sees it. The objects are
 * strict, so a misspelt or surplus key is refused instead of being dropped. Numeric bounds come
 * from the limits, and fields that several requests share are defined once and reused, so a
 * changed bound reaches all of them. In an edit, an absent field and a null one mean different
 * things, which is why some fields are `nullish` and others merely `optional`. The exported types
 * are taken with `z.input`: they describe the value before parsing.
 */
import { z } from 'zod';
import { muscleGroupSchema } from '../exercises/muscles';
import { workoutSetKindSchema } from '../exercises/prescription';
import { sessionIdSchema } from '../shared/common';
import { count, countedList, textUpTo, uuid } from '../shared/terms';
import {
  WORKOUT_SESSION_MAX_LABEL_CHARS,
  WORKOUT_SESSION_MAX_LOAD_KG,
  WORKOUT_SESSION_MAX_PLAN_SESSION_INDEX,
  WORKOUT_SESSION_MAX_REST_SECONDS,
  WORKOUT_SESSION_MAX_SET_DURATION_SECONDS,
  WORKOUT_SESSION_MAX_SET_REPS,
  WORKOUT_SESSION_MAX_SETS_PER_SLOT,
  WORKOUT_SESSION_MAX_SLOTS,
  WORKOUT_SESSION_MAX_TARGET_REPS,
  WORKOUT_SESSION_MAX_TEXT_CHARS,
} from './limits';
import { commandKeySchema, slotIdSchema } from './records';

const label = textUpTo(WORKOUT_SESSION_MAX_LABEL_CHARS);
const remark = textUpTo(WORKOUT_SESSION_MAX_TEXT_CHARS);

/**
 * Counts from 0, unlike `slotIndex`, which starts at 1; 0 is therefore a real session and must not
 * be treated as missing.
 */
export const planSessionIndexSchema = z.int().min(0).max(WORKOUT_SESSION_MAX_PLAN_SESSION_INDEX);
/**
 * Whole seconds from 1 to 3600. It bounds both the time of a logged set and the hold that a slot
 * aims at. A set without a time is sent as null or without the field, as 0 is refused.
 */
export const durationSecondsSchema = z.int().min(1).max(WORKOUT_SESSION_MAX_SET_DURATION_SECONDS);
/**
 * Never 0, not even for a timed set, which is sent with 1.
 */
export const setRepsSchema = z.int().min(1).max(WORKOUT_SESSION_MAX_SET_REPS);
/**
 * Fractions such as 2.5 pass. A load of 0 is a value of its own, distinct from null.
 */
export const setLoadKgSchema = z.number().min(0).max(WORKOUT_SESSION_MAX_LOAD_KG);
/**
 * Unlike the repetitions of a set, a count of rows may be 0, which is how an edit takes back rows
 * that were added or skipped before.
 */
export const setRowCountSchema = z.int().min(0).max(WORKOUT_SESSION_MAX_SETS_PER_SLOT);

/**
 * Only the index and the name are required. An exercise without a catalogue id can therefore be
 * part of a start, known by its name alone.
 */
const startExerciseSchema = z.strictObject({
  /** Gaps are fine: slots that were removed for today leave them. */
  slotIndex: z.int().min(1).max(WORKOUT_SESSION_MAX_SLOTS),
  exerciseId: uuid.nullish(),
  name: label,
  prescription: remark.nullish(),
  muscleGroup: label.nullish(),
  targetSets: z.int().min(1).max(WORKOUT_SESSION_MAX_SETS_PER_SLOT).nullish(),
});

export const workoutSessionStartInputSchema = z.strictObject({
  commandKey: commandKeySchema,
  workoutPlanId: uuid.nullish(),
  planVersion: count.nullish(),
  planSessionTitle: label.nullish(),
  planSessionIndex: planSessionIndexSchema.nullish(),
  exercises: countedList(startExerciseSchema, 1, WORKOUT_SESSION_MAX_SLOTS).superRefine(
    (exercises, context) => {
      // The indexes must differ but needn't be sorted or adjoining: 1, 4, 60 passes.
      const slots = exercises.map(({ slotIndex }) => slotIndex);
      // An index is a repeat if it first occurs at an earlier position. For 5, 7, 5, 7 the find
      // stops at position 2, where 5 was already seen at position 0.
      const repeated = slots.find((slot, at) => slots.indexOf(slot) < at);
      // The truthiness test is enough because a valid index is at least 1; with indexes from 0, a
      // repeated 0 would slip through. The issue is put on the list as a whole, not on one item.
      if (repeated) context.addIssue(`duplicate slotIndex ${repeated}`);
    },
  ),
});
export type WorkoutSessionStartInput = z.input<typeof workoutSessionStartInputSchema>;

/**
 * Shared by logging and editing a set, so that both accept the same details within the same
 * bounds. `setKind` can be left out but not nulled: a stored set has a kind at all times, so there
 * is nothing to clear.
 */
const setDetails = {
  durationSeconds: durationSecondsSchema.nullish(),
  loadKg: setLoadKgSchema.nullish(),
  rpe: z.number().min(1).max(10).nullish(),
  setKind: workoutSetKindSchema.optional(),
  notes: remark.nullish(),
};

/**
 * A new set must state its `reps`, while an edit may leave them out. The details that both take
 * come from `setDetails`.
 */
export const workoutSessionLogSetInputSchema = z.strictObject({
  sessionId: sessionIdSchema,
  commandKey: commandKeySchema,
  sessionExerciseId: slotIdSchema,
  /** 1 for a timed set. */
  reps: setRepsSchema,
  ...setDetails,
});
export type WorkoutSessionLogSetInput = z.input<typeof workoutSessionLogSetInputSchema>;

/** What is left out stays as it was; null clears it. */
export const workoutSessionEditSetInputSchema = z.strictObject({
  sessionId: sessionIdSchema,
  setId: uuid,
  reps: setRepsSchema.optional(),
  ...setDetails,
});
export type WorkoutSessionEditSetInput = z.input<typeof workoutSessionEditSetInputSchema>;

/**
 * Kept apart from the union below because adding an exercise accepts this form alone, while a swap
 * accepts either.
 */
const catalogueTargetSchema = z.strictObject({
  kind: z.literal('catalogue'),
  exerciseId: uuid,
  name: label,
});

/**
 * `kind` decides which form applies, so issues concern that form only. As both are strict, a free
 * text that also carries an `exerciseId` is refused rather than read as a catalogue exercise.
 */
export const workoutSessionSwapTargetSchema = z.discriminatedUnion('kind', [
  catalogueTargetSchema,
  z.strictObject({ kind: z.literal('free_text'), name: label }),
]);
export type WorkoutSessionSwapTarget = z.input<typeof workoutSessionSwapTargetSchema>;

export const workoutSessionSwapInputSchema = z.strictObject({
  sessionId: sessionIdSchema,
  sessionExerciseId: slotIdSchema,
  target: workoutSessionSwapTargetSchema,
  reason: remark.nullish(),
});
export type WorkoutSessionSwapInput = z.input<typeof workoutSessionSwapInputSchema>;

/**
 * Carries the wanted state rather than a toggle: sending true twice asks for the same thing twice,
 * and false asks for the opposite.
 */
export const workoutSessionDeclarationInputSchema = z.strictObject({
  sessionId: sessionIdSchema,
  sessionExerciseId: slotIdSchema,
  /** Whether the slot is skipped. */
  value: z.boolean(),
});
export type WorkoutSessionDeclarationInput = z.input<typeof workoutSessionDeclarationInputSchema>;

/**
 * The target must come from the catalogue. The muscle group has to satisfy `muscleGroupSchema`
 * here, whereas a start takes any short label.
 */
export const workoutSessionAddExerciseInputSchema = z.strictObject({
  sessionId: sessionIdSchema,
  commandKey: commandKeySchema,
  target: catalogueTargetSchema,
  prescription: remark.nullish(),
  muscleGroup: muscleGroupSchema.nullish(),
});
export type WorkoutSessionAddExerciseInput = z.input<typeof workoutSessionAddExerciseInputSchema>;

export const workoutSessionRemoveExerciseInputSchema = z.strictObject({
  sessionId: sessionIdSchema,
  sessionExerciseId: slotIdSchema,
});
export type WorkoutSessionRemoveExerciseInput = z.input<typeof workoutSessionRemoveExerciseInputSchema>;

/** Every slot of the session, in its new order. */
const slotOrderSchema = countedList(slotIdSchema, 1, WORKOUT_SESSION_MAX_SLOTS);

/**
 * Takes the complete order, not a move of one slot, so the caller has to know every slot that the
 * session holds.
 */
export const workoutSessionReorderExercisesInputSchema = z.strictObject({
  sessionId: sessionIdSchema,
  order: slotOrderSchema,
});
export type WorkoutSessionReorderExercisesInput = z.input<typeof workoutSessionReorderExercisesInputSchema>;

/**
 * What a set aims at ends at 100 repetitions, well below the 1000 that a logged set may report.
 */
const targetRepsSchema = z.int().min(1).max(WORKOUT_SESSION_MAX_TARGET_REPS);

/** What is left out stays as it was. Row counts are the new counts, not differences. */
const slotEditSchema = z.strictObject({
  sessionExerciseId: slotIdSchema,
  supersetWithNext: z.boolean().nullish(),
  restSeconds: z.int().min(0).max(WORKOUT_SESSION_MAX_REST_SECONDS).nullish(),
  targetReps: targetRepsSchema.nullish(),
  targetRepsBySet: z.array(targetRepsSchema).min(1).max(WORKOUT_SESSION_MAX_SETS_PER_SLOT).nullish(),
  targetHoldSeconds: durationSecondsSchema.nullish(),
  skippedSets: setRowCountSchema.optional(),
  addedSets: setRowCountSchema.optional(),
  addedWarmupSets: setRowCountSchema.optional(),
  addedRampUpSets: setRowCountSchema.optional(),
  skippedWarmupSets: setRowCountSchema.optional(),
  skippedRampUpSets: setRowCountSchema.optional(),
  /** The counts were kept on the device until now, and are handed over once. */
  importLegacyRows: z.literal(true).optional(),
});

/**
 * Changes several slots, and if wanted their order, in one request. `slots` must be present but
 * may be empty, which leaves an edit of the order alone. Each slot may occur once: two entries for
 * one slot could contradict each other, and the result would hang on which is applied last. Two
 * entries with the same id give a set of size 1 against a length of 2, and are refused.
 */
export const workoutSessionEditExercisesInputSchema = z.strictObject({
  sessionId: sessionIdSchema,
  order: slotOrderSchema.optional(),
  slots: z
    .array(slotEditSchema)
    .max(WORKOUT_SESSION_MAX_SLOTS)
    .refine(
      (slots) => new Set(slots.map(({ sessionExerciseId }) => sessionExerciseId)).size === slots.length,
      'each exercise may be edited once per request',
    ),
});
export type WorkoutSessionEditExercisesInput = z.input<typeof workoutSessionEditExercisesInputSchema>;

export const workoutSessionAlternativesInputSchema = z.strictObject({
  sessionId: sessionIdSchema,
  sessionExerciseId: slotIdSchema,
});
export type WorkoutSessionAlternativesInput = z.input<typeof workoutSessionAlternativesInputSchema>;

export const workoutSessionPriorSetsInputSchema = z.strictObject({ sessionId: sessionIdSchema });
export type WorkoutSessionPriorSetsInput = z.input<typeof workoutSessionPriorSetsInputSchema>;
