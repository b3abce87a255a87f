import { z } from 'zod';
import { exerciseMediaAssetSchema } from '../exercises/media';
import { muscleGroupSchema, programImportPickCounselSchema, supersetTypeSchema } from '../exercises/muscles';
import { count, idText, positiveCount, text, textUpTo, withinLength } from '../shared/terms';
import {
  PROGRAM_AUTHORITIES,
  PROGRAM_IMPORT_MAX_CHARS,
  PROGRAM_IMPORT_MAX_FILE_BYTES,
  PROGRAM_IMPORT_MAX_INTERVAL_SECONDS,
  PROGRAM_IMPORT_MAX_LABEL_CHARS,
  PROGRAM_IMPORT_MAX_REPS,
  PROGRAM_IMPORT_MAX_SESSION_LINES,
  PROGRAM_IMPORT_MAX_SESSIONS,
  PROGRAM_IMPORT_MAX_SETS,
  PROGRAM_IMPORT_MIME_TYPES,
  PROGRAM_IMPORT_PHOTO_MIME_TYPES,
  PROGRAM_IMPORT_RETIRED_PDF_MIME_TYPE,
} from './limits';

// A trainee brings a programme along, as a photo, a text or built by hand. It is read into a draft of sessions and
// their lines; each line finds its exercise in the catalogue, or waits for one, or is dropped.

export const programImportSourceKindSchema = z.enum(['text', 'pdf', 'photo', 'manual']);
export type ProgramImportSourceKind = z.infer<typeof programImportSourceKindSchema>;

/** Who wrote the programme. */
export const programAuthoritySchema = z.enum(PROGRAM_AUTHORITIES);
export type ProgramAuthority = z.infer<typeof programAuthoritySchema>;

export const programImportUnresolvedReasonSchema = z.enum([
  'no_candidate',
  'candidate_out_of_range',
  'candidate_withdrawn',
]);
export type ProgramImportUnresolvedReason = z.infer<typeof programImportUnresolvedReasonSchema>;

/** A name or title as it was read or typed. */
export const rawLabelSchema = z.string().refine(withinLength(PROGRAM_IMPORT_MAX_LABEL_CHARS));

const upTo = (max: number) => z.int().min(0).max(max).nullable();

/** The numbers of a line as its source or the trainee gave them; null where none was given. */
export const importLineNumbers = {
  sets: upTo(PROGRAM_IMPORT_MAX_SETS),
  repMin: upTo(PROGRAM_IMPORT_MAX_REPS),
  repMax: upTo(PROGRAM_IMPORT_MAX_REPS),
  holdSeconds: upTo(PROGRAM_IMPORT_MAX_INTERVAL_SECONDS),
  restSeconds: upTo(PROGRAM_IMPORT_MAX_INTERVAL_SECONDS),
};

export const dropSetFields = {
  drops: z.literal([1, 2, 3]),
  /** A share, not a percentage: 0.2 takes a fifth off the top set's load with each drop. */
  dropPercentOfTop: z.number().min(0.1).max(0.35),
};

export const programImportLineTechniqueSchema = z.discriminatedUnion('kind', [
  /** Together with the next line of the session. */
  z.strictObject({ kind: z.literal('superset'), pairing: supersetTypeSchema }),
  z.strictObject({ kind: z.literal('drop_set'), ...dropSetFields }),
]);
export type ProgramImportLineTechnique = z.infer<typeof programImportLineTechniqueSchema>;

const proposedReps = z.int().min(1).max(PROGRAM_IMPORT_MAX_REPS);
const proposedInterval = z.int().min(1).max(PROGRAM_IMPORT_MAX_INTERVAL_SECONDS);

const proposedNumbersSchema = z.strictObject({
  sets: z.int().min(1).max(PROGRAM_IMPORT_MAX_SETS),
  repMin: proposedReps.nullable(),
  repMax: proposedReps.nullable(),
  holdSeconds: proposedInterval.nullable(),
  restSeconds: proposedInterval,
  /** The proposal keeps the line's own numbers. */
  stated: z.boolean(),
});

export const programImportLineSchema = z.discriminatedUnion('kind', [
  z.strictObject({
    kind: z.literal('paired'),
    rawName: rawLabelSchema,
    exerciseKey: idText,
    decidedBy: z.enum(['extraction', 'user']),
    technique: programImportLineTechniqueSchema.optional(),
    allowedTechniques: z.array(z.enum(['superset', 'drop_set'])),
    ...importLineNumbers,
    proposedNumbers: proposedNumbersSchema.nullable(),
    estimatedMinutes: count.nullable(),
  }),
  z.strictObject({
    kind: z.literal('unresolved'),
    rawName: rawLabelSchema,
    reason: programImportUnresolvedReasonSchema,
    ...importLineNumbers,
  }),
  z.strictObject({ kind: z.literal('dropped'), rawName: rawLabelSchema }),
]);
export type ProgramImportLine = z.infer<typeof programImportLineSchema>;

export const programImportSessionSchema = z.strictObject({
  rawTitle: rawLabelSchema,
  /** Shown in place of `rawTitle`. */
  proposedTitle: rawLabelSchema.nullable(),
  estimatedMinutes: count.nullable(),
  lines: z.array(programImportLineSchema).max(PROGRAM_IMPORT_MAX_SESSION_LINES),
});
export type ProgramImportSession = z.infer<typeof programImportSessionSchema>;

export const programImportDraftSchema = z.strictObject({
  sourceKind: programImportSourceKindSchema,
  authority: programAuthoritySchema,
  sessions: z.array(programImportSessionSchema).max(PROGRAM_IMPORT_MAX_SESSIONS),
});
export type ProgramImportDraft = z.infer<typeof programImportDraftSchema>;

/** An exercise of the catalogue that a line can be paired with. */
export const programImportCandidateSchema = z.strictObject({
  /** Fixes name the candidate by it. */
  index: count,
  nameHe: z.string().min(1),
  nameEn: z.string().min(1),
  muscles: z.array(muscleGroupSchema),
  secondaryMuscles: z.array(muscleGroupSchema),
  implement: z.string().min(1).nullable(),
  /** Key of a picture that the app carries with it. */
  card: text.nullish(),
  cardImage: exerciseMediaAssetSchema.nullish(),
  counsel: programImportPickCounselSchema.nullable(),
});
export type ProgramImportCandidate = z.infer<typeof programImportCandidateSchema>;

const evidence = {
  evidence: z.enum(['practice', 'preprint', 'contested', 'meta_analysis']),
  source: z.string().min(1),
};
const evidenceFigureSchema = z.strictObject({ value: z.number(), ...evidence });

/** Weekly working sets that a muscle group does well with. */
export const volumeBandSchema = z.strictObject({
  low: z.number(),
  high: z.number(),
  ...evidence,
  minimum: evidenceFigureSchema,
  ceiling: evidenceFigureSchema,
  /** The most sets of one muscle group in one session. */
  perSession: evidenceFigureSchema,
});
export type VolumeBand = z.infer<typeof volumeBandSchema>;

export const programImportViewSchema = z.strictObject({
  importId: idText,
  draft: programImportDraftSchema,
  candidates: z.array(programImportCandidateSchema),
  band: volumeBandSchema.nullable(),
  // A draft above either of these can't be confirmed.
  weeklySetsPerMuscleCeiling: positiveCount,
  sessionWorkingSetsMax: positiveCount,
});
export type ProgramImportView = z.infer<typeof programImportViewSchema>;

/** An exercise of the active programme that a draft made from it leaves behind. */
export const programImportWithdrawnSchema = z.strictObject({ name: z.string().min(1), dayIndex: count });
export type ProgramImportWithdrawn = z.infer<typeof programImportWithdrawnSchema>;

const startFieldsSchema = z.object({
  sourceKind: programImportSourceKindSchema,
  authority: programAuthoritySchema,
  text: textUpTo(PROGRAM_IMPORT_MAX_CHARS).optional(),
  file: z
    .file()
    .max(PROGRAM_IMPORT_MAX_FILE_BYTES)
    .mime([...PROGRAM_IMPORT_MIME_TYPES])
    .optional(),
  /** A draft built by hand can start as a copy of the active programme. */
  fromActivePlan: z.boolean().optional(),
});

export const traineeProgramImportStartInputSchema = startFieldsSchema.refine(
  carriesItsDeclaredSource,
  'sourceKind must match exactly one of text or file, and the file must match its kind',
);
export type TraineeProgramImportStartInput = z.input<typeof traineeProgramImportStartInputSchema>;

function carriesItsDeclaredSource({
  sourceKind,
  text,
  file,
  fromActivePlan,
}: z.infer<typeof startFieldsSchema>): boolean {
  if (sourceKind === 'manual') return text === undefined && file === undefined;
  if (fromActivePlan) return false;
  if (sourceKind === 'text') return text !== undefined && file === undefined;
  if (text !== undefined || !file) return false;
  return sourceKind === 'pdf'
    ? file.type === PROGRAM_IMPORT_RETIRED_PDF_MIME_TYPE
    : PROGRAM_IMPORT_PHOTO_MIME_TYPES.some((type) => type === file.type);
}
