/*
 * Describes the warm-up data that crosses the API, with types inferred from the same schemas that
 * check it at run time. A request names a session and one exercise slot in it; the answer is an
 * offer whose options are told apart by `kind`, either lighter sets or a movement. The drawers are
 * a shape of their own, which the procedure here doesn't use. Strict objects refuse keys they
 * don't know.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { sessionIdSchema } from '../shared/common';
import { amount, idText, positiveCount, text } from '../shared/terms';
import { slotIdSchema } from './records';

export const warmupGroupSchema = z.enum([
  'legs',
  'glutes',
  'chest',
  'back',
  'shoulders',
  'arms',
  'core',
  'calves',
  'full_body',
]);
export type WarmupGroup = z.infer<typeof warmupGroupSchema>;

export const warmupExerciseSchema = z.strictObject({
  id: z.string(),
  nameHe: text,
  note: z.string().nullable(),
  equipment: z.array(z.string()),
});
export type WarmupExercise = z.infer<typeof warmupExerciseSchema>;

/**
 * With an enum as its key the record is exhaustive: a group without exercises must still be there,
 * with an empty list.
 */
export const warmupDrawersSchema = z.strictObject({
  groups: z.record(warmupGroupSchema, z.array(warmupExerciseSchema)),
});
export type WarmupDrawers = z.infer<typeof warmupDrawersSchema>;

/** A lighter set of the exercise to come. */
export const warmupRampSetSchema = z.strictObject({ reps: positiveCount, loadKg: amount.nullable() });
export type WarmupRampSet = z.infer<typeof warmupRampSetSchema>;

export const warmupOfferOptionSchema = z.discriminatedUnion('kind', [
  z.strictObject({ kind: z.literal('ramp_sets'), sets: z.array(warmupRampSetSchema).min(1) }),
  z.strictObject({
    kind: z.literal('movement'),
    exerciseId: idText,
    nameHe: text,
    note: z.string().nullable(),
    equipment: z.array(z.string()),
  }),
]);
export type WarmupOfferOption = z.infer<typeof warmupOfferOptionSchema>;

/**
 * An offer without options fails the check, and so does a `ramp_sets` option without sets.
 */
export const warmupOfferSchema = z.strictObject({ options: z.array(warmupOfferOptionSchema).min(1) });
export type WarmupOffer = z.infer<typeof warmupOfferSchema>;

export const warmupOfferInputSchema = z.strictObject({
  sessionId: sessionIdSchema,
  sessionExerciseId: slotIdSchema,
});
export type WarmupOfferInput = z.infer<typeof warmupOfferInputSchema>;

export const traineeWorkoutWarmupContract = {
  forExercise: oc
    .errors({
      CONTRADICTORY_PROVENANCE: { status: 500 },
      SESSION_NOT_FOUND: { status: 404 },
      SESSION_EXERCISE_NOT_FOUND: { status: 404 },
    })
    .input(warmupOfferInputSchema)
    .output(warmupOfferSchema),
};
