/*
 * The inset cancels out: 14 + 52 + 16 gives 82, and the scrim adds 88.
 */
import { flowFooterClearance } from './flowFooter';

test.each([
  [0, 1, false, 82],
  [34, 1, false, 82],
  [34, 1, true, 170],
  [48, 2, false, 100],
])('over an inset of %s at text scale %s, scrim %s: %s', (inset, scale, scrim, room) => {
  expect(flowFooterClearance(inset, scale, scrim)).toBe(room);
});
