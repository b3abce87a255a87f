/*
 * Checks that a cap is only ever lowered by the caller, and where stacked layouts begin.
 */
import { capFontScale, cappedFontSizeMultiplier, usesAccessibilityLayout } from './fontScale';

test.each([
  [undefined, 'dense', 1.353],
  [0, 'reading', 3.571],
  [1.6, 'dense', 1.353],
  [1.6, 'reading', 1.6],
  [1.2, 'dense', 1.2],
] as const)('a cap of %s on a %s surface is %s', (multiplier, surface, cap) => {
  expect(cappedFontSizeMultiplier(multiplier, surface)).toBe(cap);
});

test('small text stays small, and only reading surfaces reach the stacked layouts', () => {
  // 2 is cut to 1.353, short of the 1.4 that stacks; exactly 1.4 on a reading surface already
  // counts.
  expect(capFontScale(0.85)).toBe(0.85);
  expect(usesAccessibilityLayout(capFontScale(2))).toBe(false);
  expect(usesAccessibilityLayout(capFontScale(1.4, 'reading'))).toBe(true);
});
