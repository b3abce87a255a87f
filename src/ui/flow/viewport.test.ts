/*
 * Checks the two calculations behind a flow's layout and progress: the room kept above the
 * keyboard, and the order in which segments move.
 */
import { changedSegments, focusClearance } from './viewport';

// Wanted is 100 + 20 = 120. An unmeasured page, with viewport 0, gets all of it; otherwise the
// limit is viewport - keyboard - 48.
test.each([
  ['before the page is measured', 0, 0, 120],
  ['with room enough', 400, 0, 120],
  ['only as far as the field still fits', 400, 300, 52],
  ['not at all where nothing fits', 300, 300, 0],
])('a field is held above the keyboard: %s', (_, viewport, keyboard, clearance) => {
  expect(focusClearance({ base: 100, tail: 20, field: 48, viewport, keyboard })).toBe(clearance);
});

test('segments fill from the first and empty from the last', () => {
  expect(changedSegments([0, 0, 0], [1, 0.5, 0])).toEqual([
    { index: 0, fill: 1 },
    { index: 1, fill: 0.5 },
  ]);
  // A drop in the first changed segment turns the order round, so index 1 empties before index 0
  // does.
  expect(changedSegments([1, 0.5, 0], [0.9, 0, 0])).toEqual([
    { index: 1, fill: 0 },
    { index: 0, fill: 0.9 },
  ]);
});
