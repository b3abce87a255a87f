/*
 * Pins the exact Hebrew wording that a set's values lead to, in the delete question and in the
 * notice of refused sets.
 */
import { undoSetQuestion } from './undoSet';
import { refusalSubtitle, refusalTitle } from './writeFailure';

/**
 * Numbers come wrapped in invisible direction marks, which would make equal-looking strings
 * differ.
 */
const plain = (text: string) => text.replace(/[\u2066\u2069]/g, '');
const row = { committed: null, reps: 8, loadKg: 62.5, hold: false };

// Saved values win over typed ones, a load of 0 is still named, and 180 seconds read as 3 minutes
// while 150 stay seconds.
test.each([
  [row, 'למחוק 8 חזרות עם 62.5 ק״ג?'],
  [{ ...row, committed: { reps: 1, loadKg: 0 } }, 'למחוק חזרה אחת עם 0 ק״ג?'],
  [{ ...row, loadKg: null }, 'למחוק 8 חזרות?'],
  [{ ...row, hold: true, reps: 180, loadKg: null }, 'למחוק החזקה של 3 דקות?'],
  [{ ...row, hold: true, reps: 150, loadKg: 10 }, 'למחוק החזקה של 150 שניות עם 10 ק״ג?'],
  [{ ...row, hold: true, cardio: true as const, reps: 1200 }, 'למחוק 20 דקות?'],
  [{ ...row, reps: null }, 'למחוק את הסט?'],
  [undefined, 'למחוק את הסט?'],
])('%j is asked about as "%s"', (asked, title) => {
  expect(plain(undoSetQuestion(asked, 'סקוואט').title)).toBe(title);
});

test('a refused set is named, several are counted', () => {
  const at = { name: 'סקוואט', ordinal: 2, lane: 'prep' as const };
  expect([refusalTitle({ operation: 'edit', count: 1 }), refusalSubtitle({ at, count: 1 })]).toEqual([
    'התיקון לא נשמר',
    'סקוואט · סט חימום 2',
  ]);
  // From two on, the place is dropped although it is known.
  expect([refusalTitle({ operation: 'log', count: 2 }), refusalSubtitle({ at, count: 2 })]).toEqual([
    'שני סטים לא נשמרו',
    undefined,
  ]);
});
