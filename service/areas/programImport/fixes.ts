/*
 * Applies one fix to the sessions of an import draft and returns new sessions, or throws
 * FixRefused with the reason. withFix copies the days and their lists of lines, handles fixes of
 * whole days itself and leaves those of a single line to changedLines. The line objects are still
 * shared with the given draft, so a changed line has to be a new object. Proposed numbers, allowed
 * techniques and minutes aren't worked out here; settled does that.
 */
import { PROGRAM_IMPORT_MAX_SESSION_LINES, PROGRAM_IMPORT_MAX_SESSIONS } from '@/contracts/training/limits';
import type { ProgramImportFix } from '@/contracts/training/programImport';
import type { ProgramImportCandidate, ProgramImportDraft } from '@/contracts/training/programImportRecords';
import { pairingOf } from '../../coaching/supersets';
import { exerciseOfKey } from '../exercises/catalogue';
import { type AnyLine, isPaired, lineFor } from './draft';
import { NO_NUMBERS } from './writtenNumbers';

/**
 * For an index out of range, count is how many there were. Sessions and lines run from 0 to count
 * - 1, while a candidate is looked up by its own index.
 */
export type Refusal =
  | { code: 'IMPORT_FIX_OUT_OF_RANGE'; field: 'session' | 'line' | 'candidate'; value: number; count: number }
  | { code: 'IMPORT_WEEK_FULL' | 'IMPORT_SESSION_FULL'; limit: number }
  | { code: 'IMPORT_NO_PARTNER_LINE' | 'IMPORT_LINE_NOT_EDITABLE' };

/**
 * Its own class lets a catcher tell a fix that can't be made from any other failure, and read the
 * details beside the code.
 */
export class FixRefused extends Error {
  constructor(readonly refusal: Refusal) {
    super(refusal.code);
  }
}
/**
 * Returning never lets it stand behind ?? without widening the type of the lookup.
 */
const refuse = (refusal: Refusal): never => {
  throw new FixRefused(refusal);
};

/**
 * Wider than the draft's own session, because a fix may add lines that settled hasn't worked on
 * yet.
 */
type DraftSession = Omit<ProgramImportDraft['sessions'][number], 'lines'> & { lines: AnyLine[] };

/** The sessions after one fix. The given ones stay as they are. */
export function withFix(
  given: ProgramImportDraft['sessions'],
  fix: ProgramImportFix,
  candidates: readonly ProgramImportCandidate[],
): DraftSession[] {
  // The lists of lines are copied too, because addLine pushes into them.
  const sessions: DraftSession[] = given.map((session) => ({ ...session, lines: [...session.lines] }));
  const sessionAt = (value: number): DraftSession =>
    sessions[value] ??
    refuse({ code: 'IMPORT_FIX_OUT_OF_RANGE', field: 'session', value, count: sessions.length });
  const lineAt = ({ lines }: DraftSession, value: number): AnyLine =>
    lines[value] ?? refuse({ code: 'IMPORT_FIX_OUT_OF_RANGE', field: 'line', value, count: lines.length });
  const candidateOf = (value: number): ProgramImportCandidate =>
    candidates.find(({ index }) => index === value) ??
    refuse({ code: 'IMPORT_FIX_OUT_OF_RANGE', field: 'candidate', value, count: candidates.length });

  switch (fix.kind) {
    case 'addSession': {
      const limit = PROGRAM_IMPORT_MAX_SESSIONS;
      if (sessions.length >= limit) refuse({ code: 'IMPORT_WEEK_FULL', limit });
      const added = { rawTitle: fix.rawTitle.trim(), proposedTitle: null, estimatedMinutes: null, lines: [] };
      // Without atIndex the new day goes to the end.
      sessions.splice(fix.atIndex ?? sessions.length, 0, added);
      return sessions;
    }
    case 'removeSession':
      // Called for its refusal alone: splice would pass over an index that is too large without a
      // word.
      sessionAt(fix.sessionIndex);
      sessions.splice(fix.sessionIndex, 1);
      return sessions;
    case 'renameSession':
      // The name that was proposed has had its day.
      Object.assign(sessionAt(fix.sessionIndex), { rawTitle: fix.rawTitle.trim(), proposedTitle: null });
      return sessions;
    case 'addLine': {
      const { lines } = sessionAt(fix.sessionIndex);
      const limit = PROGRAM_IMPORT_MAX_SESSION_LINES;
      if (lines.length >= limit) refuse({ code: 'IMPORT_SESSION_FULL', limit });
      lines.push(lineFor(candidateOf(fix.candidateIndex)));
      return sessions;
    }
    default: {
      const session = sessionAt(fix.sessionIndex);
      // Looked up before changedLines runs, so there only a partner's place may still turn out not
      // to exist.
      const line = lineAt(session, fix.lineIndex);
      session.lines = changedLines(session.lines, line, fix, candidateOf);
      return sessions;
    }
  }
}

type LineFix = Extract<ProgramImportFix, { lineIndex: number }>;

function changedLines(
  lines: AnyLine[],
  line: AnyLine,
  fix: LineFix,
  candidateOf: (index: number) => ProgramImportCandidate,
): AnyLine[] {
  // Compares by identity, so of two lines that read the same only the one meant is replaced.
  const withLine = (next: AnyLine) => lines.map((one) => (one === line ? next : one));
  switch (fix.kind) {
    case 'pair': {
      // A dropped line has no numbers left and starts from empty ones; any other keeps what it
      // stated. Its technique isn't taken over to the new exercise.
      const { sets, repMin, repMax, holdSeconds, restSeconds } = line.kind === 'dropped' ? NO_NUMBERS : line;
      const numbers = { sets, repMin, repMax, holdSeconds, restSeconds };
      return withLine({ ...lineFor(candidateOf(fix.candidateIndex)), ...numbers, rawName: line.rawName });
    }
    case 'drop':
      // The line before may lead a superset with this one, and would otherwise still claim a
      // partner that is gone. For the first line the place is -1, which matches nothing.
      return apart(withLine({ kind: 'dropped', rawName: line.rawName }), fix.lineIndex - 1);
    case 'removeLine':
      return apart(lines, fix.lineIndex - 1).filter((_, place) => place !== fix.lineIndex);
    case 'setNumbers': {
      if (line.kind === 'dropped') return refuse({ code: 'IMPORT_LINE_NOT_EDITABLE' });
      const { sets, repMin, repMax, holdSeconds, restSeconds } = fix;
      return withLine({ ...line, sets, repMin, repMax, holdSeconds, restSeconds });
    }
    case 'setDropSet': {
      if (!isPaired(line) || !line.allowedTechniques.includes('drop_set')) {
        return refuse({ code: 'IMPORT_LINE_NOT_EDITABLE' });
      }
      const { drops, dropPercentOfTop } = fix;
      // This also ends a superset that the line led, as there is room for one technique.
      return withLine({ ...line, technique: { kind: 'drop_set', drops, dropPercentOfTop } });
    }
    case 'pairLines':
      return paired(lines, fix.lineIndex, fix.partnerLineIndex);
  }
}

/** A superset that the line at this place formed with the next one ends. */
const apart = (lines: readonly AnyLine[], place: number): AnyLine[] =>
  lines.map((line, index) => {
    if (index !== place || !isPaired(line) || line.technique?.kind !== 'superset') return line;
    // The property is left out rather than set to undefined, so the line reads as one that never
    // had a technique.
    const { technique, ...single } = line;
    return single;
  });

/** The later of the two lines moves behind the earlier one. */
function paired(lines: AnyLine[], one: number, other: number): AnyLine[] {
  // Whichever line is named first, the earlier one leads and keeps its place.
  const [place, partnerPlace] = [Math.min(one, other), Math.max(one, other)];
  const [line, partner] = [lines[place], lines[partnerPlace]];
  // The code depends on the line named first: if that one is paired, the partner is what is
  // lacking; if not, the line itself can't be edited.
  if (one === other || !partner || !line || !isPaired(partner) || !isPaired(line)) {
    return refuse({
      code: lines[one]?.kind === 'paired' ? 'IMPORT_NO_PARTNER_LINE' : 'IMPORT_LINE_NOT_EDITABLE',
    });
  }
  const [first, second] = [exerciseOfKey(line.exerciseKey), exerciseOfKey(partner.exerciseKey)];
  const arePairable = [line, partner].every(({ allowedTechniques }) =>
    allowedTechniques.includes('superset'),
  );
  if (!first || !second || !arePairable) return refuse({ code: 'IMPORT_LINE_NOT_EDITABLE' });

  const { pairing } = pairingOf(first, second);
  // What each of them formed with a neighbour before ends.
  const single = [place - 1, partnerPlace - 1, partnerPlace].reduce<AnyLine[]>(apart, lines);
  // Taken from single and not from partner, so it comes without a superset that it led before.
  const moved = single[partnerPlace];
  const rest = single.filter((_, index) => index !== partnerPlace);
  const lead: AnyLine = { ...line, technique: { kind: 'superset', pairing } };
  // With lines A, B, C, D and the places 0 and 2, rest is A, B, D and the result is A, C, B, D,
  // with the superset on A.
  return moved ? [...rest.slice(0, place), lead, moved, ...rest.slice(place + 1)] : lines;
}
