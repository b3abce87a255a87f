/*
 * Checks how touches become steps, on a scale that runs from right to left, and where a released
 * thumb lands.
 */
import { clampEffort, effortPosition, effortStep, landingStep } from './effortScale';

test.each([
  [0, 200, 5],
  [200, 200, 1],
  [-30, 200, 5],
  [260, 200, 1],
  [100, 200, 3],
])('a touch %i points from the left of %i is step %i', (offset, width, step) => {
  expect(clampEffort(effortPosition(offset, width) ?? 0)).toBe(step);
});

test('a track that has no width yet has no steps', () => {
  expect(effortPosition(50, 0)).toBeNull();
});

test('only whole steps have a word, and only the last one is the edge', () => {
  expect([null, 0, 6, 2.5].map(effortStep)).toEqual([null, null, null, null]);
  expect([1, 4, 5].map((value) => effortStep(value)?.edge)).toEqual([false, false, true]);
});

// The first: 2.4 + 6 × 0.06 + 0.15 = 2.91, so step 3. The third: 2.6 − 0.06 − 0.15 = 2.39, so step
// 2.
test.each([
  ['thrown on, it takes the next step', 2.4, 6, 3],
  ['standing, it takes the nearest', 2.4, 0, 2],
  ['on its way back, it leans back', 2.6, -1, 2],
  ['thrown off the scale, it takes the last', 4.9, 90, 5],
])('a thumb is let go: %s', (_, position, speed, step) => {
  expect(landingStep(position, speed)).toBe(step);
});
