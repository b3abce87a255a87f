/*
 * Checks the tokens by their results: the saved style sheet, a few text sizes, and the colours
 * each scheme gives.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { schemeCssVariables, traineeColor } from './schemeColors';
import { fontSizes } from './tokens';
import { tokensCss } from './tokensCss';

test('the style sheet is up to date (npx tsx scripts/tokens.ts)', () => {
  expect(readFileSync(join(__dirname, 'tokens.css'), 'utf8')).toBe(tokensCss());
});

test.each([
  ['title', 22, 31],
  ['4xl', 48, 53],
  ['consistency-day', 8.5, 8.5],
  ['focus-title', 24, 27],
] as const)('text-%s is %s on %s', (name, size, lineHeight) => {
  // 22 × 1.4 = 30.8 gives 31; the last two rows are written by hand, not computed.
  expect(fontSizes[name]).toEqual({ size, lineHeight });
});

test('artwork ink is the same in both schemes', () => {
  expect(traineeColor('artwork-foreground', 'dark')).toBe(traineeColor('artwork-foreground', 'light'));
});

test('only the dark scheme can be given as variables', () => {
  const dark = schemeCssVariables('dark');
  expect(Object.keys(dark)).toHaveLength(96);
  // `#02c65f` in decimal: c6 is 198, 5f is 95.
  expect(dark).toMatchObject({ '--background': '9 9 11', '--brand': '2 198 95' });
  // The light `splash-coin-glow` has eight digits, its alpha included.
  expect(() => schemeCssVariables('light')).toThrow('expected a #rrggbb token, got #2ad66be6');
});
