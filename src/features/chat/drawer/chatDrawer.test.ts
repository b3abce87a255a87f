/*
 * Checks that a slow release settles by place and a flick by direction, with exactly 500 still
 * counting as slow.
 */
import { opensAt } from './chatDrawer';

test.each([
  ['half way', 0.5, 0, false],
  ['just past half way', 0.51, 0, true],
  ['at its beginning, flicked open', 0.02, -501, true],
  ['far open, flicked shut', 0.9, 501, false],
  ['far open, moved slowly back', 0.9, 500, true],
])('a drawer that is let go %s', (_, progress, velocity, opens) => {
  expect(opensAt(progress, velocity)).toBe(opens);
});
