/*
 * Types the editing of an active plan: two reads that list what could be swapped in or paired, and
 * a save that applies one edit. Exercises are named by their place, a session index and an
 * exercise index, so a place holds only as long as the order of the rows does. The reads explain
 * an empty answer with a reason. The save answers 'saved' or 'rejected' for the outcome of its
 * checks and uses typed errors for edits that it can't take on at all.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { supersetCounselSchema, supersetTypeSchema } from '../exercises/muscles';
import { count, idText, text } from '../shared/terms';
import { programImportValidatorCodeSchema, programmingValidatorCodeSchema } from './validatorCodes';

export const planEditScopeSchema = z.enum(['today_only', 'from_now_on']);
export type PlanEditScope = z.infer<typeof planEditScopeSchema>;

/** Counts the rows of warm-up and ramp-up sets too. */
const exercisePlace = { sessionIndex: count, exerciseIndex: count };

/**
 * Every edit names one session; a pair has a single sessionIndex, so both partners are in the same
 * one. As an example of `order`, [2, 0, 1] puts the exercise that stood at 2 first. The schema
 * asks for at least one entry but doesn't check that each exercise appears once.
 */
export const planEditSchema = z.discriminatedUnion('kind', [
  z.strictObject({ kind: z.literal('swap_exercise'), ...exercisePlace, exerciseKey: text }),
  z.strictObject({ kind: z.literal('remove_exercise'), ...exercisePlace }),
  z.strictObject({ kind: z.literal('add_exercise'), sessionIndex: count, exerciseKey: text }),
  /** `order` names the exercises by where they stood. */
  z.strictObject({
    kind: z.literal('reorder_exercises'),
    sessionIndex: count,
    order: z.array(count).min(1),
  }),
  z.strictObject({ kind: z.literal('pair_exercises'), ...exercisePlace, partnerExerciseIndex: count }),
  z.strictObject({ kind: z.literal('unpair_exercises'), ...exercisePlace }),
]);
/**
 * The type before parsing, as a caller writes it.
 */
export type PlanEdit = z.input<typeof planEditSchema>;

export const traineePlanEditInputSchema = z.strictObject({
  edit: planEditSchema,
  scope: planEditScopeSchema,
});
export type TraineePlanEditInput = z.input<typeof traineePlanEditInputSchema>;

/**
 * Advisories come with a plan that was saved, so they don't block it. A rejected edit has
 * failedChecks instead, from a different set of codes, and no planId.
 */
export const planEditResultSchema = z.discriminatedUnion('status', [
  z.strictObject({
    status: z.literal('saved'),
    planId: idText,
    advisories: z.array(programmingValidatorCodeSchema),
  }),
  z.strictObject({
    status: z.literal('rejected'),
    failedChecks: z.array(programImportValidatorCodeSchema),
  }),
]);
export type PlanEditResult = z.infer<typeof planEditResultSchema>;

export const planSwapEmptyReasonSchema = z.enum([
  'no_active_plan',
  'row_not_found',
  'row_states_no_prescription',
  'no_palette',
  'no_other_movement_in_group',
]);
export type PlanSwapEmptyReason = z.infer<typeof planSwapEmptyReasonSchema>;

export const planSwapAlternativeSchema = z.strictObject({
  exerciseKey: text,
  nameHe: text,
  nameEn: text,
  equipment: z.array(text),
});
export type PlanSwapAlternative = z.infer<typeof planSwapAlternativeSchema>;

/**
 * The list can't be empty under 'available': having nothing to offer must be sent as 'none' with a
 * reason.
 */
export const planSwapAlternativesSchema = z.discriminatedUnion('kind', [
  z.strictObject({ kind: z.literal('available'), alternatives: z.array(planSwapAlternativeSchema).min(1) }),
  z.strictObject({ kind: z.literal('none'), reason: planSwapEmptyReasonSchema }),
]);
export type PlanSwapAlternatives = z.infer<typeof planSwapAlternativesSchema>;

export const planPairingEmptyReasonSchema = z.enum([
  'no_active_plan',
  'row_not_found',
  'row_not_pairable',
  'no_partner_in_day',
  'movement_unresolved',
]);
export type PlanPairingEmptyReason = z.infer<typeof planPairingEmptyReasonSchema>;

/**
 * The exerciseIndex is the partner's, and fits partnerExerciseIndex in a 'pair_exercises' edit.
 */
export const planPairingPartnerSchema = z.strictObject({
  exerciseIndex: count,
  pairing: supersetTypeSchema,
  counsel: z.array(supersetCounselSchema),
});
export type PlanPairingPartner = z.infer<typeof planPairingPartnerSchema>;

/**
 * Follows the same rule as the alternatives: at least one partner, or a reason.
 */
export const planPairingsSchema = z.discriminatedUnion('kind', [
  z.strictObject({ kind: z.literal('available'), partners: z.array(planPairingPartnerSchema).min(1) }),
  z.strictObject({ kind: z.literal('none'), reason: planPairingEmptyReasonSchema }),
]);
export type PlanPairings = z.infer<typeof planPairingsSchema>;

export const planPairingsInputSchema = z.strictObject(exercisePlace);
export type PlanPairingsInput = z.infer<typeof planPairingsInputSchema>;

/**
 * A missing active plan is a reason in the answer of both reads but the error NO_ACTIVE_PLAN on
 * save, so callers handle it in two ways. Only PLAN_EDIT_TARGET_INVALID carries data, which says
 * what part of the edit was wrong.
 */
export const traineePlanEditContract = {
  alternatives: oc.input(z.strictObject(exercisePlace)).output(planSwapAlternativesSchema),
  pairings: oc.input(planPairingsInputSchema).output(planPairingsSchema),
  save: oc
    .errors({
      NO_ACTIVE_PLAN: { status: 409 },
      PLAN_EDIT_TARGET_INVALID: {
        status: 422,
        data: z.strictObject({
          field: z.enum(['session', 'exercise', 'movement', 'context']),
          reason: z.string().min(1),
        }),
      },
      REBUILD_BLOCKED_BY_SESSION: { status: 409 },
      PLAN_ALREADY_ACTIVE: { status: 409 },
      PLAN_EDIT_SCOPE_UNSUPPORTED: { status: 422 },
    })
    .input(traineePlanEditInputSchema)
    .output(planEditResultSchema),
};
