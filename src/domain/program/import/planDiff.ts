/*
 * Compares two drafts of one programme and reports the way from the first to the second as a list
 * of changes, with a count of what stayed put. Both drafts are flattened into rows, and the rows
 * of the new one form a pool from which matches are taken out: first by exercise, then by place.
 * What is left in the pool at the end was added.
 */
import type {
  ProgramImportCandidate,
  ProgramImportDraft,
  ProgramImportWithdrawn,
} from '@/contracts/training/programImportRecords';
import { contentOf } from './draftContent';
import { candidateOfKey } from './lines';

export type PlanEditChange = { dayIndex: number; dayTitle: string; name: string } & (
  | { kind: 'moved'; from: number; to: number }
  | { kind: 'swapped'; was: string }
  | { kind: 'added' | 'removed' | 'removedByUmo' }
);

export type PlanEditDiff = {
  changes: PlanEditChange[];
  /** How many exercises stand where they stood. */
  untouched: number;
  /** Not even a number, a superset or a name is another. */
  isSame: boolean;
};

type Row = { dayIndex: number; dayTitle: string; place: number; key: string; name: string };

/**
 * Places start at 1 and count paired lines alone, so a dropped or unresolved line above an
 * exercise doesn't shift it.
 */
const rowsOf = ({ sessions }: ProgramImportDraft, candidates: readonly ProgramImportCandidate[]): Row[] =>
  sessions.flatMap(({ rawTitle, lines }, dayIndex) =>
    lines
      .filter((line) => line.kind === 'paired')
      .map(({ exerciseKey, rawName }, index) => ({
        dayIndex,
        dayTitle: rawTitle,
        place: index + 1,
        key: exerciseKey,
        name: candidateOfKey(candidates, exerciseKey)?.nameHe ?? rawName,
      })),
  );

/** What an edit does to the programme, day by day: first what moved, then what went, then what came. */
export function planDiff(
  plan: ProgramImportDraft,
  draft: ProgramImportDraft,
  candidates: readonly ProgramImportCandidate[],
  withdrawn: readonly ProgramImportWithdrawn[],
): PlanEditDiff {
  // A Set of row objects compares by identity, so the same exercise twice in one day stays two
  // rows and each can be taken once.
  const free = new Set(rowsOf(draft, candidates));
  const take = (fits: (row: Row) => boolean): Row | undefined => {
    const row = [...free].find(fits);
    if (row) free.delete(row);
    return row;
  };
  const changes: PlanEditChange[] = [];
  const gone: Row[] = [];
  let untouched = 0;
  // This pass has to end before places are compared. From A, B, C to A, C: A is untouched, C moves
  // from 3 to 2, and B finds place 2 already taken, so it counts as removed and not as swapped for
  // C.
  for (const was of rowsOf(plan, candidates)) {
    const now = take(({ dayIndex, key }) => dayIndex === was.dayIndex && key === was.key);
    if (!now) gone.push(was);
    else if (now.place === was.place) untouched += 1;
    else changes.push({ kind: 'moved', ...placeOf(now), from: was.place, to: now.place });
  }
  for (const was of gone) {
    const now = take(({ dayIndex, place }) => dayIndex === was.dayIndex && place === was.place);
    changes.push(
      now ? { kind: 'swapped', ...placeOf(now), was: was.name } : { kind: 'removed', ...placeOf(was) },
    );
  }
  // A withdrawn exercise may belong to a day that the new draft no longer has; the old plan then
  // gives the title.
  const titleOf = (dayIndex: number) => (draft.sessions[dayIndex] ?? plan.sessions[dayIndex])?.rawTitle ?? '';
  // An empty list of changes doesn't make isSame true: rows hold no sets or reps, so those are
  // left to contentOf.
  return {
    changes: [
      ...changes,
      ...[...free].map((row) => ({ kind: 'added' as const, ...placeOf(row) })),
      ...withdrawn.map(({ name, dayIndex }) => ({
        kind: 'removedByUmo' as const,
        name,
        dayIndex,
        dayTitle: titleOf(dayIndex),
      })),
    ],
    untouched,
    isSame: withdrawn.length === 0 && contentOf(plan) === contentOf(draft),
  };
}

const placeOf = ({ dayIndex, dayTitle, name }: Row) => ({ dayIndex, dayTitle, name });
