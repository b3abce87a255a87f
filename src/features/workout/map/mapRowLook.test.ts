/*
 * Puts each sample through both functions and compares kind and text in one go. `of` is the
 * argument of `sampleTrack`, and just the first station of the track is looked at.
 */
import { sampleTrack } from '@/testing/sampleTrack';
import { mapRowKind, mapRowProgress } from './mapRowLook';

type Sample = Parameters<typeof sampleTrack>[0];

/**
 * The two skipped cases differ in their sets: two done are counted, none gives the word for
 * skipping.
 */
const CASES: { what: string; of: Sample; kind: string; says: string }[] = [
  {
    what: 'an exercise with warm-up sets',
    of: { sets: 4, done: 1, prep: [3, 2] },
    kind: 'open',
    says: 'חימום 2 מתוך 3 · 1 מתוך 4 סטים',
  },
  { what: 'a finished one', of: { sets: 2, done: 2 }, kind: 'finished', says: '2 מתוך 2 סטים' },
  {
    what: 'a skipped one with sets',
    of: { sets: 3, done: 2, skipped: true },
    kind: 'skipped',
    says: 'שני סטים',
  },
  { what: 'a skipped one', of: { skipped: true }, kind: 'skipped', says: 'דילוג' },
];

test.each(CASES)('$what', ({ of, kind, says }) => {
  const [station] = sampleTrack(of);
  if (!station) throw new Error('no station');
  expect([mapRowKind(station), mapRowProgress(station)]).toEqual([kind, says]);
});
