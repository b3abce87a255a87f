import { sampleImportLine, sampleImportSession } from '@/contracts/training/sampleImport';
import { planDiff } from './planDiff';

const draftOf = (...days: string[]) => ({
  sourceKind: 'manual' as const,
  authority: 'user_self_created' as const,
  sessions: days.map((keys) =>
    sampleImportSession({
      lines: [...keys].map((exerciseKey) => sampleImportLine({ exerciseKey, rawName: exerciseKey })),
    }),
  ),
});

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
});
