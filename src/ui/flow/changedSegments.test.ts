/*
 * Checks which segments count as changed, with their new fills, and the order in which they come
 * back.
 */
import { changedSegments } from './changedSegments';

test('segments fill from the first and empty from the last', () => {
  // The third segment stays at 0, so it is left out.
  expect(changedSegments([0, 0, 0], [1, 0.5, 0])).toEqual([
    { index: 0, fill: 1 },
    { index: 1, fill: 0.5 },
  ]);
  // The first change is a drop, 1 to 0.9, so the whole list is reversed.
  expect(changedSegments([1, 0.5, 0], [0.9, 0, 0])).toEqual([
    { index: 1, fill: 0 },
    { index: 0, fill: 0.9 },
  ]);
});
