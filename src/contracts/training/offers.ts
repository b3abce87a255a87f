import { z } from 'zod';
import { count, idText, positiveAmount, positiveCount } from '../shared/terms';

// What the service offers between workouts.

export const loadOfferSchema = z.strictObject({
  exerciseKey: idText,
  exerciseName: z.string().min(1),
  reason: z.string().min(1),
  currentLoadKg: positiveAmount.nullable(),
  proposedLoadKg: positiveAmount.nullable(),
  actionable: z.boolean(),
});
export type LoadOffer = z.infer<typeof loadOfferSchema>;

export const coachSignalKindSchema = z.enum([
  'return_from_break',
  'resume_after_break',
  'refit_frequency',
  'advance_split',
  'block_rotation_due',
  'add_training_day',
  'review_due',
  'experience_promoted',
]);
export type CoachSignalKind = z.infer<typeof coachSignalKindSchema>;

export const coachSignalSchema = z.strictObject({
  kind: coachSignalKindSchema,
  mode: z.enum(['confirmation_required', 'recommendation']),
  /** Tells signals of one kind apart. */
  reasonCode: idText,
  /** Accepting it is for the service to know. */
  actionable: z.boolean(),
  /** Figures for the wording: "refit_frequency" has `actual` and `planned`. */
  params: z.record(z.string(), z.number()),
});
export type CoachSignal = z.infer<typeof coachSignalSchema>;

/** Lighter training after a break. */
export const easedReturnSchema = z.strictObject({ until: z.string().min(1) });
export type EasedReturn = z.infer<typeof easedReturnSchema>;

export const workoutOffersSchema = z.strictObject({
  loads: z.array(loadOfferSchema),
  signals: z.array(coachSignalSchema),
  easedReturn: easedReturnSchema.nullable(),
});
export type WorkoutOffers = z.infer<typeof workoutOffersSchema>;

export const loadOfferAcceptedSchema = z.strictObject({ status: z.enum(['accepted', 'not_offered']) });
export type LoadOfferAccepted = z.infer<typeof loadOfferAcceptedSchema>;

export const signalAcceptedSchema = z.discriminatedUnion('status', [
  z.strictObject({ status: z.literal('accepted'), planId: idText }),
  z.strictObject({ status: z.literal('not_offered') }),
  z.strictObject({ status: z.literal('refused'), reason: z.string().min(1) }),
]);
export type SignalAccepted = z.infer<typeof signalAcceptedSchema>;

/** A shorter or lighter version of a session. Once armed, the session's next start runs it. */
export const shortSessionOutcomeSchema = z.discriminatedUnion('status', [
  z.strictObject({ status: z.literal('armed'), minutes: count }),
  z.strictObject({
    status: z.literal('unavailable'),
    reason: z.enum(['no_active_plan', 'no_schedule', 'unmet_constraint', 'no_viable_shape', 'session_live']),
    minimumMinutes: positiveCount.nullable(),
  }),
]);
export type ShortSessionOutcome = z.infer<typeof shortSessionOutcomeSchema>;
