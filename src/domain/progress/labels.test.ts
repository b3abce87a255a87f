import { changeBetween, normalizeTrend, relativeDayLabel, shortNumber, signed } from './labels';

const MARK = '\u200e';

test('figures keep only the decimals that say something', () => {
  expect([shortNumber(8000), shortNumber(12.56, 1), shortNumber(78, 1), shortNumber(0.45, 2)]).toEqual([
    '8,000',
    '12.6',
    '78',
    '0.45',
  ]);
});

test.each([
  [80.4, 80.39999999999998, '0'],
  [90, 87, '-3'],
  [80, 80.5, '+0.5'],
])('from %d to %d is a change of %s', (from, to, text) => {
  expect(signed(changeBetween(from, to)).replaceAll(MARK, '')).toBe(text);
});

test.each([
  ['2026-03-01', 'היום'],
  ['2026-02-27', 'היום'],
  ['2026-03-02', 'אתמול'],
  ['2026-03-11', 'לפני 10 ימים'],
])('seen from %s, the first of March was %s', (today, label) => {
  expect(relativeDayLabel('2026-03-01', today)).toBe(label);
});

test.each([
  [[80], []],
  [
    [80, 80],
    [0.5, 0.5],
  ],
  [
    [80, 82, 81],
    [0, 1, 0.5],
  ],
])('the line of %j runs through %j', (values, line) => {
  expect(normalizeTrend(values)).toEqual(line);
});
