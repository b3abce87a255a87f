/*
 * Checks that predictFixes leaves a draft as expected after one fix at a time. The helper wraps
 * the given lines in a single session of 20 minutes, offers one candidate with index 7, and
 * returns that session.
 */
import type { ProgramImportLine } from '@/contracts/training/programImportRecords';
import { sampleImportCandidate, sampleImportLine, sampleImportSession } from '@/testing/sampleImport';
import { predictFixes } from './predictFix';

const superset = { kind: 'superset', pairing: 'mixed' } as const;
const dropSet = { kind: 'drop_set', drops: 2, dropPercentOfTop: 0.2 } as const;
/**
 * Points at the second line, so the line at index 0 is the one that may lead a superset.
 */
const place = { sessionIndex: 0, lineIndex: 1 };

const after = (lines: ProgramImportLine[], fix: Parameters<typeof predictFixes>[1][number]) =>
  predictFixes(
    {
      sourceKind: 'manual',
      authority: 'user_self_created',
      sessions: [sampleImportSession({ estimatedMinutes: 20, lines })],
    },
    [fix],
    [sampleImportCandidate({ index: 7, nameEn: 'Plank' })],
  ).sessions[0];

test('a superset ends with its second exercise; a drop set stays', () => {
  const remove = { kind: 'removeLine', ...place } as const;
  // The fix removes the line behind the lead. A superset needs that line and loses its technique;
  // a drop set belongs to the lead alone and keeps it.
  const leadOf = (technique: typeof superset | typeof dropSet) =>
    after([sampleImportLine({ technique }), sampleImportLine()], remove)?.lines;
  expect(leadOf(superset)).toEqual([sampleImportLine()]);
  expect(leadOf(dropSet)).toEqual([sampleImportLine({ technique: dropSet })]);
});

test('minutes follow a change before the service has worked them out', () => {
  const lines = [sampleImportLine(), sampleImportLine()];
  // Taking out one of two equal lines lowers 20 to 11, so a sample line counts 9 minutes.
  expect(after(lines, { kind: 'removeLine', ...place })?.estimatedMinutes).toBe(11);
  const { repMin, repMax, holdSeconds, restSeconds } = sampleImportLine();
  const numbers = { repMin, repMax, holdSeconds, restSeconds, sets: 4 };
  // With four sets the line grows to 9 × 4 / 3 = 12 minutes, three more than before, and the
  // session from 20 to 23.
  expect(after(lines, { kind: 'setNumbers', ...place, ...numbers })?.estimatedMinutes).toBe(23);
});

test('a line that finds its exercise keeps its name and numbers; what doesn’t fit the draft changes nothing', () => {
  const lost: ProgramImportLine = {
    kind: 'unresolved',
    rawName: 'לוח 3x40',
    reason: 'no_candidate',
    sets: 3,
    repMin: null,
    repMax: null,
    holdSeconds: 40,
    restSeconds: null,
  };
  const lines = [sampleImportLine(), lost];
  expect(after(lines, { kind: 'pair', ...place, candidateIndex: 7 })?.lines[1]).toMatchObject({
    kind: 'paired',
    exerciseKey: 'Plank',
    rawName: 'לוח 3x40',
    holdSeconds: 40,
  });
  // No candidate has index 0, and a title of one space is empty once trimmed, so both fixes leave
  // the draft alone.
  expect(after(lines, { kind: 'pair', ...place, candidateIndex: 0 })?.lines).toEqual(lines);
  expect(after(lines, { kind: 'renameSession', sessionIndex: 0, rawTitle: ' ' })?.rawTitle).toBe('Day A');
});
