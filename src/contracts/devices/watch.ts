/*
 * Defines the messages exchanged with the watch as zod schemas, each followed by the type inferred
 * from it. One payload for the day carries the widget snapshot, the plan and the running session;
 * small inputs then start, log, edit, skip or finish, and the sessions sent back have the same
 * shape as the one in the day's payload. The objects are strict, so a key they don't name fails
 * the parse, and a new field breaks a reader that still parses with the older schema. Only the
 * issue of a token is a procedure here; the other schemas are exported on their own.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { workoutSetKindSchema } from '../exercises/prescription';
import { sessionIdSchema } from '../shared/common';
import { amount, count, idText, instant, positiveCount, text, uuid } from '../shared/terms';
import { waterAmountSchema } from '../today/water';
import {
  durationSecondsSchema,
  setLoadKgSchema,
  setRepsSchema,
  setRowCountSchema,
} from '../workoutSession/inputs';
import {
  commandKeySchema,
  sessionRowPayloadFields,
  slotIdSchema,
  workoutPrepKindSchema,
  workoutSessionStatusSchema,
} from '../workoutSession/records';
import { widgetSnapshotSchema, widgetTimeSchema } from './widgets';

/**
 * Spread into the plan's exercise and the session's, so a change here alters both payloads. The
 * targets are nullable but not optional: the key must be there, with null for no target.
 */
const exerciseFields = {
  name: text,
  /** Key of the exercise's card picture. */
  card: idText.nullable(),
  targetSets: positiveCount.nullable(),
  targetReps: positiveCount.nullable(),
  targetKg: amount.nullable(),
  restSeconds: count.nullable(),
};

/**
 * `exerciseId` may be null, so `slotIndex` is the field that is sure to tell one planned exercise
 * from the next by its place.
 */
export const watchPlanExerciseSchema = z.strictObject({
  slotIndex: positiveCount,
  exerciseId: idText.nullable(),
  ...exerciseFields,
});
export type WatchPlanExercise = z.infer<typeof watchPlanExerciseSchema>;

/**
 * `holdSeconds` and `reps` can each be null, and the schema doesn't ask for one of them, so a
 * reader has to cope with neither.
 */
export const watchPlanWarmupSchema = z.strictObject({
  slotIndex: positiveCount,
  name: text,
  card: idText.nullable(),
  sets: positiveCount,
  holdSeconds: positiveCount.nullable(),
  reps: positiveCount.nullable(),
});
export type WatchPlanWarmup = z.infer<typeof watchPlanWarmupSchema>;

/**
 * The counts aren't checked against `sets`: 3 logged of 2 planned still parses. `skippedSets` has
 * no default, so a reader must choose what a missing one means.
 */
export const watchSessionWarmupSchema = watchPlanWarmupSchema.extend({
  loggedSets: count,
  skippedSets: count.optional(),
});
export type WatchSessionWarmup = z.infer<typeof watchSessionWarmupSchema>;

/** The session that a start from the watch opens. */
export const watchPlanSchema = z.strictObject({
  title: text,
  workoutPlanId: idText,
  planVersion: count.nullable(),
  planSessionIndex: count,
  warmup: watchPlanWarmupSchema.nullable(),
  exercises: z.array(watchPlanExerciseSchema).min(1),
});
export type WatchPlan = z.infer<typeof watchPlanSchema>;

/**
 * `reps` is required even for a set that has a duration. A null `weightKg` is no weight given,
 * which differs from 0.
 */
export const watchSetSchema = z.strictObject({
  setId: idText,
  weightKg: amount.nullable(),
  reps: count,
  setKind: workoutSetKindSchema.optional(),
  durationSeconds: positiveCount.nullish(),
  setIndex: positiveCount.optional(),
});
export type WatchSet = z.infer<typeof watchSetSchema>;

/**
 * Spread last into the session's exercise, so a key that `exerciseFields` has too would take its
 * schema from here. `supersetWithNext` is a plain boolean, while a prescribed exercise names the
 * type of superset.
 */
export const watchSessionExtraFields = {
  ...sessionRowPayloadFields,
  skippedAt: instant.nullish(),
  supersetWithNext: z.boolean().nullish(),
  userAdded: z.boolean().optional(),
  targetHoldSeconds: positiveCount.nullish(),
  loggedPrepSets: z.array(watchSetSchema).optional(),
};

/**
 * Optional in the session and without a default, so a session may come with no kind at all.
 */
export const watchSessionKindSchema = z.enum(['strength', 'cardio']);
export type WatchSessionKind = z.infer<typeof watchSessionKindSchema>;

/**
 * Known by `sessionExerciseId`, not by the plan's `exerciseId`, which a strict parse would refuse
 * unless the extra fields name it. `sets` may be empty.
 */
export const watchSessionExerciseSchema = z.strictObject({
  sessionExerciseId: idText,
  slotIndex: positiveCount,
  ...exerciseFields,
  sets: z.array(watchSetSchema),
  ...watchSessionExtraFields,
});
export type WatchSessionExercise = z.infer<typeof watchSessionExerciseSchema>;

/**
 * `exercises` may be empty here, whereas a plan needs at least one.
 */
export const watchSessionSchema = z.strictObject({
  sessionId: idText,
  startedAt: instant,
  status: workoutSessionStatusSchema,
  kind: watchSessionKindSchema.optional(),
  warmup: watchSessionWarmupSchema.nullable(),
  exercises: z.array(watchSessionExerciseSchema),
});
export type WatchSession = z.infer<typeof watchSessionSchema>;

export const watchTomorrowSchema = z.strictObject({ title: text, at: widgetTimeSchema.nullable() });
export type WatchTomorrow = z.infer<typeof watchTomorrowSchema>;

/**
 * A null `targetMl` means there is no target to measure the total against, so don't divide by it
 * unchecked.
 */
export const watchWaterSchema = z.strictObject({ totalMl: count, targetMl: amount.nullable() });
export type WatchWater = z.infer<typeof watchWaterSchema>;

/**
 * Each part that can be lacking is null, never left out. `v` is this payload's own version and the
 * snapshot inside has another; a value other than 1 fails the parse. Nothing here stops `plan` and
 * `activeSession` from both being set.
 */
export const watchTodaySchema = z.strictObject({
  v: z.literal(1),
  snapshot: widgetSnapshotSchema,
  plan: watchPlanSchema.nullable(),
  activeSession: watchSessionSchema.nullable(),
  tomorrow: watchTomorrowSchema.nullable(),
  name: text.nullable(),
  line: text.nullable(),
  water: watchWaterSchema.nullable(),
});
export type WatchToday = z.infer<typeof watchTodaySchema>;

export const watchSessionStartInputSchema = z.strictObject({ commandKey: commandKeySchema });
/**
 * Inputs use `z.input`, the shape the sender writes before parsing; payloads use `z.infer`, the
 * shape after it. They differ as soon as a field gets a default or a transform.
 */
export type WatchSessionStartInput = z.input<typeof watchSessionStartInputSchema>;

/** The watch always sends the whole count and load of a set, in an edit too. */
const setFields = {
  weightKg: setLoadKgSchema.nullable(),
  reps: setRepsSchema,
  durationSeconds: durationSecondsSchema.nullish(),
};

/**
 * The set has no id yet, so the message names the exercise's slot and carries a command key
 * instead.
 */
export const watchSessionLogSetInputSchema = z.strictObject({
  commandKey: commandKeySchema,
  sessionId: sessionIdSchema,
  sessionExerciseId: slotIdSchema,
  ...setFields,
  /** Absent for a working set. */
  setKind: workoutPrepKindSchema.optional(),
});
export type WatchSessionLogSetInput = z.input<typeof watchSessionLogSetInputSchema>;

export const watchSessionFinishInputSchema = z.strictObject({ sessionId: sessionIdSchema });
export type WatchSessionFinishInput = z.input<typeof watchSessionFinishInputSchema>;

/**
 * To change 8 reps to 10 at 60 kg, send 10 and 60: a null `weightKg` is a value, not "unchanged".
 * The set's kind can't be sent, and `setId` must be a uuid, although a set in the payload takes
 * any `idText`.
 */
export const watchSessionEditSetInputSchema = z.strictObject({
  sessionId: sessionIdSchema,
  setId: uuid,
  ...setFields,
});
export type WatchSessionEditSetInput = z.input<typeof watchSessionEditSetInputSchema>;

export const watchSessionDeleteSetInputSchema = z.strictObject({ sessionId: sessionIdSchema, setId: uuid });
export type WatchSessionDeleteSetInput = z.input<typeof watchSessionDeleteSetInputSchema>;

export const watchSessionReadInputSchema = z.strictObject({ sessionId: sessionIdSchema });
export type WatchSessionReadInput = z.input<typeof watchSessionReadInputSchema>;

export const watchSessionSkipWarmupInputSchema = z.strictObject({
  sessionId: sessionIdSchema,
  sessionExerciseId: slotIdSchema,
  skippedWarmupSets: setRowCountSchema,
});
export type WatchSessionSkipWarmupInput = z.input<typeof watchSessionSkipWarmupInputSchema>;

export const watchSessionEnvelopeSchema = z.strictObject({ session: watchSessionSchema });
export type WatchSessionEnvelope = z.infer<typeof watchSessionEnvelopeSchema>;

/**
 * Beside the session stands the id of one set, so that the set needn't be searched for among the
 * exercises.
 */
export const watchLoggedSetSchema = z.strictObject({ session: watchSessionSchema, setId: idText });
export type WatchLoggedSet = z.infer<typeof watchLoggedSetSchema>;

export const watchFoodSuggestionSchema = z.strictObject({
  recipeId: uuid,
  recipeVersionId: uuid,
  nameHe: text,
  proteinG: amount,
  kcal: amount,
});
export type WatchFoodSuggestion = z.infer<typeof watchFoodSuggestionSchema>;

/**
 * With nothing to suggest, `suggestion` is null and the payload is still valid.
 */
export const watchFoodSchema = z.strictObject({
  v: z.literal(1),
  suggestion: watchFoodSuggestionSchema.nullable(),
});
export type WatchFood = z.infer<typeof watchFoodSchema>;

/**
 * Both recipe ids are those of a suggestion; its name, protein and kcal can't be sent along.
 */
export const watchFoodConsumeInputSchema = z.strictObject({
  /** Made by the watch, one a meal. */
  requestId: uuid,
  recipeId: uuid,
  recipeVersionId: uuid,
});
export type WatchFoodConsumeInput = z.input<typeof watchFoodConsumeInputSchema>;

/**
 * `mealId` is nullable whatever the status, so decide by `status` and still allow for null.
 */
export const watchFoodConsumeResultSchema = z.strictObject({
  status: z.enum(['logged', 'not_found', 'not_loggable']),
  mealId: uuid.nullable(),
});
export type WatchFoodConsumeResult = z.infer<typeof watchFoodConsumeResultSchema>;

export const watchWaterAddInputSchema = z.strictObject({
  /** Made by the watch, one an entry. */
  entryId: uuid,
  amountMl: waterAmountSchema,
});
export type WatchWaterAddInput = z.input<typeof watchWaterAddInputSchema>;

/**
 * The whole water state, not the amount just added, so the watch can replace its figures instead
 * of summing.
 */
export const watchWaterAddResultSchema = z.strictObject({ water: watchWaterSchema });
export type WatchWaterAddResult = z.infer<typeof watchWaterAddResultSchema>;

export const watchTokenSchema = z.strictObject({ token: z.string().min(32) });
export type WatchToken = z.infer<typeof watchTokenSchema>;

export const traineeWatchContract = {
  issueToken: oc.input(z.strictObject({})).output(watchTokenSchema),
};
