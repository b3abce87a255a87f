/*
 * Moves through a row of four by key and wraps at both ends: (3 + 1) % 4 is 0, and (0 - 1 + 4) % 4
 * is 3.
 */
import { rovingPlace } from './rovingPlace';

test.each([
  ['ArrowLeft', 0, 1],
  ['ArrowLeft', 3, 0],
  ['ArrowRight', 3, 2],
  ['ArrowRight', 0, 3],
  ['Home', 2, 0],
  ['End', 1, 3],
  ['Enter', 1, null],
])('%s takes the focus from tab %i to %s', (key, from, to) => {
  expect(rovingPlace(key, from, 4)).toBe(to);
});
