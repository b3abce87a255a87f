/*
 * Describes the cards of the chat: the weekly review, a kept memory, the running workout and an
 * offer of cardio. The review and the memory also have the requests that act on them, with answers
 * that give a refusal as data and not as an error. The workout cards share one union, told apart
 * by `kind`; the cardio offer has a `kind` too but stands outside it. The objects declared here
 * are not strict, so unknown fields are dropped and do not fail the parse.
 */
import { z } from 'zod';
import { exerciseMediaSchema } from '../exercises/media';
import { traineeWeekdaySchema } from '../intake/kyc';
import { amount, count, idText, instant, positiveCount, textUpTo, uuid } from '../shared/terms';
import { workoutSessionAlternativeSchema, workoutSessionAlternativesSchema } from '../workoutSession/records';
import { MEMORY_CARD_STATUSES } from './limits';

// The weekly review: the trainee picks one of its options.

export const weeklyReviewWeekdaySchema = traineeWeekdaySchema;
export type WeeklyReviewWeekday = z.infer<typeof weeklyReviewWeekdaySchema>;

/**
 * The same ids tag the options below and name the trainee's choice, so a new option has to be
 * added in both places.
 */
export const weeklyReviewOptionIdSchema = z.enum(['move_session', 'log_food', 'no_change']);
export type WeeklyReviewOptionId = z.infer<typeof weeklyReviewOptionIdSchema>;

/** Whether the option suits what the review found. */
const fits = z.boolean();

/**
 * `fits` does not decide whether an option is present: one that does not suit the findings may
 * still be listed. Only the move carries days, and it must leave at least one free day to pick.
 */
export const weeklyReviewOptionSchema = z.discriminatedUnion('id', [
  z.object({
    id: z.literal('move_session'),
    fits,
    sessionTitle: z.string(),
    fromWeekday: weeklyReviewWeekdaySchema,
    /** The coach's proposal ... */
    toWeekday: weeklyReviewWeekdaySchema,
    /** ... and the days that may be picked instead. */
    freeWeekdays: z.array(weeklyReviewWeekdaySchema).min(1),
  }),
  z.object({ id: z.literal('log_food'), fits, unloggedDays: count.max(7) }),
  z.object({ id: z.literal('no_change'), fits }),
]);
export type WeeklyReviewOption = z.infer<typeof weeklyReviewOptionSchema>;

/**
 * `food` must have exactly seven entries, while `sessions` may be empty and a session may have no
 * weekday. `choice` is null until something is chosen; within it, `toWeekday` may be null, as
 * `no_change` moves nothing.
 */
export const weeklyReviewCardSchema = z.object({
  status: z.enum(['pending', 'chosen', 'stale', 'expired']),
  food: z
    .array(
      z.object({
        weekday: weeklyReviewWeekdaySchema,
        state: z.enum(['logged', 'unlogged', 'pending']),
      }),
    )
    .length(7),
  sessions: z.array(
    z.object({
      title: z.string(),
      weekday: weeklyReviewWeekdaySchema.nullable(),
      state: z.enum(['completed', 'partial', 'missed', 'skipped', 'not_started', 'unknown']),
    }),
  ),
  options: z.array(weeklyReviewOptionSchema).min(1).max(3),
  choice: z
    .object({ optionId: weeklyReviewOptionIdSchema, toWeekday: weeklyReviewWeekdaySchema.nullable() })
    .nullable(),
  expiresAt: instant,
});
export type WeeklyReviewCard = z.infer<typeof weeklyReviewCardSchema>;

/**
 * The day is not tied to the option here: `move_session` without `toWeekday` still parses, so that
 * pairing is left to whoever handles the call.
 */
export const traineeChatChooseWeeklyReviewOptionInputSchema = z.object({
  messageId: uuid,
  optionId: weeklyReviewOptionIdSchema,
  /** For a move. */
  toWeekday: weeklyReviewWeekdaySchema.optional(),
});
export type TraineeChatChooseWeeklyReviewOptionInput = z.infer<
  typeof traineeChatChooseWeeklyReviewOptionInputSchema
>;

/**
 * On success the day is null where the request would leave it out. `expired` and `stale` repeat
 * states of the card, which can change between showing it and choosing.
 */
export const traineeChatChooseWeeklyReviewOptionResultSchema = z.discriminatedUnion('status', [
  z.object({
    status: z.literal('applied'),
    optionId: weeklyReviewOptionIdSchema,
    toWeekday: weeklyReviewWeekdaySchema.nullable(),
  }),
  z.object({
    status: z.literal('refused'),
    reason: z.enum(['not_found', 'invalid_option', 'expired', 'stale', 'day_passed', 'already_chosen']),
  }),
]);
export type TraineeChatChooseWeeklyReviewOptionResult = z.infer<
  typeof traineeChatChooseWeeklyReviewOptionResultSchema
>;

// A fact that the coach keeps about the trainee.

export const attachedMemorySchema = z.object({
  memoryId: uuid,
  content: z.string(),
  memoryType: z.string(),
  savedAt: instant,
  status: z.enum(MEMORY_CARD_STATUSES),
  correctedTo: z.string().nullable(),
});
export type AttachedMemory = z.infer<typeof attachedMemorySchema>;

/**
 * Forgetting and correcting name the memory by the `memoryId` that its card carries.
 */
export const chatForgetMemoryInputSchema = z.object({ memoryId: uuid });
export type ChatForgetMemoryInput = z.infer<typeof chatForgetMemoryInputSchema>;

export const chatCorrectMemoryInputSchema = z.object({ memoryId: uuid, words: textUpTo(500) });
export type ChatCorrectMemoryInput = z.infer<typeof chatCorrectMemoryInputSchema>;

/**
 * Success is read from `refused` alone. `memory` may be null either way, so its absence does not
 * mean that the request failed.
 */
export const chatMemoryActionResultSchema = z.object({
  memory: attachedMemorySchema.nullable(),
  /** Null when the request was carried out. */
  refused: z.enum(['not_found', 'not_active', 'unstorable', 'duplicate', 'not_saved']).nullable(),
});
export type ChatMemoryActionResult = z.infer<typeof chatMemoryActionResultSchema>;

// The running workout.

/** The session was running when the card was made. */
const active = z.boolean();

/** The receipt of a set that the coach wrote down. */
export const liveWorkoutSetCardSchema = z.object({
  kind: z.literal('set_saved'),
  sessionId: idText,
  sessionExerciseId: idText,
  setId: idText,
  active,
  exerciseName: z.string(),
  setNumber: positiveCount.nullable(),
  plannedSets: positiveCount.nullable(),
  state: z.enum(['saved', 'edited', 'deleted']),
  reps: count,
  loadKg: amount.nullable(),
  perDumbbell: z.boolean(),
});
/**
 * `setNumber`, `plannedSets` and `loadKg` may each be null, so a receipt has to read well without
 * them; `reps` is always a number.
 */
export type LiveWorkoutSetCard = z.infer<typeof liveWorkoutSetCardSchema>;

export const liveWorkoutSwapOptionSchema = workoutSessionAlternativeSchema.extend({
  media: exerciseMediaSchema.nullable(),
});
export type LiveWorkoutSwapOption = z.infer<typeof liveWorkoutSwapOptionSchema>;

/**
 * Takes the second member of the union by its position, so the order of the options in the session
 * records matters here. Its `kind` must differ from `available`, or the union below could not tell
 * the two apart.
 */
const [, noAlternativesSchema] = workoutSessionAlternativesSchema.options;

/**
 * `options` has three cases: null, a list with at least one alternative, or the session's own
 * answer for having none. An empty list is refused, so the last case cannot be written that way.
 */
export const liveWorkoutSwapCardSchema = z.object({
  kind: z.literal('swap_choice'),
  sessionId: idText,
  sessionExerciseId: idText,
  active,
  exerciseName: z.string(),
  swapped: z.boolean(),
  options: z
    .discriminatedUnion('kind', [
      z.object({
        kind: z.literal('available'),
        alternatives: z.array(liveWorkoutSwapOptionSchema).min(1),
      }),
      noAlternativesSchema,
    ])
    .nullable(),
});
export type LiveWorkoutSwapCard = z.infer<typeof liveWorkoutSwapCardSchema>;

/**
 * `plannedSets` may be null although `plannedExercises` may not, so progress in sets cannot always
 * be given as a share. Done counts of 0 are valid.
 */
export const liveWorkoutFinishCardSchema = z.object({
  kind: z.literal('finish_choice'),
  sessionId: idText,
  active,
  doneSets: count,
  plannedSets: count.nullable(),
  doneExercises: count,
  plannedExercises: count,
});
export type LiveWorkoutFinishCard = z.infer<typeof liveWorkoutFinishCardSchema>;

/**
 * The parse picks the schema by `kind`, and a kind outside these three fails.
 */
export const liveWorkoutCardSchema = z.discriminatedUnion('kind', [
  liveWorkoutSetCardSchema,
  liveWorkoutSwapCardSchema,
  liveWorkoutFinishCardSchema,
]);
export type LiveWorkoutCard = z.infer<typeof liveWorkoutCardSchema>;

/** Cardio in place of a planned session. */
export const liveWorkoutCardioCardSchema = z.object({
  kind: z.literal('cardio_offer'),
  /** The offer still stands. */
  active: z.boolean(),
  /** The session whose place the cardio would take. */
  planSessionIndex: count.nullable(),
  options: z.array(
    z.object({
      templateId: idText,
      titleHe: z.string(),
      summaryHe: z.string(),
      totalMinutes: positiveCount,
    }),
  ),
});
/**
 * `planSessionIndex` may be 0, so it has to be compared with null and not tested for truth.
 * `options` may be empty.
 */
export type LiveWorkoutCardioCard = z.infer<typeof liveWorkoutCardioCardSchema>;
