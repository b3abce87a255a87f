/*
 * Defines the trainee's day as one strict Zod object, from which the TypeScript types are
 * inferred, and the oRPC call that returns it. The action to show and the trace of how it was
 * chosen are separate parts, built on separate lists of kinds. Each part is checked on its own, so
 * agreement between them is up to whoever builds the projection.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { availabilitySchema, localDateSchema } from '../shared/common';
import { count, idText, text } from '../shared/terms';

/**
 * Leaves out 'unknown', which only a selection may have. A kind added here reaches the trace's
 * candidates and selectedKind by itself, but nextActionSchema needs its own branch for it.
 */
const candidateKindSchema = z.enum([
  'report_meal',
  'log_weight',
  'do_workout',
  'rest_day',
  'review_plan',
  'safety_action',
  'day_complete',
]);

/**
 * `kind` picks the branch, and each branch refuses keys of the others: a 'rest_day' with a reason
 * fails, while 'safety_action' must have one. A nullable field still has to be sent, as null; only
 * resumeSession may be left out.
 */
const nextActionSchema = z.discriminatedUnion('kind', [
  z.strictObject({
    kind: z.literal('report_meal'),
    mealsLoggedToday: count,
    targetsKnown: z.boolean(),
    /** Below zero once more than the target was eaten. */
    remainingKcal: z.number().nullable(),
  }),
  z.strictObject({
    kind: z.literal('log_weight'),
    daysSinceLastWeighIn: count.nullable(),
    loggedOnLocalDate: z.boolean(),
  }),
  z.strictObject({
    kind: z.literal('do_workout'),
    /** The workout that is still open. */
    resumeSession: z
      .strictObject({
        sessionId: idText,
        sessionIndex: count.nullable(),
        title: z.string().nullable(),
      })
      .optional(),
    setsCompletedToday: count,
    hasActiveProgram: z.boolean(),
  }),
  z.strictObject({ kind: z.literal('rest_day') }),
  z.strictObject({
    kind: z.literal('review_plan'),
    reason: z.enum(['nutrition_not_configured', 'training_not_configured']),
  }),
  z.strictObject({ kind: z.literal('safety_action'), reason: text }),
  z.strictObject({ kind: z.literal('day_complete') }),
  z.strictObject({ kind: z.literal('unknown'), reason: text }),
]);
/**
 * Narrowing on `kind` gives access to the fields of that branch.
 */
export type NextAction = z.infer<typeof nextActionSchema>;

/** Where the trainee's day stands and what to do next. */
export const todayProjectionSchema = z.strictObject({
  localDate: localDateSchema,
  dayState: z.enum(['not_started', 'in_progress', 'day_complete', 'rest_day', 'unknown']),
  nextAction: nextActionSchema,
  happened: z.strictObject({
    mealsLoggedToday: count,
    setsCompletedToday: count,
    weightLoggedToday: z.boolean(),
  }),
  unknowns: z.array(
    z.strictObject({
      domain: z.enum(['nutrition', 'training', 'progress', 'reminders', 'plan', 'safety']),
      reason: text,
    }),
  ),
  pendingDecisions: z.array(
    z.strictObject({
      kind: z.enum(['nutrition_targets_missing', 'training_plan_missing', 'consent_incomplete']),
      detail: text,
    }),
  ),
  /** What the projection was made from. */
  sources: z.array(
    z.strictObject({
      source: z.enum(['bootstrap', 'nutrition', 'training', 'progress', 'reminders', 'safety']),
      availability: availabilitySchema,
      revisionKey: z.string(),
    }),
  ),
  /** How the action was chosen. */
  trace: z.strictObject({
    policyVersion: text,
    candidates: z.array(
      z.strictObject({
        kind: candidateKindSchema,
        priorityClass: z.enum(['safety', 'active_work', 'core_engagement', 'optional', 'terminal']),
        eligible: z.boolean(),
        filterReason: z.string().nullable(),
      }),
    ),
    selectedKind: z.enum([...candidateKindSchema.options, 'unknown']),
    selectionChanged: z.boolean().nullable(),
  }),
});
export type TodayProjection = z.infer<typeof todayProjectionSchema>;

/**
 * The date may be left out but the input object may not: `{}` passes, undefined doesn't.
 */
export const traineeTodayContract = {
  current: oc.input(z.strictObject({ localDate: localDateSchema.optional() })).output(todayProjectionSchema),
};
