/*
 * Describes a request for exercises by muscle group and its answer: suggestions in two tiers, or
 * the reason why there are none. A reader switches on `kind` before touching the list.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { text } from '../shared/terms';
import { muscleGroupSchema } from './muscles';

/** What the coach picked, and what the coach recommends besides. */
export const exerciseSuggestionTierSchema = z.enum(['chosen', 'recommended']);
export type ExerciseSuggestionTier = z.infer<typeof exerciseSuggestionTierSchema>;

/**
 * Carries no exercise id, so `nameEn` is what leads back to the palette.
 */
export const exerciseSuggestionSchema = z.strictObject({
  nameHe: text,
  /** The same as that of the palette's exercise. */
  nameEn: text,
  tier: exerciseSuggestionTierSchema,
  primaryMuscles: z.array(muscleGroupSchema),
  implement: text.nullable(),
});
export type ExerciseSuggestion = z.infer<typeof exerciseSuggestionSchema>;

/**
 * Tells a missing palette from one in which nothing fits the muscles asked for.
 */
export const exerciseSuggestionEmptyReasonSchema = z.enum(['no_palette', 'no_match']);
export type ExerciseSuggestionEmptyReason = z.infer<typeof exerciseSuggestionEmptyReasonSchema>;

/**
 * At least one suggestion, with no upper limit: `SUGGESTION_TARGET` isn't enforced here.
 */
export const exerciseSuggestionsSchema = z.discriminatedUnion('kind', [
  z.strictObject({ kind: z.literal('available'), suggestions: z.array(exerciseSuggestionSchema).min(1) }),
  z.strictObject({ kind: z.literal('none'), reason: exerciseSuggestionEmptyReasonSchema }),
]);
export type ExerciseSuggestions = z.infer<typeof exerciseSuggestionsSchema>;

export const traineeExerciseSuggestionsContract = {
  suggest: oc
    .input(z.strictObject({ muscleGroups: z.array(muscleGroupSchema).min(1) }))
    .output(exerciseSuggestionsSchema),
};
