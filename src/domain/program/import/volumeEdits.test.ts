/*
 * Checks the volume board and the edits made from it, on small drafts written as text. Each draft
 * is built by `draftOf` from lines of an exercise and its sets, paired with two candidates that
 * both train the front arm, one as a helper and one as its main work. The cases go from counting
 * and limits to fixes, the places left after them, and the sets and days for new exercises.
 */
import {
  sampleImport,
  sampleImportCandidate,
  sampleImportLine,
  sampleImportSession,
} from '@/testing/sampleImport';
import { brokenCeiling, volumeBoard } from './volumeBoard';
import { addedExercises, dayChoices, placesAfter, startingSets, volumeFixes } from './volumeEdits';

/**
 * Row names two muscles of the back, so it shows that a group is counted once per set. Its biceps
 * are secondary and add half a set.
 */
const candidates = [
  sampleImportCandidate({ nameEn: 'Row', muscles: ['lats', 'middle back'], secondaryMuscles: ['biceps'] }),
  sampleImportCandidate({ index: 1, nameEn: 'Curl', muscles: ['biceps'], secondaryMuscles: [] }),
];
const { band } = sampleImport();
if (!band) throw new Error('the sample has a band');

/** Days of lines such as "Row 3". */
const draftOf = (...days: string[][]) => ({
  sourceKind: 'manual' as const,
  authority: 'user_self_created' as const,
  sessions: days.map((lines) =>
    sampleImportSession({
      proposedTitle: null,
      lines: lines.map((line) => {
        const [exerciseKey = '', sets] = line.split(' ');
        return sampleImportLine({ exerciseKey, sets: Number(sets) });
      }),
    }),
  ),
});

test('a set counts once for each group that it trains, and half for those that help', () => {
  // Back gets 10 from Row; front arm gets 10 × 0.5 + 3 = 8. Back is thus the one row that isn't
  // off its range.
  const { rows, offRange } = volumeBoard(draftOf(['Row 10', 'Curl 3']), candidates, band);
  const sets = Object.fromEntries(rows.map((row) => [row.group, [row.sets, row.zone]]));
  expect(sets).toMatchObject({ back: [10, 'on_target'], front_arm: [8, 'below_target'] });
  expect(offRange).toHaveLength(rows.length - 1);
});

test('a limit is broken above it, not at it', () => {
  // The second day adds a fixed 15 sets, so that the week can pass its limit while neither day
  // passes its own.
  const broken = (sets: number) =>
    brokenCeiling({ ...sampleImport(), candidates, draft: draftOf([`Curl ${sets}`], ['Curl 15']) });
  // 15 + 15 = 30 stands at the ceiling and passes; one set more makes 31.
  expect(broken(15)).toBeNull();
  expect(broken(16)).toEqual({ kind: 'muscle', sets: 31, ceiling: 30 });
  // 26 + 15 = 41 is over the muscle's ceiling too, yet the session is what gets reported.
  expect(broken(26)).toMatchObject({ kind: 'session', sessionIndex: 0 });
});

test('no fix moves the line of another', () => {
  const draft = draftOf(['Row 3', 'Curl 3', 'Row 4']);
  // The first two lines go and the third gets 5 sets, so its new number must be set while it still
  // stands at 2.
  const edits = [null, null, 5].map((sets, lineIndex) => [
    `0:${lineIndex}`,
    { sessionIndex: 0, lineIndex, sets },
  ]);
  const fixes = volumeFixes(
    draft,
    new Map(edits as [string, { sessionIndex: 0; lineIndex: number; sets: null }][]),
  );
  expect(fixes.map((fix) => [fix.kind, 'lineIndex' in fix && fix.lineIndex])).toEqual([
    ['setNumbers', 2],
    ['removeLine', 1],
    ['removeLine', 0],
  ]);
  const line = (lineIndex: number, sessionIndex = 0) => ({ sessionIndex, lineIndex });
  expect(placesAfter([line(1), line(2), line(2, 1)], fixes)).toEqual([line(0), line(2, 1)]);
});

test.each([
  ['what is missing', { shortBy: 12.2, perSession: 20 }, 13],
  ['as far as one workout bears it', { shortBy: 12.2, perSession: 6 }, 6],
  ['one set at least', { shortBy: 0.5, perSession: 6 }, 1],
  ['or what the others mostly have, rather less than more', { shortBy: 0, perSession: 2 }, 3],
])('a new exercise gets %s', (_, given, sets) => {
  // Curl has 3 and 4 sets twice each, and the tie goes to 3. Row's 9 don't count, as it only helps
  // the front arm.
  const draft = draftOf(['Curl 3', 'Curl 4'], ['Curl 4', 'Curl 3', 'Row 9']);
  expect(startingSets({ draft, candidates, group: 'front_arm', ...given })).toBe(sets);
});

test('several new exercises share what is missing; days with one name are told apart', () => {
  const draft = draftOf(['Curl 3'], ['Curl 2', 'Row 1']);
  const added = addedExercises({
    draft,
    candidates,
    band: { ...band, perSession: { ...band.perSession, value: 4 } },
    group: 'front_arm',
    sessionIndex: 1,
    picked: [0, 1],
  });
  // The new lines follow the two that the day has. The first takes the 4 that a session bears, the
  // second the rest, rounded up to 1.
  expect(
    added.fixes.flatMap((fix) => (fix.kind === 'setNumbers' ? [[fix.lineIndex, fix.sets]] : [])),
  ).toEqual([
    [2, 4],
    [3, 1],
  ]);
  const days = dayChoices(draft, candidates, 'front_arm');
  expect(days.map(({ title, isShortest }) => [title, isShortest])).toEqual([
    ['Day A (1)', true],
    ['Day A (2)', false],
  ]);
});
