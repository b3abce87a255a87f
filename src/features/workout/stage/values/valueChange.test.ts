/*
 * Checks the plain rules behind choosing a value: which rows a change reaches, where it begins,
 * how minutes are stored and how it is taken back.
 */
import { sampleTrack } from '@/testing/sampleTrack';
import { firstValue, patchOf, restoreRows, rowsToChange, shownTarget } from './valueChange';

const rows = sampleTrack({ sets: 5, done: 1 })[0]?.members[0]?.rows ?? [];
/**
 * The second of five rows and the first that isn't logged, so its ordinal is 2.
 */
const [, open] = rows;
if (!open) throw new Error('no rows');
const cardio = { ...open, hold: true, cardio: true as const };

test('a new value goes on to the open sets that follow, and a correction stays alone', () => {
  const ordinals = (change: Parameters<typeof rowsToChange>[0]) =>
    rowsToChange(change).map(({ ordinal }) => ordinal);
  // `at` is an index from 0 while ordinals count from 1, so index 2 begins at ordinal 3.
  expect(ordinals({ rows, at: 2, alone: false })).toEqual([3, 4, 5]);
  expect(ordinals({ rows, at: 0, alone: true })).toEqual([1]);
  // The row at index 0 is logged and is passed over, even though the change begins there.
  expect(ordinals({ rows, at: 0, alone: false })).toEqual([2, 3, 4, 5]);
  expect(ordinals({ rows, at: 9, alone: false })).toEqual([]);
});

test.each([
  ['the value', { loadKg: 62.5, targetLoadKg: 60 }, 62.5],
  ['the target', { loadKg: null, targetLoadKg: 60 }, 60],
  ['the least', { loadKg: null, targetLoadKg: null }, 0],
])('choosing a weight begins at %s', (_, values, first) => {
  expect(firstValue('load', { ...open, ...values })).toBe(first);
});

test('minutes are chosen and kept as seconds', () => {
  // 150 seconds are two and a half minutes, and are shown as 3.
  expect(firstValue('reps', { ...cardio, reps: 150 })).toBe(3);
  expect(shownTarget('reps', { ...cardio, targetRepsCount: 600 })).toBe(10);
  expect(patchOf('reps', 4, cardio)).toEqual({ reps: 240 });
  expect(patchOf('reps', 4, open)).toEqual({ reps: 4 });
});

test('taking a change back leaves what was typed before it', () => {
  const told: string[] = [];
  // The first row was a draft and gets its values back; the second had none, so its draft is
  // thrown away.
  restoreRows([{ ...open, state: 'draft', reps: 7, loadKg: 50 }, open], {
    setDraft: (_, { reps, loadKg }) => told.push(`${reps} × ${loadKg}`),
    discardDraft: ({ ordinal }) => told.push(`discard ${ordinal}`),
  });
  expect(told).toEqual(['7 × 50', 'discard 2']);
});
