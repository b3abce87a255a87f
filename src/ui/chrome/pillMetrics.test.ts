/*
 * Pins down the arithmetic that places live pills above the tab bar, with the results written out
 * as numbers.
 */
import { livePillBottom, livePillClearance, livePillHeight, livePillStackBottom } from './pillMetrics';

// Two pills take 54 + 16 + 54 + 8 = 132. A scale of 0.8 counts as 1, and 3 is capped, adding only
// 0.6 * 26 = 15.6.
test.each([
  [0, 1, 0],
  [1, 1, 70],
  [2, 1, 132],
  [1, 0.8, 70],
  [1, 3, 85.6],
])('%s pills at a text scale of %s take %s', (count, scale, room) => {
  expect(livePillClearance(count, scale)).toBeCloseTo(room, 5);
});

test('pills grow with their text, and the upper one makes room', () => {
  expect(livePillHeight(1.6)).toBeCloseTo(69.6, 5);
  // 96 for the lower pill's place, 54 for its height and 8 between the two.
  expect(livePillStackBottom(96, 1)).toBe(158);
});

test.each([
  ['unmeasured', 0, 96],
  ['at the very foot of the screen', 66, 72],
  ['over a gesture line', 90, 96],
  ['over three system buttons', 114, 120],
])('the lowest pill clears a tab bar %s', (_, barHeight, bottom) => {
  expect(livePillBottom(barHeight)).toBe(bottom);
});
