import {
  delta,
  fmt,
  formatCompactNumber,
  formatNumber,
  formatPace,
  isolateLtr,
  kg,
  kgTenth,
  mmss,
  paceMinKm,
} from './format';

const ltr = (text: string) => `\u200e${text}`;

test.each([
  ['halves go up', fmt(2.5), '3'],
  ['also below zero', fmt(-2.5), ltr('-2')],
  ['thousands are grouped', fmt(12345.4), '12,345'],
  ['nothing shows no minus', fmt(-0.4), '0'],
  ['halves go away from zero', formatNumber(-2.5), ltr('-3')],
  ['digits are padded', formatNumber(1.5, 2), '1.50'],
  ['rounded to nothing', formatNumber(-0.04, 1), '0.0'],
  ['small stays whole', formatCompactNumber(999.6), '1,000'],
  ['thousands', formatCompactNumber(1250), '1.3K'],
  ['a round thousand', formatCompactNumber(1000), '1.0K'],
  ['a whole weight', kg(80), '80'],
  ['a broken weight', kg(80.25), '80.3'],
  ['a weight that rounds to a whole one', kg(9999.99), '10000'],
  ['always a decimal', kgTenth(80), '80.0'],
  ['no change', delta(0), ltr('0.0')],
  ['a gain', delta(1.25, 'ק״ג'), ltr('+1.3 ק״ג')],
  ['a loss too small to show keeps its sign', delta(-0.04, 'ק״ג'), ltr('-0.0 ק״ג')],
  ['a timer rounds down', mmss(59.9), '0:59'],
  ['a timer', mmss(125), '2:05'],
  ['a timer that ran out', mmss(-0.2), '0:00'],
  ['a pace', formatPace(299.6), '5:00'],
  ['an impossible pace', formatPace(-3), '0:00'],
  ['a range inside Hebrew', isolateLtr('5–11'), '\u20665–11\u2069'],
])('%s', (_, text, expected) => {
  expect(text).toBe(expected);
});

test('a pace needs some distance', () => {
  expect(paceMinKm(600, 2)).toBe(300);
  expect(paceMinKm(600, 0.04)).toBeNull();
  expect(paceMinKm(600, null)).toBeNull();
});
