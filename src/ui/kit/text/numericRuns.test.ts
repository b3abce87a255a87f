/*
 * Pins how a text is cut into words and figures and where `keepTogether` places its no-break
 * spaces.
 */
import { keepTogether, splitNumericRuns } from './numericRuns';

test.each([
  ['ארוחה 5:30 היום', ['ארוחה ', ' היום'], ['5:30']],
  ['8-10', [], ['8-10']],
  ['~1,250 / -5%', ['~', ' ', ' '], ['1,250', '/', '-5%']],
  ['💪3/4', ['💪'], ['3/4']],
  ['', [], []],
])('"%s" parts into words and figures', (text, words, figures) => {
  const runs = splitNumericRuns(text);
  const pick = (numeric: boolean) => runs.filter((run) => run.numeric === numeric).map((run) => run.text);
  expect(pick(false)).toEqual(words);
  expect(pick(true)).toEqual(figures);
  // The runs put back together must give the text itself, so a character that neither pattern
  // takes would show up here.
  expect(runs.map((run) => run.text).join('')).toBe(text);
});

test('a line of facts breaks between them, not between a number and what it counts', () => {
  expect(keepTogether('6 תרגילים · 12 סטים')).toBe('6\u00a0תרגילים\u00a0· 12\u00a0סטים');
  expect(keepTogether('דקה אחת · שני סטים')).toBe('דקה\u00a0אחת\u00a0· שני\u00a0סטים');
  // Without a " · " the line is no row of facts, so its spaces stay plain.
  expect(keepTogether('עוד 12 סטים')).toBe('עוד 12 סטים');
});
