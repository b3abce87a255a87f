/*
 * Puts codes and errors from the service into words for the trainee. Errors go through small
 * tables from error code to text or cause, and a code that a table lacks ends in a general text. A
 * failed start takes two steps: the error is first reduced to a reason and a cause, which the flow
 * can hold, and these become a sentence only when a label is asked for.
 */
import { isScreeningCheck, PROGRAM_AUTHORITIES } from '@/contracts/training/limits';
import type { ProgramAuthority } from '@/contracts/training/programImportRecords';
import type { ProgramImportExtractionFailure } from '@/contracts/training/validatorCodes';
import { storedText } from '@/domain/words/storedText';
import { errorCode, errorData } from '@/session/failures';
import { addressSuffix, type CopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import type { ImportFailureCause, ImportFlow } from './importFlow';

export const screeningLabel = (code: string) => storedText(`training:programImport.screening.${code}`);
export const advisoryLabel = (code: string) => storedText(`training:programImport.advisory.${code}`);
export const advisoryFix = (code: string) => storedText(`training:programImport.advisoryFix.${code}`);
export const unresolvedReasonLabel = (reason: string) =>
  storedText(`training:programImport.unresolved.${reason}`);

/** In the order in which they are offered. */
export const AUTHORITY_ORDER: readonly ProgramAuthority[] = PROGRAM_AUTHORITIES;

/**
 * Only the unknown authority has a wording that varies with how the trainee is addressed.
 */
export const authorityLabel = (authority: ProgramAuthority, address: CopyAddress): string =>
  authority === 'unknown'
    ? t(`training:programImport.authority.unknown${addressSuffix(address)}`)
    : t(`training:programImport.authority.${authority}`);

/** Of all checks that a programme failed, those that keep it from becoming active. */
export const screeningCodesOf = (codes: readonly string[]): string[] => codes.filter(isScreeningCheck);

type Failed = Extract<ImportFlow, { phase: 'failed' }>;

/**
 * The satisfies clause rejects an entry that is no extraction failure, but doesn't notice a
 * missing one: a reason left out here is reported with the cause 'unknown'. The wider string type
 * lets includes take any text.
 */
const EXTRACTION_FAILURES: readonly string[] = [
  'source_missing',
  'pdf_import_off',
  'nothing_extracted',
  'implausible_values',
] satisfies ProgramImportExtractionFailure[];

/** The programme has more days than a draft can hold. */
export const WEEK_TOO_LONG = 'PROGRAM_WEEK_TOO_LONG';

/**
 * Two codes share the cause 'throttled', so the trainee reads the same text for both.
 */
const CAUSES: Record<string, ImportFailureCause | undefined> = {
  TOO_MANY_REQUESTS: 'throttled',
  GENERATION_THROTTLED: 'throttled',
  IMPORT_CONTEXT_INCOMPLETE: 'incomplete',
  [WEEK_TOO_LONG]: 'weekTooLong',
};

/** Why a programme couldn't be read or begun. */
export function importFailure(error: unknown): Pick<Failed, 'reason' | 'cause'> {
  const { reason } = errorData(error);
  // A missing reason becomes the text "undefined", which isn't in the list, so such an error falls
  // through to the table of causes.
  if (errorCode(error) === 'EXTRACTION_FAILED' && EXTRACTION_FAILURES.includes(String(reason))) {
    return { reason: reason as ProgramImportExtractionFailure, cause: 'extraction' };
  }
  // EXTRACTION_FAILED isn't in that table, so with an unlisted reason it gives a null reason and
  // 'unknown'; PROGRAM_WEEK_TOO_LONG gives 'weekTooLong'.
  return { reason: null, cause: CAUSES[errorCode(error) ?? ''] ?? 'unknown' };
}

export function importFailureLabel({ reason, cause, kind }: Omit<Failed, 'phase'>): string {
  // The reason goes first because it is the most exact; the kind matters only when neither reason
  // nor cause has a text of its own.
  if (reason) return t(`training:programImport.extractionFailure.${reason}`);
  if (cause === 'throttled' || cause === 'incomplete' || cause === 'weekTooLong') {
    return t(`training:programImport.failure.${cause}`);
  }
  return kind === 'document'
    ? t('training:programImport.source.pickFailed')
    : t('training:programImport.failure.manual');
}

const WRITE_REFUSALS: Record<string, TextKey | undefined> = {
  IMPORT_WEEK_FULL: 'training:programImport.manual.weekFull',
  IMPORT_SESSION_FULL: 'training:programImport.manual.sessionFull',
  IMPORT_FIX_OUT_OF_RANGE: 'training:programImport.review.staleDraft',
};

/**
 * An error without a code is looked up as an empty string, finds no entry and gets the general
 * text.
 */
export const writeRefusal = (error: unknown): string =>
  t(WRITE_REFUSALS[errorCode(error) ?? ''] ?? 'training:programImport.manual.changeFailed');

/** Another phone has begun a draft since, and the service keeps one only. */
export const isReplaced = (error: unknown): boolean =>
  ['IMPORT_NOT_OPEN', 'IMPORT_NOT_FOUND'].includes(errorCode(error) ?? '');

const CONFIRM_REFUSALS: Record<string, TextKey | undefined> = {
  REBUILD_BLOCKED_BY_SESSION: 'training:programImport.outcome.sessionBlocked',
  PLAN_ALREADY_ACTIVE: 'training:programImport.outcome.planChanged',
};

export const confirmRefusal = (error: unknown): string =>
  t(CONFIRM_REFUSALS[errorCode(error) ?? ''] ?? 'training:programImport.outcome.confirmFailed');
