import type { ProgramImportFix } from '@/contracts/training/programImport';
import type {
  ProgramImportCandidate,
  ProgramImportDraft,
  ProgramImportSession,
} from '@/contracts/training/programImportRecords';
import { contentOf } from './draftContent';
import { candidateOfKey, numbersOf } from './lines';

type Sessions = ProgramImportDraft['sessions'];

/** What makes one draft hold the same as another. Days that both have stay: the programme knows them by their places. */
export function copyFixes(
  { sessions: from }: ProgramImportDraft,
  { sessions: to }: ProgramImportDraft,
  candidates: readonly ProgramImportCandidate[],
): ProgramImportFix[] {
  const hasSameCount = from.length === to.length;
  const namesOf = (sessions: Sessions) =>
    sessions.map(({ rawTitle }, place) => {
      const earlier = sessions.slice(0, place).filter((other) => other.rawTitle === rawTitle).length;
      return hasSameCount ? String(place) : `${rawTitle} ${earlier}`;
    });
  const [before, after] = [namesOf(from), namesOf(to)];
  return [
    ...[...before.keys()]
      .filter((sessionIndex) => !after.includes(before[sessionIndex] ?? ''))
      .toReversed()
      .map((sessionIndex) => ({ kind: 'removeSession' as const, sessionIndex })),
    ...to.flatMap((session, sessionIndex): ProgramImportFix[] => {
      const { rawTitle } = session;
      const there = from[before.indexOf(after[sessionIndex] ?? '')];
      const place: ProgramImportFix[] = !there
        ? [{ kind: 'addSession', rawTitle, atIndex: sessionIndex }]
        : there.rawTitle === rawTitle
          ? []
          : [{ kind: 'renameSession', sessionIndex, rawTitle }];
      return [...place, ...lineFixes(sessionIndex, there, session, candidates)];
    }),
  ];
}

const linesOf = (session: ProgramImportSession): string =>
  contentOf({ sourceKind: 'manual', authority: 'unknown', sessions: [{ ...session, rawTitle: '' }] });

function lineFixes(
  sessionIndex: number,
  there: ProgramImportSession | undefined,
  session: ProgramImportSession,
  candidates: readonly ProgramImportCandidate[],
): ProgramImportFix[] {
  if (there && linesOf(there) === linesOf(session)) return [];
  const lines = session.lines.flatMap((line) => {
    const candidate = line.kind === 'paired' && candidateOfKey(candidates, line.exerciseKey);
    return candidate ? [{ ...line, candidateIndex: candidate.index }] : [];
  });
  return [
    ...[...(there?.lines.keys() ?? [])]
      .toReversed()
      .map((lineIndex) => ({ kind: 'removeLine' as const, sessionIndex, lineIndex })),
    ...lines.map(({ candidateIndex }) => ({ kind: 'addLine' as const, sessionIndex, candidateIndex })),
    ...lines.flatMap(({ technique }, lineIndex): ProgramImportFix[] => {
      const line = { sessionIndex, lineIndex };
      if (technique?.kind === 'superset' && lines[lineIndex + 1]) {
        return [{ kind: 'pairLines', ...line, partnerLineIndex: lineIndex + 1 }];
      }
      if (technique?.kind !== 'drop_set') return [];
      const { drops, dropPercentOfTop } = technique;
      return [{ kind: 'setDropSet', ...line, drops, dropPercentOfTop }];
    }),
    // A new superset may change its numbers.
    ...lines.flatMap((line, lineIndex): ProgramImportFix[] => {
      const numbers = numbersOf(line);
      const hasAny = Object.values(numbers).some((number) => number !== null);
      return hasAny ? [{ kind: 'setNumbers', sessionIndex, lineIndex, ...numbers }] : [];
    }),
  ];
}
