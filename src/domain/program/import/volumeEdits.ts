/*
 * Turns what the trainee changes about weekly volume into fixes for an imported draft. Lines are
 * addressed by day and position, so the order of fixes matters: `volumeFixes` puts them in an
 * order that keeps places valid, and `placesAfter` follows given lines through the same list. For
 * a new exercise, `dayChoices` offers the days, and `addedExercises` makes the fixes with sets
 * from `startingSets`. Nothing here changes the draft itself.
 */
import { PROGRAM_IMPORT_MAX_SETS } from '@/contracts/training/limits';
import type { ProgramImportFix } from '@/contracts/training/programImport';
import type {
  ProgramImportCandidate,
  ProgramImportDraft,
  ProgramImportSession,
  VolumeBand,
} from '@/contracts/training/programImportRecords';
import type { VolumeGroup } from '@/domain/words/muscleFamilies';
import { t } from '@/session/i18n/t';
import { CLEARED_LINE_NUMBERS, type LinePlace, numbersOf } from './lines';
import { countedLines, volumeBoard, weightOf } from './volumeBoard';

/** A line that trains the group. */
export type GroupLine = LinePlace & { dayTitle: string; name: string; sets: number; weight: number };

/**
 * A proposed title wins even when it is blank, and then the general name for a day is shown. The
 * raw title counts only where the proposed one is null or undefined.
 */
const titleOf = ({ proposedTitle, rawTitle }: ProgramImportSession): string =>
  (proposedTitle ?? rawTitle).trim() || t('training:programImport.manual.dayFallback');

/**
 * The weight tells how much of each set counts for the group, such as 0.5 where the exercise only
 * helps. Lines without a candidate, or whose candidate does nothing for the group, are left out.
 */
export const groupLines = (
  draft: ProgramImportDraft,
  candidates: readonly ProgramImportCandidate[],
  group: VolumeGroup,
): GroupLine[] =>
  countedLines(draft, candidates).flatMap(({ sessionIndex, lineIndex, sets, candidate }) => {
    const weight = weightOf(candidate, group);
    const session = draft.sessions[sessionIndex];
    if (!candidate || !session || weight === 0) return [];
    return [{ sessionIndex, lineIndex, dayTitle: titleOf(session), name: candidate.nameHe, sets, weight }];
  });

/** New sets of lines, by their places in the draft; null takes the line out. */
export type VolumeEdits = ReadonlyMap<string, LinePlace & { sets: number | null }>;

export const lineKey = ({ sessionIndex, lineIndex }: LinePlace): string => `${sessionIndex}:${lineIndex}`;

/** First all new sets, then the lines that go, from the last on: so no fix moves the line of another. */
export function volumeFixes({ sessions }: ProgramImportDraft, edits: VolumeEdits): ProgramImportFix[] {
  const all = [...edits.values()];
  return [
    ...all.flatMap(({ sessionIndex, lineIndex, sets }) => {
      const line = sessions[sessionIndex]?.lines[lineIndex];
      // An edit whose place holds no paired line is dropped here, as there are no numbers to carry
      // over.
      if (sets === null || line?.kind !== 'paired') return [];
      // The line's other numbers are carried along, and `sets` comes last so that it overrides the
      // old count.
      return [{ kind: 'setNumbers' as const, sessionIndex, lineIndex, ...numbersOf(line), sets }];
    }),
    ...all
      .filter(({ sets }) => sets === null)
      .sort((one, other) => one.sessionIndex - other.sessionIndex || other.lineIndex - one.lineIndex)
      .map(({ sessionIndex, lineIndex }) => ({ kind: 'removeLine' as const, sessionIndex, lineIndex })),
  ];
}

/** Where these lines stand after the fixes, without those that went. */
export const placesAfter = (
  lines: readonly LinePlace[],
  fixes: readonly ProgramImportFix[],
): readonly LinePlace[] =>
  fixes.reduce((places, fix) => {
    // Other fixes leave the places as they are: new numbers move nothing, and new lines are put at
    // the end of a day.
    if (fix.kind !== 'removeLine') return places;
    return places.flatMap(({ sessionIndex, lineIndex }) => {
      const isBehind = sessionIndex === fix.sessionIndex && lineIndex > fix.lineIndex;
      const isGone = sessionIndex === fix.sessionIndex && lineIndex === fix.lineIndex;
      return isGone ? [] : { sessionIndex, lineIndex: isBehind ? lineIndex - 1 : lineIndex };
    });
  }, lines);

export type DayChoice = {
  sessionIndex: number;
  title: string;
  /**
   * Paired lines only.
   */
  exerciseCount: number;
  /**
   * Weighted: 10 sets of an exercise that only helps the group count as 5.
   */
  groupSets: number;
  /** It has the fewest exercises. */
  isShortest: boolean;
};

/** The days to which an exercise for the group could go: those that train it already, or else all. */
export function dayChoices(
  draft: ProgramImportDraft,
  candidates: readonly ProgramImportCandidate[],
  group: VolumeGroup,
): DayChoice[] {
  const lines = groupLines(draft, candidates, group);
  const days = draft.sessions.map((session, sessionIndex) => ({
    sessionIndex,
    title: titleOf(session),
    exerciseCount: session.lines.filter(({ kind }) => kind === 'paired').length,
    groupSets: lines.reduce(
      (sum, line) => sum + (line.sessionIndex === sessionIndex ? line.sets * line.weight : 0),
      0,
    ),
  }));
  const training = days.filter(({ groupSets }) => groupSets > 0);
  const pool = training.length > 0 ? training : days;
  // Without any days this is Infinity, nothing is found below, and the result is an empty list.
  const fewest = Math.min(...pool.map((day) => day.exerciseCount));
  // On a tie the first day wins, so no more than one is marked.
  const shortest = pool.find((day) => day.exerciseCount === fewest);
  return pool.map((day) => {
    // Counted among the days on offer, so the ordinal can differ from the day's number in the
    // draft.
    const namesakes = pool.filter(({ title }) => title === day.title);
    const title =
      namesakes.length > 1
        ? t('training:programBuilder.dayChoice.titleOrdinal', {
            title: day.title,
            ordinal: namesakes.indexOf(day) + 1,
          })
        : day.title;
    return { ...day, title, isShortest: day === shortest };
  });
}

/**
 * For a group that no line of the draft trains at full weight.
 */
const FALLBACK_SETS = 3;

interface StartingSets {
  draft: ProgramImportDraft;
  candidates: readonly ProgramImportCandidate[];
  group: VolumeGroup;
  /** What the group still lacks in the week. */
  shortBy: number;
  /**
   * The most sets that one session bears; Infinity sets no limit.
   */
  perSession: number;
}

/** What the group lacks, as far as one session bears it; else what its other exercises mostly have. */
export function startingSets({ draft, candidates, group, shortBy, perSession }: StartingSets): number {
  // The gap can be a fraction, since helpers count half, and is rounded up: 12.2 asks for 13, or
  // for 6 if a session bears only 6.
  if (shortBy > 0) return Math.max(1, Math.min(Math.ceil(shortBy), perSession, PROGRAM_IMPORT_MAX_SETS));
  const usual = countedLines(draft, candidates)
    .filter(({ candidate }) => weightOf(candidate, group) === 1)
    .map(({ sets }) => sets)
    .sort((one, other) => one - other);
  const times = (sets: number) => usual.filter((one) => one === sets).length;
  // The counts are sorted upwards and only a more frequent one replaces the best, so a tie goes to
  // the smaller: 3, 3, 4, 4 gives 3.
  const most = usual.reduce<number | null>(
    (best, sets) => (best === null || times(sets) > times(best) ? sets : best),
    null,
  );
  return Math.min(PROGRAM_IMPORT_MAX_SETS, Math.max(1, most ?? FALLBACK_SETS));
}

interface Addition {
  draft: ProgramImportDraft;
  candidates: readonly ProgramImportCandidate[];
  band: VolumeBand | null;
  group: VolumeGroup;
  sessionIndex: number;
  /**
   * Indexes into `candidates`, in the order in which the exercises are added.
   */
  picked: readonly number[];
}

/** Exercises for the group at the end of a day, with enough sets to fill what it lacks. */
export function addedExercises({ draft, candidates, band, group, sessionIndex, picked }: Addition) {
  // The index that the first new line will get, as new lines go behind those that the day has.
  const first = draft.sessions[sessionIndex]?.lines.length ?? 0;
  const board = band && volumeBoard(draft, candidates, band);
  let shortBy = board?.rows.find((row) => row.group === group)?.shortBy ?? 0;
  const perSession = band?.perSession.value ?? Infinity;
  const lines = picked.map((_, place) => ({ sessionIndex, lineIndex: first + place }));
  const fixes = picked.flatMap((candidateIndex, place): ProgramImportFix[] => {
    const sets = startingSets({ draft, candidates, group, shortBy, perSession });
    // Each exercise takes its share before the next is counted. With 4.5 missing and 4 to a
    // session, the first gets 4 and the second 1; a third would get the usual number, as nothing
    // is missing by then.
    shortBy -= sets;
    // The line has to be added first: its numbers are set by an index that doesn't exist before.
    return [
      { kind: 'addLine', sessionIndex, candidateIndex },
      { kind: 'setNumbers', sessionIndex, lineIndex: first + place, ...CLEARED_LINE_NUMBERS, sets },
    ];
  });
  return { fixes, lines };
}
