/*
 * Checks the name, the figures and the spoken text that restSide gives for what follows a rest.
 * The rows are copies of one sample row with another load, count or hold flag, so a case differs
 * from its neighbours only in what decides its text.
 */
import { sampleTrack } from '@/testing/sampleTrack';
import { restSide } from './restSide';

const [station] = sampleTrack({});
const row = station?.members[0]?.rows[0];
if (!row) throw new Error('no row');
const bench = { ...row, loadKg: 62.5, reps: 8 };
const pushUp = { ...row, loadKg: 0, reps: 12 };
const plank = { ...row, loadKg: null, reps: 45, hold: true };

const rest = { context: { exerciseName: 'a', setOrdinal: 2, setTotal: 3, sessionStartedAt: null } };
const openEnded = { context: { ...rest.context, setTotal: null } };

// A case without a fifth value expects the spoken text to equal the figures, and null figures then
// count as undefined.
test.each([
  ['the next set', { row: bench }, 'סט 2 מתוך 3', '62.5 × 8', '62.5 ק״ג, 8 חזרות'],
  ['a set of an open number', { rest: openEnded, row: pushUp }, 'סט 2', '12 חזרות'],
  ['a hold', { row: plank }, 'סט 2 מתוך 3', '45 שניות'],
  [
    'a hold with a weight',
    { row: { ...plank, loadKg: 10 } },
    'סט 2 מתוך 3',
    '10 ק״ג · 45 שניות',
    '10 ק״ג, 45 שניות',
  ],
  ['a set without a count', { row: { ...row, reps: null } }, 'סט 2 מתוך 3', null],
  [
    'a round',
    { pairRows: [bench, undefined, pushUp] },
    'סבב 2 מתוך 3',
    '62.5 × 8 · 12 חזרות',
    '62.5 ק״ג, 8 חזרות, 12 חזרות',
  ],
  ['another exercise', { row: bench, next: { name: 'פלאנק', row: plank } }, 'פלאנק', '45 שניות'],
])('a rest leads to %s', (_, input, upNext, figures, spoken = figures ?? undefined) => {
  // The case's input is spread last, so it can replace rest, row and next.
  const side = restSide({ rest, row: undefined, next: null, ...input });
  // Takes out the invisible direction isolates, so the expected strings can be typed plainly.
  const plain = (text: string | null | undefined) => text?.replace(/[\u2066\u2069]/g, '');
  expect({ upNext: side.upNext, figures: plain(side.figures), spoken: plain(side.spoken) }).toEqual({
    upNext,
    figures: figures ?? undefined,
    spoken,
  });
});
