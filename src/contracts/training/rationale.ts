/*
 * Zod schemas that check how a programme is explained: what settled the template, which numeric
 * targets apply, and what shaped the programme and its exercises. The enums at the top feed the
 * constraint schema, which serves twice, for the programme as a whole and inside each exercise's
 * rationale, and the last schema gathers everything. The objects are strict, so a key that isn't
 * named here fails the parse.
 */
import { z } from 'zod';
import { count } from '../shared/terms';
import { PROGRAM_BODY_REGIONS } from './limits';

export const programBodyRegionSchema = z.enum(PROGRAM_BODY_REGIONS);
export type ProgramBodyRegion = z.infer<typeof programBodyRegionSchema>;

/** Why an exercise was turned down for a slot. The first three are for the trainee's safety. */
export const programRejectionReasonSchema = z.enum([
  'protected_region',
  'contraindicated_pattern',
  'soften_compounds',
  'equipment_missing',
  'experience_too_advanced',
  'duplicate_pattern',
  'volume_budget_exceeded',
  'catalogue_metadata_missing',
]);
export type ProgramRejectionReason = z.infer<typeof programRejectionReasonSchema>;

/**
 * Matches and mismatches share one list, so a reason being present doesn't by itself mean that the
 * template fits.
 */
export const programTemplateReasonSchema = z.enum([
  'availability_match',
  'availability_mismatch',
  'experience_match',
  'experience_mismatch',
  'goal_match',
  'goal_mismatch',
  'equipment_insufficient',
  'duration_fit',
  'duration_exceeded',
  'sole_candidate',
  'preference_match',
]);
export type ProgramTemplateReason = z.infer<typeof programTemplateReasonSchema>;

export const programTargetMetricSchema = z.enum([
  'sessions_per_week',
  'session_minutes',
  'weekly_sets',
  'warmup_minutes',
]);
export type ProgramTargetMetric = z.infer<typeof programTargetMetricSchema>;

/**
 * A body region must bring its `token`; a contraindication must not, since both branches are
 * strict.
 */
export const programRejectionEvidenceSchema = z.discriminatedUnion('kind', [
  z.strictObject({ kind: z.literal('body_region'), token: programBodyRegionSchema }),
  z.strictObject({ kind: z.literal('contraindication') }),
]);
export type ProgramRejectionEvidence = z.infer<typeof programRejectionEvidenceSchema>;

/**
 * `evidence` has to be sent even when there is none, as null. Its kind isn't tied to `reason`, so
 * readers must cope with every pairing.
 */
export const programSlotConstraintSchema = z.strictObject({
  reason: programRejectionReasonSchema,
  evidence: programRejectionEvidenceSchema.nullable(),
});
export type ProgramSlotConstraint = z.infer<typeof programSlotConstraintSchema>;

export const programExerciseRationaleSchema = z.strictObject({
  consideredCount: count.nullable(),
  shapedBy: z.array(programSlotConstraintSchema),
});
export type ProgramExerciseRationale = z.infer<typeof programExerciseRationaleSchema>;

/**
 * The unit of `value` follows from `metric`. No range is set, so zero and fractions pass.
 */
export const programTargetSchema = z.strictObject({
  metric: programTargetMetricSchema,
  value: z.number(),
});
export type ProgramTarget = z.infer<typeof programTargetSchema>;

/** How the coach shaped a programme. `sessions` stand in the programme's order. */
export const programRationaleSchema = z.strictObject({
  template: z.strictObject({ reason: programTemplateReasonSchema }).nullable(),
  targets: z.array(programTargetSchema),
  constraints: z.array(programSlotConstraintSchema),
  sessions: z.array(z.strictObject({ exercises: z.array(programExerciseRationaleSchema) })),
});
export type ProgramRationale = z.infer<typeof programRationaleSchema>;
