/*
 * Checks one full sway, and that negative time counts as zero.
 */
import { drift } from './landscape';

test.each([
  [-5, 0],
  [12_000, 0.5],
  [24_000, 1],
  [36_000, 0.5],
  [48_000, 0],
])('after %d ms the sway stands at %d', (elapsed, way) => {
  expect(drift(elapsed)).toBeCloseTo(way);
});
