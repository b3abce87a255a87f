/*
 * Checks how the room held above the keyboard shrinks from the wanted 100 + 20 = 120 points.
 */
import { focusClearance } from './focusClearance';

// With the field's 48 points, 400 - 300 - 48 leaves 52, while 300 - 300 - 48 is negative and
// becomes 0.
test.each([
  ['before the page is measured', 0, 0, 120],
  ['with room enough', 400, 0, 120],
  ['only as far as the field still fits', 400, 300, 52],
  ['not at all where nothing fits', 300, 300, 0],
])('a field is held above the keyboard: %s', (_, viewport, keyboard, clearance) => {
  expect(focusClearance({ base: 100, tail: 20, field: 48, viewport, keyboard })).toBe(clearance);
});
