/*
 * Lists the codes of the checks on a programme, and builds from them the outcome of confirming an
 * import. Screening codes come from the limits and programming codes are written out here; a
 * joined enum covers both. A separate enum names the failures of reading a source, which yields no
 * programme to check.
 */
import { z } from 'zod';
import { idText } from '../shared/terms';
import { SCREENING_VALIDATOR_CODES } from './limits';

export const screeningValidatorCodeSchema = z.enum(SCREENING_VALIDATOR_CODES);
export type ScreeningValidatorCode = z.infer<typeof screeningValidatorCodeSchema>;

/** Checks that only advise. */
export const programmingValidatorCodeSchema = z.enum([
  'frequency_spacing',
  'exercise_ordering',
  'duplicated_stress',
  'movement_balance',
  'weekly_workload_under',
  'session_duration',
  'progression_feasible',
  'session_muscle_over',
  'superset_pairing',
  'group_below_floor',
]);
export type ProgrammingValidatorCode = z.infer<typeof programmingValidatorCodeSchema>;

/**
 * Spreading both `options` means that a code added to either enum is accepted here without a
 * second edit.
 */
export const programImportValidatorCodeSchema = z.enum([
  ...screeningValidatorCodeSchema.options,
  ...programmingValidatorCodeSchema.options,
]);
export type ProgramImportValidatorCode = z.infer<typeof programImportValidatorCodeSchema>;

/**
 * The branches differ in what they may name: `advisories` takes programming codes alone, so a
 * screening code there fails the parse, while `failedChecks` takes both kinds.
 */
export const programImportConfirmResultSchema = z.discriminatedUnion('status', [
  z.strictObject({
    status: z.literal('activated'),
    planId: idText,
    advisories: z.array(programmingValidatorCodeSchema),
  }),
  z.strictObject({
    status: z.literal('rejected'),
    failedChecks: z.array(programImportValidatorCodeSchema),
  }),
]);
export type ProgramImportConfirmResult = z.infer<typeof programImportConfirmResultSchema>;

/** Why no programme could be read from a source. */
export const programImportExtractionFailureSchema = z.enum([
  'source_missing',
  'pdf_import_off',
  'nothing_extracted',
  'implausible_values',
]);
export type ProgramImportExtractionFailure = z.infer<typeof programImportExtractionFailureSchema>;
