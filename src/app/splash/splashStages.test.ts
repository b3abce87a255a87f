/*
 * Checks the conditions under which the splash outlines can be blended point by point, and that
 * the finished mark agrees with its box and with the web page. The shapes are read as the splash
 * uses them, already resampled and placed.
 */
import { readFileSync } from 'node:fs';
import { UMO_GLYPHS } from '@/ui/chrome/umoGlyphs';
import { SPLASH_MARK_BOX } from './markBox';
import { type Outline, SPLASH_A, SPLASH_B, SPLASH_N } from './splashStages';

/**
 * A missing coordinate becomes NaN, which fails the comparisons below instead of passing as 0.
 */
const points = (outline: Outline) =>
  Array.from({ length: outline.length / 2 }, (_, i) => ({
    x: outline[2 * i] ?? NaN,
    y: outline[2 * i + 1] ?? NaN,
  }));

test.each([...SPLASH_A, ...SPLASH_B].map((outline, i) => [i, points(outline)] as const))(
  'outline %i can be blended with any other',
  (_, outline) => {
    expect(outline).toHaveLength(SPLASH_N);
    // The last point is joined to the first, as the polygon is closed.
    const edges = outline.map((from, i) => ({ from, to: outline[(i + 1) % SPLASH_N] ?? from }));
    const lengths = edges.map(({ from, to }) => Math.hypot(to.x - from.x, to.y - from.y));
    // A step across a sharp corner is shorter than the way around it.
    expect(Math.max(...lengths) / Math.min(...lengths)).toBeLessThan(2);

    // The shoelace sum, twice the signed area; with y pointing down, a positive one means
    // clockwise. Outlines that ran in opposite directions would fold through themselves in a
    // blend.
    const area = edges.reduce((sum, { from, to }) => sum + from.x * to.y - to.x * from.y, 0);
    expect(area).toBeGreaterThan(0); // clockwise on the screen

    const ys = outline.map(({ y }) => y);
    const [top, bottom] = [Math.min(...ys), Math.max(...ys)];
    // Points are paired by index, so all outlines have to start near the top, or a blend would
    // also twist the shape.
    expect(outline[0]?.y).toBeLessThan(top + 0.15 * (bottom - top));
  },
);

test('the finished mark fills its box', () => {
  // Entry 2 is the bowl in the one list and the stem in the other.
  const mark = [...points(SPLASH_A[2]), ...points(SPLASH_B[2])];
  const [xs, ys] = [mark.map(({ x }) => x), mark.map(({ y }) => y)];
  const box = [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)];
  box.forEach((side, i) => {
    expect(Math.abs(side - (SPLASH_MARK_BOX[i] ?? NaN))).toBeLessThan(1);
  });
});

test('the page shows the same mark until the app is there, in light and in dark', () => {
  const page = readFileSync('public/index.html', 'utf8');
  // Three pieces mean the path occurs exactly twice, once for each scheme.
  expect(page.split(`d='${UMO_GLYPHS.bowl}${UMO_GLYPHS.stem}'`)).toHaveLength(3);
});
