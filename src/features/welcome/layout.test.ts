/*
 * Checks the arithmetic of the layout against one base window, of which each test changes a few
 * fields.
 */
import { type CopyHeights, prefaceLayout } from './layout';

const window = { width: 390, height: 844, topInset: 47, bottomInset: 34, copyHeights: {} };

test('the sheet is as tall as its longest copy', () => {
  const height = (copyHeights: CopyHeights) => prefaceLayout({ ...window, copyHeights }).copyHeight;
  // The least height of 164 holds for no copy and for copies below it; 171.2 exceeds it and is
  // rounded up.
  expect(height({})).toBe(164);
  expect(height({ 1: 90, 2: 120 })).toBe(164);
  expect(height({ 1: 150, 2: 171.2, 3: 120, 4: 90 })).toBe(172);
});

test('below 700 points the sheet gives way to the scene', () => {
  const copyHeights = { 1: 120 };
  const short = prefaceLayout({ ...window, height: 699, copyHeights });
  const regular = prefaceLayout({ ...window, height: 700, copyHeights });
  expect([short.copyHeight, short.copyGap]).toEqual([120, 22]);
  expect([regular.copyHeight, regular.copyGap]).toEqual([164, 34]);
});

test('its foot keeps clear of the edge with and without a system bar', () => {
  expect(prefaceLayout({ ...window, bottomInset: 0 }).footInset).toBe(26);
  expect(prefaceLayout(window).footInset).toBe(34);
});

test('where there is room the composition stands on the sheet at its own size', () => {
  const { scale, top, sheetHeight, umoBoost } = prefaceLayout({ ...window, height: 950 });
  expect([scale, umoBoost]).toEqual([1, 1]);
  // The sheet is 24 + 7 + 34 + 164 + 114 + 34 = 377 tall, so the top is 950 − 377 − 4 − 426 = 143.
  expect(top + 426 + 4 + sheetHeight).toBe(950);
});

test.each([
  ['narrow', { width: 320, height: 950 }],
  ['short', { width: 360, height: 640 }],
  ['tiny', { width: 320, height: 300 }],
])('a %s window shrinks the composition, never the coach', (_, size) => {
  // Width limits the narrow window, 320 × 0.96 / 329 ≈ 0.93. Room limits the others: 374 of 426
  // points is about 0.88, and 34 of 426 about 0.08.
  const { scale, top, slack, slideWidth, umoBoost } = prefaceLayout({ ...window, ...size });
  expect(scale).toBeLessThan(1);
  expect(top).toBeGreaterThanOrEqual(47 + 14);
  expect(umoBoost).toBeGreaterThanOrEqual(1);
  expect([slack, slideWidth].every(Number.isFinite)).toBe(true);
});
