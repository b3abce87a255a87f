/*
 * Checks the two ways a word gets its offset, in its own widths to the right: `slideAt` from the
 * position of the pages, `pushAt` from the progress of a change.
 */
import { pushAt, slideAt } from './slide';

test.each([
  ['stands in its place on its own page', [true, false], 0, 0],
  ['leaves to the right as the next page comes', [true, false, false], 0.25, 0.25],
  ['comes from the left with the next page', [false, true], 0.25, -0.75],
  ['stays while both pages wear it', [true, true, false], 0.5, 0],
  ['is out of sight on pages of others', [false, false, true], 0.5, 1],
  ['is out of sight while a page before it stands still', [false, true], 0, 1],
  ['stays beyond the ends', [true, true], -0.2, 0],
])('a word %s', (_, worn, position, slide) => {
  // For `[false, true]` at 0.25 the word is on the coming page: 0.25 - 1 = -0.75.
  expect(slideAt(worn, position)).toBe(slide);
});

test('a word that is replaced leaves to the other side', () => {
  const change = { from: 'log', to: 'rest', side: -1 } as const;
  expect(['log', 'rest', 'other'].map((word) => pushAt(change, word, 0.25))).toEqual([0.25, -0.75, 1]);
  expect(pushAt(change, 'log', 1)).toBe(1);
  // (1 - 1) * -1 is -0, which `toBe(0)` would refuse.
  expect(pushAt(change, 'rest', 1)).toBeCloseTo(0);
});
