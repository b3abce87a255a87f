import { glassGlyphPointSize, glassIconButtonHitSlop } from './roundControl';

test.each([
  [24, 10],
  [44, 0],
  [60, 0],
])('a control of %s points reaches %s beyond its edges', (size, slop) => {
  expect(glassIconButtonHitSlop(size)).toBe(slop);
});

test.each([
  ['xmark', 24, 12],
  ['xmark', 44, 17],
  ['plus', 34, 17],
  ['chevron.right', 12, 15],
])('%s on %s points is drawn at %s', (symbol, size, glyph) => {
  expect(glassGlyphPointSize(symbol, size)).toBe(glyph);
});
