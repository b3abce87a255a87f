/*
 * Helpers for the lines of an imported draft: they find what blocks its confirmation, count its
 * exercises and write a line's numbers as text. A line is paired, unresolved or dropped, and
 * dropped ones stay in the list, so that an index keeps pointing at the same line. Numbers are
 * null where nothing is given, and the labels leave those out.
 */
import type {
  ProgramImportCandidate,
  ProgramImportDraft,
  ProgramImportLine,
  ProgramImportSession,
} from '@/contracts/training/programImportRecords';
import { durationLabel, setsByRepsLabel } from '@/domain/words/durations';
import { isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';

export type PairedLine = Extract<ProgramImportLine, { kind: 'paired' }>;
export type LineNumbers = Pick<PairedLine, 'sets' | 'repMin' | 'repMax' | 'holdSeconds' | 'restSeconds'>;

/** A line of the draft; dropped lines keep their places. */
export type LinePlace = { sessionIndex: number; lineIndex: number };

export const CLEARED_LINE_NUMBERS: LineNumbers = {
  sets: null,
  repMin: null,
  repMax: null,
  holdSeconds: null,
  restSeconds: null,
};

/**
 * Picks the five fields one by one, so a whole paired line can be passed in and its other fields
 * stay behind.
 */
export const numbersOf = ({ sets, repMin, repMax, holdSeconds, restSeconds }: LineNumbers): LineNumbers => ({
  sets,
  repMin,
  repMax,
  holdSeconds,
  restSeconds,
});

/** The lines that still wait for an exercise. */
const unresolvedLines = ({ sessions }: Pick<ProgramImportDraft, 'sessions'>): LinePlace[] =>
  sessions.flatMap(({ lines }, sessionIndex) =>
    lines.flatMap(({ kind }, lineIndex) => (kind === 'unresolved' ? [{ sessionIndex, lineIndex }] : [])),
  );

/**
 * Unresolved lines count too, so a day with one unresolved and two dropped lines has one exercise.
 */
export const exerciseCount = ({ lines }: Pick<ProgramImportSession, 'lines'>): number =>
  lines.filter(({ kind }) => kind !== 'dropped').length;

export type ConfirmBlock = { kind: 'unresolved'; lines: LinePlace[] } | { kind: 'empty' };

/** What keeps a draft from becoming the programme. */
export function confirmBlock(draft: Pick<ProgramImportDraft, 'sessions'>): ConfirmBlock | null {
  // Unresolved lines are reported first: a draft with one of them and nothing paired is
  // 'unresolved', not 'empty'. Only when none is left does a draft of dropped lines, or of no
  // sessions, count as empty.
  const lines = unresolvedLines(draft);
  if (lines.length > 0) return { kind: 'unresolved', lines };
  const isPaired = draft.sessions.some((session) => session.lines.some(({ kind }) => kind === 'paired'));
  return isPaired ? null : { kind: 'empty' };
}

/** "3 סטים · 8-12 חזרות · 90 שניות מנוחה", "סט אחד · 8 דקות החזקה" */
export function lineNumbersLabel(numbers: LineNumbers): string | null {
  const { sets, repMin, repMax, holdSeconds, restSeconds } = numbers;
  // 8 and 12 give "8-12" and are counted as 12; 8 and 8, or 8 and null, give a plain "8". Without
  // a minimum the repetitions are left out, even if there is a maximum.
  const isRange = repMax !== null && repMax !== repMin;
  const parts = [
    sets === 1 && t('training:session.setsCount', { done: sets, count: sets }),
    sets !== null && sets !== 1 && `${isolateLtr(String(sets))} ${t('common:labels.sets')}`,
    repMin !== null &&
      t('common:values.reps', {
        amount: isolateLtr(isRange ? `${repMin}-${repMax}` : String(repMin)),
        count: isRange ? repMax : repMin,
      }),
    holdSeconds !== null && `${durationLabel(holdSeconds)} ${t('training:programImport.review.hold')}`,
    restSeconds !== null && `${durationLabel(restSeconds)} ${t('training:programImport.review.rest')}`,
  ].filter(Boolean);
  // With all five numbers null nothing is left to join, and the empty text becomes null.
  return parts.join(' · ') || null;
}

/** "3 × 8-12": the line's own numbers, or else the coach's. */
export const compactNumbers = (line: LineNumbers & Partial<Pick<PairedLine, 'proposedNumbers'>>) =>
  setsByRepsLabel(line) ?? (line.proposedNumbers ? setsByRepsLabel(line.proposedNumbers) : null);

/**
 * The key of an exercise is its English name, compared exactly.
 */
export const candidateOfKey = (
  candidates: readonly ProgramImportCandidate[],
  exerciseKey: string | null,
): ProgramImportCandidate | undefined => candidates.find(({ nameEn }) => nameEn === exerciseKey);

/**
 * An exercise that isn't among the candidates is shown by its key.
 */
export const nameOfKey = (candidates: readonly ProgramImportCandidate[], exerciseKey: string): string =>
  candidateOfKey(candidates, exerciseKey)?.nameHe ?? exerciseKey;
