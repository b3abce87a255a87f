/*
 * Checks the extra touch margin: 24 points lack 20, so 10 a side.
 */
import { glassIconButtonHitSlop } from './roundControl';

test.each([
  [24, 10],
  [44, 0],
  [60, 0],
])('a control of %s points reaches %s beyond its edges', (size, slop) => {
  expect(glassIconButtonHitSlop(size)).toBe(slop);
});
