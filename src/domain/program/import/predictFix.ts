/*
 * Works out locally what a draft will look like once a list of fixes has been carried out. The
 * fixes are folded over the draft in order, so a later one sees the sessions and lines that an
 * earlier one made. Fixes to whole sessions are handled first; those to a line go through
 * changedLines, where null means that the draft stays as it is. Nothing is changed in place: new
 * arrays and objects are returned, or the same draft when a fix doesn't fit.
 */
import type { ProgramImportFix } from '@/contracts/training/programImport';
import type {
  ProgramImportCandidate,
  ProgramImportDraft,
  ProgramImportLine,
  ProgramImportSession,
} from '@/contracts/training/programImportRecords';
import { CLEARED_LINE_NUMBERS, numbersOf, type PairedLine } from './lines';
import { lineSets } from './setCounts';

type LineFix = Extract<ProgramImportFix, { lineIndex: number }>;

/** Only the service knows where the two lines of a new superset will stand. */
export const isForeseeable = ({ kind }: ProgramImportFix): boolean => kind !== 'pairLines';

/** The draft as these fixes will leave it. One that can't be foreseen, or doesn't fit the draft, changes nothing. */
export const predictFixes = (
  draft: ProgramImportDraft,
  fixes: readonly ProgramImportFix[],
  candidates: readonly ProgramImportCandidate[],
): ProgramImportDraft => fixes.reduce((before, fix) => predictFix(before, fix, candidates), draft);

function predictFix(
  draft: ProgramImportDraft,
  fix: ProgramImportFix,
  candidates: readonly ProgramImportCandidate[],
): ProgramImportDraft {
  const { sessions } = draft;
  // Handled before the lookup below, because the session it speaks of doesn't exist yet. Without
  // atIndex the day goes to the end.
  if (fix.kind === 'addSession') {
    const added = { rawTitle: fix.rawTitle.trim(), proposedTitle: null, estimatedMinutes: null, lines: [] };
    return { ...draft, sessions: sessions.toSpliced(fix.atIndex ?? sessions.length, 0, added) };
  }
  const session = sessions[fix.sessionIndex];
  if (!session) return draft;
  // Called with no session, this takes the present one out, which is how removeSession works.
  const withSession = (...next: ProgramImportSession[]) => ({
    ...draft,
    sessions: sessions.toSpliced(fix.sessionIndex, 1, ...next),
  });
  switch (fix.kind) {
    case 'removeSession':
      return withSession();
    case 'renameSession': {
      const rawTitle = fix.rawTitle.trim();
      return rawTitle ? withSession({ ...session, rawTitle, proposedTitle: null }) : draft;
    }
    case 'addLine': {
      // The index is a field of the candidate and not its position in the list.
      const candidate = candidates.find(({ index }) => index === fix.candidateIndex);
      if (!candidate) return draft;
      return withSession({ ...session, lines: [...session.lines, newLine(candidate)] });
    }
    // What remains are the fixes to a line. A line index outside the session gives undefined,
    // which ends in the unchanged draft just as null does.
    default: {
      const line = session.lines[fix.lineIndex];
      const lines = line && changedLines(session.lines, line, fix, candidates);
      return lines ? withSession({ ...session, lines, ...minutesAfter(session, lines) }) : draft;
    }
  }
}

const newLine = ({ nameEn }: ProgramImportCandidate): PairedLine => ({
  kind: 'paired',
  rawName: nameEn,
  exerciseKey: nameEn,
  decidedBy: 'user',
  allowedTechniques: [],
  ...CLEARED_LINE_NUMBERS,
  proposedNumbers: null,
  estimatedMinutes: null,
});

function changedLines(
  lines: readonly ProgramImportLine[],
  line: ProgramImportLine,
  fix: LineFix,
  candidates: readonly ProgramImportCandidate[],
): ProgramImportLine[] | null {
  // Array.with throws for an index out of range; the caller has already found a line at this one.
  const withLine = (next: ProgramImportLine) => lines.with(fix.lineIndex, next);
  switch (fix.kind) {
    case 'pair': {
      const candidate = candidates.find(({ index }) => index === fix.candidateIndex);
      if (!candidate) return null;
      const numbers = line.kind === 'dropped' ? CLEARED_LINE_NUMBERS : numbersOf(line);
      // The order of the spreads matters: the line's own numbers replace the cleared ones of
      // newLine, and its rawName replaces the candidate's name.
      return withLine({ ...newLine(candidate), ...numbers, rawName: line.rawName });
    }
    case 'drop':
      return withoutPair(withLine({ kind: 'dropped', rawName: line.rawName }), fix.lineIndex - 1);
    case 'removeLine':
      return withoutPair(lines, fix.lineIndex - 1).toSpliced(fix.lineIndex, 1);
    case 'setNumbers': {
      if (line.kind === 'dropped') return null;
      const changed = { ...line, ...numbersOf(fix) };
      return withLine(changed.kind === 'paired' ? { ...changed, ...minutesOfLine(line, changed) } : changed);
    }
    case 'setDropSet': {
      if (line.kind !== 'paired') return null;
      const { drops, dropPercentOfTop } = fix;
      return withLine({ ...line, technique: { kind: 'drop_set', drops, dropPercentOfTop } });
    }
    case 'pairLines':
      return null;
  }
}

/** The superset that the line at this place led ends with its second line. */
function withoutPair(lines: readonly ProgramImportLine[], place: number): ProgramImportLine[] {
  const lead = lines[place];
  if (lead?.kind !== 'paired' || lead.technique?.kind !== 'superset') return [...lines];
  // Leaves the key out altogether instead of setting it to undefined.
  const { technique, ...single } = lead;
  return lines.with(place, single);
}

/** Until the service tells them: as many more minutes as there are more sets. */
function minutesOfLine(before: ProgramImportLine, after: PairedLine): Pick<PairedLine, 'estimatedMinutes'> {
  const { estimatedMinutes } = after;
  // A line of 9 minutes that goes from 3 sets to 4 gets round(9 × 4 / 3) = 12. If either count is
  // missing or zero, the minutes stay as they were.
  const [was, is] = [before.kind === 'paired' ? lineSets(before) : null, lineSets(after)];
  return {
    estimatedMinutes:
      estimatedMinutes === null || !was || !is ? estimatedMinutes : Math.round((estimatedMinutes * is) / was),
  };
}

const minutesOfLines = (lines: readonly ProgramImportLine[]): number =>
  lines.reduce((sum, line) => sum + (line.kind === 'paired' ? (line.estimatedMinutes ?? 0) : 0), 0);

/**
 * Adds the difference between the lines to the session's own figure, so minutes that belong to no
 * line are kept: 20 with two lines of 9 becomes 20 + 9 - 18 = 11 when one goes. Null stays null,
 * and the result doesn't drop below zero.
 */
function minutesAfter(
  { estimatedMinutes, lines: before }: ProgramImportSession,
  after: readonly ProgramImportLine[],
): Pick<ProgramImportSession, 'estimatedMinutes'> {
  if (estimatedMinutes === null) return { estimatedMinutes };
  return {
    estimatedMinutes: Math.max(0, estimatedMinutes + minutesOfLines(after) - minutesOfLines(before)),
  };
}
