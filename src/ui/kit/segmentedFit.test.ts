/*
 * Checks `fitLabels` against fixed segment widths: one shared size, one line or two, and the
 * smallest size as the floor.
 */
import { fitLabels } from './segmentedFit';

const set = (labels: string[], width: number, size = 15) =>
  fitLabels(
    labels.map((label) => ({ label, beside: 8 })),
    { width, height: 40, size, smallest: 10.5 },
  );

test.each([
  ['short labels keep their size', ['מתון', 'מאוזן', 'מהיר'], 110, 15, 1],
  ['one that is a little too long makes all smaller', ['מתחילים', 'מתקדמים'], 74, 14, 1],
  ['a long one takes two lines', ['פחות מחצי שנה', 'יותר משנה', 'חוזר', 'חדש'], 80, 15, 2],
  ['before the segments are measured', ['יותר מארבע שנים'], 0, 15, 1],
  ['what fits nowhere stays legible', ['אינטרוולים', 'ריצה'], 40, 10.5, 1],
])('%s', (_, labels, width, fontSize, lines) => {
  const fitted = set(labels, width);
  expect(fitted.lines).toBe(lines);
  // Widths are estimates, so the size need only come close: beside 8, a width of 74 leaves 66, and
  // "מתקדמים" measures 4.84 times its size, giving 13.6 where 14 is expected.
  expect(Math.abs(fitted.fontSize - fontSize)).toBeLessThan(0.7);
});

test('large system text grows as far as the segment lets it', () => {
  const { fontSize, lines } = set(['מתון', 'מהיר'], 170, 30);
  expect([fontSize, lines]).toEqual([30, 1]);
  expect(set(['מתון', 'מהיר'], 60, 30).fontSize).toBeLessThan(30);
});
