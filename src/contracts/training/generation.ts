import { z } from 'zod';
import { traineeT01AnswersSchema } from '../intake/kyc';
import { count, idText, positiveAmount, positiveCount, text } from '../shared/terms';
import { PROGRAM_SPLITS } from './limits';
import { workoutProgramSchema } from './records';

export const programRefusalReasonSchema = z.enum([
  'validation_failed',
  'regeneration_exhausted',
  'no_eligible_template',
  'sessions_per_week_unsupported',
  'invalid_request',
  'catalogue_unavailable',
]);
export type ProgramRefusalReason = z.infer<typeof programRefusalReasonSchema>;

/** Names a request for a programme. Sent back, it accepts what was proposed for that request. */
export const requestFingerprintSchema = z.string().regex(/^[0-9a-f]{32}$/);

const sessionTimeFields = {
  requestFingerprint: requestFingerprintSchema,
  /** What the trainee asked for. */
  requestedMinutes: positiveAmount,
  /** What the chosen training demand takes. */
  demandBudgetMinutes: positiveAmount,
  /** What the service proposes. */
  sessionMinutes: positiveAmount,
};

export const programGenerationOutcomeSchema = z.discriminatedUnion('status', [
  z.strictObject({ status: z.literal('active') }),
  /** The sessions would take another time than was asked for; the trainee has the say. */
  z.strictObject({ status: z.literal('proposed'), sourcePlanId: idText.nullable(), ...sessionTimeFields }),
  z.strictObject({
    status: z.literal('refused'),
    reason: programRefusalReasonSchema,
    /** Validator codes, and maybe others that this app doesn't know. */
    failedChecks: z.array(text),
  }),
]);
export type ProgramGenerationOutcome = z.infer<typeof programGenerationOutcomeSchema>;

/** Exercises of the programme that the trainee's injuries speak against. */
const injuryConflictSchema = z.strictObject({
  regions: z.array(z.string()),
  avoidances: z.array(z.string()),
  exerciseNames: z.array(z.string()).min(1),
  predatesInjuryDetails: z.boolean(),
});

/** Whether the active programme still fits the trainee's answers. */
export const programRebuildOfferSchema = z.discriminatedUnion('status', [
  z.strictObject({ status: z.literal('no_plan') }),
  z.strictObject({
    status: z.literal('current'),
    planId: idText,
    injuryConflict: injuryConflictSchema.optional(),
  }),
  z.strictObject({
    status: z.literal('outdated'),
    planId: idText,
    rebuild: z.enum(['available', 'blocked_by_live_session']),
    injuryDetailsUnapplied: z.literal(true).optional(),
    injuryConflict: injuryConflictSchema.optional(),
  }),
]);
export type ProgramRebuildOffer = z.infer<typeof programRebuildOfferSchema>;

/** How the muscles are shared out among the week's sessions. */
export const programSplitSchema = z.enum(PROGRAM_SPLITS);
export type ProgramSplit = z.infer<typeof programSplitSchema>;

export const programPresetFitSchema = z.enum([
  'fits',
  'availability_mismatch',
  'experience_mismatch',
  'equipment_insufficient',
  'duration_exceeded',
  'unavailable',
]);
export type ProgramPresetFit = z.infer<typeof programPresetFitSchema>;

/** How hard the trainee wants to train. */
export const trainingDemandSchema = z.int().min(-2).max(2);

/** Repetitions left in reserve at the end of a set. */
const reserveSchema = z.strictObject({ min: count, max: count });

export const programPreviewReadoutSchema = z.strictObject({
  mostRir: reserveSchema.nullable(),
  heavyRir: reserveSchema.nullable(),
  primarySets: positiveCount.nullable(),
  sessionMinutes: positiveCount.nullable(),
  supersetsPerSession: count,
});
export type ProgramPreviewReadout = z.infer<typeof programPreviewReadoutSchema>;

export const sessionsPerWeekSchema = z.int().min(1).max(7);

export const programPreviewInputSchema = z.strictObject({
  splitPreference: programSplitSchema.optional(),
  sessionsPerWeek: sessionsPerWeekSchema.optional(),
  trainingDemand: trainingDemandSchema.optional(),
  /** In place of the stored ones. */
  trainingAnswers: traineeT01AnswersSchema.optional(),
});
export type ProgramPreviewInput = z.input<typeof programPreviewInputSchema>;

export const programPreviewSchema = z.strictObject({
  sessionsPerWeek: sessionsPerWeekSchema,
  currentSplit: programSplitSchema.nullable(),
  storedDemand: trainingDemandSchema,
  presets: z.array(z.strictObject({ split: programSplitSchema, fit: programPresetFitSchema })),
  /** Null when the request gives no programme. */
  week: z
    .strictObject({
      ...sessionTimeFields,
      split: programSplitSchema,
      demand: trainingDemandSchema,
      program: workoutProgramSchema,
      readout: programPreviewReadoutSchema,
      /** The same split at a demand of 0. */
      baseReadout: programPreviewReadoutSchema,
    })
    .nullable(),
});
export type ProgramPreview = z.infer<typeof programPreviewSchema>;
