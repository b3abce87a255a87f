/*
 * Tests how two drafts are compared: which exercises were added, removed, moved or swapped, how
 * many stayed untouched, and whether the drafts are the same at all.
 */
import { sampleImportLine, sampleImportSession } from '@/testing/sampleImport';
import { planDiff } from './planDiff';

/**
 * Each string is a day and each letter an exercise, so 'AB', 'C' makes two days with two exercises
 * and one.
 */
const draftOf = (...days: string[]) => ({
  sourceKind: 'manual' as const,
  authority: 'user_self_created' as const,
  sessions: days.map((keys) =>
    sampleImportSession({
      lines: [...keys].map((exerciseKey) => sampleImportLine({ exerciseKey, rawName: exerciseKey })),
    }),
  ),
});

// The last column counts untouched exercises. Taking B out of ABC leaves only A untouched, since C
// slides from third place to second and counts as moved.
test.each([
  ['two that change places', ['AB'], ['BA'], ['moved A', 'moved B'], 0],
  ['one in place of another', ['AB'], ['CB'], ['swapped C'], 1],
  ['one taken out of the middle', ['ABC'], ['AC'], ['moved C', 'removed B'], 1],
  ['one more', ['A'], ['AB'], ['added B'], 1],
  ['one of two alike', ['AA'], ['A'], ['removed A'], 1],
  ['one that goes to another day', ['AB', 'C'], ['A', 'CB'], ['removed B', 'added B'], 2],
  ['nothing', ['AB'], ['AB'], [], 2],
])('%s', (_, before, after, changes, untouched) => {
  const diff = planDiff(draftOf(...before), draftOf(...after), [], []);
  expect(diff.changes.map(({ kind, name }) => `${kind} ${name}`)).toEqual(changes);
  expect(diff.untouched).toBe(untouched);
  expect(diff.isSame).toBe(changes.length === 0);
});

test.each([
  ['other sets', (line: ReturnType<typeof sampleImportLine>) => ({ ...line, sets: 5 })],
  [
    'a drop set',
    (line: ReturnType<typeof sampleImportLine>) => ({
      ...line,
      technique: { kind: 'drop_set' as const, drops: 2 as const, dropPercentOfTop: 0.2 },
    }),
  ],
])('%s are a change, though the exercises are the same', (_, change) => {
  // Two separate calls, so that changing the lines of the draft leaves the plan as it was.
  const [plan, draft] = [draftOf('A'), draftOf('A')];
  for (const session of draft.sessions) session.lines = session.lines.map((line) => change(line as never));
  // An empty list of changes therefore doesn't prove that the drafts are equal; isSame has to be
  // asked.
  expect(planDiff(plan, draft, [], [])).toMatchObject({ changes: [], isSame: false });
});
