/*
 * Types the two calls that put cardio in place of a planned strength session. The first takes a
 * trigger and returns the options with the session that they would replace; the second starts one
 * by its templateId. Both report a swap that can't be made as a status in the normal output, not
 * as an error.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { count, idText, positiveCount } from '../shared/terms';
import { commandKeySchema, workoutSessionViewSchema } from '../workoutSession/records';
import { CARDIO_TEMPLATE_IDS } from './limits';

// A cardio session can take the place of a planned strength session.

export const cardioTemplateIdSchema = z.enum(CARDIO_TEMPLATE_IDS);
export type CardioTemplateId = z.infer<typeof cardioTemplateIdSchema>;

export const cardioTriggerSchema = z.enum(['choice', 'fatigue', 'goal']);
export type CardioTrigger = z.infer<typeof cardioTriggerSchema>;

/**
 * Both ends count, and fractions such as 6.5 pass.
 */
const effort = z.number().min(0).max(10);

export const cardioSegmentSchema = z.strictObject({
  exerciseId: idText,
  nameHe: z.string().min(1),
  minutes: positiveCount,
  effortMin: effort,
  effortMax: effort,
  cueHe: z.string(),
});
export type CardioSegment = z.infer<typeof cardioSegmentSchema>;

/**
 * An option without segments is refused.
 */
export const cardioOptionSchema = z.strictObject({
  templateId: cardioTemplateIdSchema,
  titleHe: z.string().min(1),
  summaryHe: z.string(),
  totalMinutes: positiveCount,
  segments: z.array(cardioSegmentSchema).min(1),
});
export type CardioOption = z.infer<typeof cardioOptionSchema>;

/**
 * Shared by both outcomes, since what is true when the options are read may have changed by the
 * start. `as const` keeps the literal strings that z.enum needs for its type.
 */
const NOTHING_TO_REPLACE = ['held', 'no_planned_session', 'strength_started', 'strength_open'] as const;

/**
 * Each of the four refusals selects the second branch, which has no other field. With 'ok', the
 * options may still be an empty list.
 */
export const cardioOptionsOutcomeSchema = z.discriminatedUnion('status', [
  z.strictObject({
    status: z.literal('ok'),
    /** The session that cardio would replace. */
    planSessionIndex: count,
    options: z.array(cardioOptionSchema),
  }),
  z.strictObject({ status: z.enum(NOTHING_TO_REPLACE) }),
]);
export type CardioOptionsOutcome = z.infer<typeof cardioOptionsOutcomeSchema>;

/**
 * Adds 'not_offered' to the shared refusals; only 'started' carries a session.
 */
export const cardioSwapStartOutcomeSchema = z.discriminatedUnion('status', [
  z.strictObject({ status: z.literal('started'), session: workoutSessionViewSchema }),
  z.strictObject({ status: z.enum(['not_offered', ...NOTHING_TO_REPLACE]) }),
]);
export type CardioSwapStartOutcome = z.infer<typeof cardioSwapStartOutcomeSchema>;

export const traineeCardioContract = {
  cardioOptions: oc
    .input(z.strictObject({ trigger: cardioTriggerSchema }))
    .output(cardioOptionsOutcomeSchema),
  startCardio: oc
    .input(z.strictObject({ commandKey: commandKeySchema, templateId: cardioTemplateIdSchema }))
    .output(cardioSwapStartOutcomeSchema),
};
