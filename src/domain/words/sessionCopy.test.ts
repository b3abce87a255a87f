/*
 * Checks the entries of the session and focus tables that choose between wordings: by number, by a
 * missing value or by a flag. Plain keys aren't covered here.
 */
import { FOCUS_EDIT_COPY } from './focusCopy';
import { SESSION_COPY } from './sessionCopy';

const plain = (text: string) => text.replace(/[\u2066\u2069]/g, '');

test('the words around a workout count as people do', () => {
  // Taking the functions out of the table works because `copyTable` hands them over unchanged and
  // none of them uses `this`.
  const { restForSet, setsLogged, setsOf, planRepRange, lastTimeResult, finishLine } = SESSION_COPY;
  // 3 has a word of its own, while 11 is past the list and 0 has no word, so both show figures.
  expect([3, 11, 0].map((ordinal) => plain(restForSet(90, ordinal)))).toEqual([
    'מנוחה של 90 שניות אחרי הסט השלישי',
    'מנוחה של 90 שניות אחרי סט 11',
    'מנוחה של 90 שניות אחרי סט 0',
  ]);
  expect([0, 1, 2].map(setsLogged)).toEqual(['עוד לא נרשמו סטים', 'נרשם סט אחד', 'נרשמו 2 סטים']);
  // The wording follows the total, not the sets done: a total of 1 and a total of 4 are phrased
  // differently.
  expect([setsOf(0, 1), setsOf(1, 4)]).toEqual(['סטים: 0 מתוך 1', '1 מתוך 4 סטים']);
  expect([planRepRange(10, 10), planRepRange(8, 12)]).toEqual(['10 חזרות', '8 עד 12 חזרות']);
  expect([lastTimeResult(4, null), lastTimeResult(2, 35)]).toEqual(['4 סטים', 'שני סטים · 35 דקות']);
  expect(finishLine(2, 6, '31 דקות', 1)).toBe('2 מתוך 6 תרגילים · 31 דקות עד הסט האחרון · סט אחד');
});

test('a half of a superset counts rounds, and an exercise without a muscle goes by its place', () => {
  expect([FOCUS_EDIT_COPY.setOrdinal(3, true), FOCUS_EDIT_COPY.setOrdinal(3, false)]).toEqual([
    'סבב 3',
    'סט 3',
  ]);
  expect([FOCUS_EDIT_COPY.subtitle(null, 2), FOCUS_EDIT_COPY.subtitle('חזה', 2)]).toEqual([
    'תרגיל 2',
    'חזה · תרגיל 2',
  ]);
});
