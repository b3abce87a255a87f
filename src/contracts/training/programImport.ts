/*
 * Types the life of an imported programme, from its source to an active plan. Starting gives a
 * view of the import; fixes then change its draft one at a time, with pairing options and remarks
 * to guide them, until it is confirmed or discarded. Calls after the start name the import by its
 * id, which only `get` may leave out. Sessions, lines and candidates are addressed by index.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { supersetCounselSchema, supersetTypeSchema } from '../exercises/muscles';
import { count, idText, positiveCount, textUpTo, uuid } from '../shared/terms';
import { PROGRAM_IMPORT_MAX_LABEL_CHARS } from './limits';
import {
  dropSetFields,
  importLineNumbers,
  programImportDraftSchema,
  programImportViewSchema,
  programImportWithdrawnSchema,
  traineeProgramImportStartInputSchema,
} from './programImportRecords';
import {
  programImportConfirmResultSchema,
  programImportExtractionFailureSchema,
  programmingValidatorCodeSchema,
  screeningValidatorCodeSchema,
} from './validatorCodes';

/**
 * Spread into the fixes that concern a whole session, so that they all name it alike.
 */
const sessionPlace = { sessionIndex: count };
/** Counts dropped lines too. */
const linePlace = { sessionIndex: count, lineIndex: count };
/**
 * One limit of 200 characters for a new title and a changed one.
 */
const title = textUpTo(PROGRAM_IMPORT_MAX_LABEL_CHARS);

/** One change of a draft. */
export const programImportFixSchema = z.discriminatedUnion('kind', [
  z.strictObject({ kind: z.literal('pair'), ...linePlace, candidateIndex: count }),
  z.strictObject({ kind: z.literal('drop'), ...linePlace }),
  /** Without `atIndex`, or beyond the last session, the new one comes last. */
  z.strictObject({ kind: z.literal('addSession'), rawTitle: title, atIndex: count.optional() }),
  z.strictObject({ kind: z.literal('removeSession'), ...sessionPlace }),
  z.strictObject({ kind: z.literal('renameSession'), ...sessionPlace, rawTitle: title }),
  z.strictObject({ kind: z.literal('addLine'), ...sessionPlace, candidateIndex: count }),
  z.strictObject({ kind: z.literal('setNumbers'), ...linePlace, ...importLineNumbers }),
  /** A superset that the line before formed with it ends. */
  z.strictObject({ kind: z.literal('removeLine'), ...linePlace }),
  z.strictObject({ kind: z.literal('pairLines'), ...linePlace, partnerLineIndex: count }),
  z.strictObject({ kind: z.literal('setDropSet'), ...linePlace, ...dropSetFields }),
]);
/**
 * What a caller writes, before parsing.
 */
export type ProgramImportFix = z.input<typeof programImportFixSchema>;

/**
 * The id stays outside the fix, so a fix can be built without knowing its import. One call carries
 * one fix.
 */
export const traineeProgramImportFixInputSchema = z.strictObject({
  importId: uuid,
  fix: programImportFixSchema,
});
export type TraineeProgramImportFixInput = z.input<typeof traineeProgramImportFixInputSchema>;

/** Comes with a refusal because something is full: the limit that was reached. */
export const programImportLimitDataSchema = z.strictObject({ limit: positiveCount });
export type ProgramImportLimitData = z.infer<typeof programImportLimitDataSchema>;

/**
 * Has no index of its own: the options below extend it with a lineIndex or a candidateIndex,
 * depending on where the partner comes from.
 */
export const programImportPairingSchema = z.strictObject({
  pairing: supersetTypeSchema,
  counsel: z.array(supersetCounselSchema),
});
export type ProgramImportPairing = z.infer<typeof programImportPairingSchema>;

/** The exercises that a line could form a superset with. */
export const programImportPairingOptionsSchema = z.strictObject({
  fromDay: z.array(programImportPairingSchema.extend({ lineIndex: count })),
  fromCatalogue: z.array(programImportPairingSchema.extend({ candidateIndex: count })),
});
/**
 * A lineIndex from fromDay fits the partnerLineIndex of a 'pairLines' fix. Either list may be
 * empty, as no reason is sent for that.
 */
export type ProgramImportPairingOptions = z.infer<typeof programImportPairingOptionsSchema>;

/**
 * Takes a line's place together with the import's id, flat and not nested as in a fix.
 */
export const traineeProgramImportPairingInputSchema = z.strictObject({ importId: uuid, ...linePlace });
export type TraineeProgramImportPairingInput = z.infer<typeof traineeProgramImportPairingInputSchema>;

export const programImportRemarksSchema = z.discriminatedUnion('status', [
  z.strictObject({
    status: z.literal('ready'),
    remarks: z.array(programmingValidatorCodeSchema),
    /** A confirm would fail on these. */
    blocking: z.array(screeningValidatorCodeSchema),
  }),
  /** Nothing was checked: these lines still lack an exercise. */
  z.strictObject({ status: z.literal('not_ready'), unresolved: z.array(z.string()) }),
]);
/**
 * An empty `blocking` is only meaningful under 'ready'; check the status first, because
 * 'not_ready' has neither list.
 */
export type ProgramImportRemarks = z.infer<typeof programImportRemarksSchema>;

/**
 * These four are shared so that a code has the same status in each call that can raise it. They
 * are passed by shorthand, which makes the constant's name the error code itself: renaming one
 * changes what clients receive.
 */
const IMPORT_CONTEXT_INCOMPLETE = { status: 422 };
const IMPORT_NOT_FOUND = { status: 404 };
const IMPORT_NOT_OPEN = { status: 409 };
const IMPORT_LINE_NOT_EDITABLE = { status: 422 };

/**
 * `get` uses its partial form, where `{}` passes but unknown keys are still refused.
 */
const ofImportSchema = z.strictObject({ importId: uuid });

/**
 * Fixing returns the draft alone, while `start` and `get` return the whole view, so a client has
 * to merge the new draft into the view that it holds. `get` may answer null, which callers must
 * handle besides IMPORT_NOT_FOUND. Lines without an exercise are a plain 'not_ready' in `remarks`
 * but the error IMPORT_UNRESOLVED, with their raw names, on `confirm`. In IMPORT_FIX_OUT_OF_RANGE,
 * `field` tells which kind of index was wrong and `value` has no lower bound; `count` is both the
 * key and the schema, by shorthand.
 */
export const traineeProgramImportContract = {
  start: oc
    .errors({
      IMPORT_CONTEXT_INCOMPLETE,
      EXTRACTION_FAILED: {
        status: 422,
        data: z.strictObject({ reason: programImportExtractionFailureSchema }),
      },
    })
    .input(traineeProgramImportStartInputSchema)
    .output(
      z.strictObject({ import: programImportViewSchema, withdrawn: z.array(programImportWithdrawnSchema) }),
    ),
  /** Without an id, the open import. */
  get: oc
    .errors({ IMPORT_CONTEXT_INCOMPLETE, IMPORT_NOT_FOUND })
    .input(ofImportSchema.partial())
    .output(z.strictObject({ import: programImportViewSchema.nullable() })),
  pairingOptions: oc
    .errors({ IMPORT_CONTEXT_INCOMPLETE, IMPORT_NOT_FOUND, IMPORT_LINE_NOT_EDITABLE })
    .input(traineeProgramImportPairingInputSchema)
    .output(programImportPairingOptionsSchema),
  remarks: oc
    .errors({ IMPORT_CONTEXT_INCOMPLETE, IMPORT_NOT_FOUND })
    .input(ofImportSchema)
    .output(programImportRemarksSchema),
  fix: oc
    .errors({
      IMPORT_NOT_FOUND,
      IMPORT_NOT_OPEN,
      IMPORT_CONTEXT_INCOMPLETE,
      IMPORT_FIX_OUT_OF_RANGE: {
        status: 422,
        data: z.strictObject({ field: z.enum(['session', 'line', 'candidate']), value: z.int(), count }),
      },
      IMPORT_WEEK_FULL: { status: 422, data: programImportLimitDataSchema },
      IMPORT_SESSION_FULL: { status: 422, data: programImportLimitDataSchema },
      IMPORT_NO_PARTNER_LINE: { status: 422 },
      IMPORT_LINE_NOT_EDITABLE,
    })
    .input(traineeProgramImportFixInputSchema)
    .output(z.strictObject({ draft: programImportDraftSchema })),
  discard: oc
    .errors({ IMPORT_NOT_FOUND, IMPORT_NOT_OPEN })
    .input(ofImportSchema)
    .output(z.strictObject({ importId: idText })),
  confirm: oc
    .errors({
      IMPORT_NOT_FOUND,
      IMPORT_NOT_OPEN,
      IMPORT_CONTEXT_INCOMPLETE,
      IMPORT_CHANGED: { status: 409 },
      IMPORT_UNRESOLVED: { status: 422, data: z.strictObject({ rawNames: z.array(z.string()) }) },
      REBUILD_BLOCKED_BY_SESSION: { status: 409 },
      PLAN_ALREADY_ACTIVE: { status: 409 },
    })
    .input(ofImportSchema)
    .output(programImportConfirmResultSchema),
};
