/*
 * Describes the exercises a trainee can pick from, building on the candidate of a programme
 * import. The answer is either a list with something in it or a stated reason for having none.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { count, positiveCount, text, uuid } from '../shared/terms';
import { programImportCandidateSchema } from '../training/programImportRecords';
import { exerciseMediaAssetSchema } from './media';

/**
 * A default steps in for a missing key only; an explicit null stays null. `exerciseId` and
 * `instructions` have none and must be sent, though `instructions` may be empty.
 */
export const exercisePickCandidateSchema = programImportCandidateSchema.extend({
  card: text.nullable().default(null),
  cardImage: exerciseMediaAssetSchema.nullable().default(null),
  exerciseId: uuid,
  instructions: z.array(text),
  warmupGroup: text.nullable().default(null),
  /** How often it is prescribed. */
  prescribedCount: count.default(0),
  priority: z.int().default(0),
  holdSeconds: positiveCount.nullable().default(null),
});
/**
 * The type after parsing, so the defaulted fields are always present in it.
 */
export type ExercisePickCandidate = z.infer<typeof exercisePickCandidateSchema>;

export const exercisePickCandidatesSchema = z.discriminatedUnion('kind', [
  z.strictObject({ kind: z.literal('available'), candidates: z.array(exercisePickCandidateSchema).min(1) }),
  z.strictObject({ kind: z.literal('none'), reason: z.literal('no_palette') }),
]);
export type ExercisePickCandidates = z.infer<typeof exercisePickCandidatesSchema>;

export const traineeExercisePaletteContract = {
  list: oc.input(z.strictObject({})).output(exercisePickCandidatesSchema),
};
