/*
 * Checks which digits keep their key when a figure changes, and how shares become whole
 * percentages.
 */
import { splitGlyphs, toPercent } from './numberModel';

/**
 * Gives "old>new" for each digit whose key was there before; from 99 to 100 the leading 1 is new
 * and left out.
 */
const keptDigits = (before: string, after: string) => {
  const old = new Map(splitGlyphs(before).map(({ key, digit }) => [key, digit]));
  return splitGlyphs(after).flatMap(({ key, char, digit }) =>
    digit !== null && old.has(key) ? [`${old.get(key)}>${char}`] : [],
  );
};

test.each([
  ['99', '100', ['9>0', '9>0']],
  ['999', '1,250', ['9>2', '9>5', '9>0']],
  ['7.5', '8', ['7>8']],
  ['82 ק״ג', '82.5 ק״ג', ['8>8', '2>2']],
  ['1:05', '0:59', ['1>0', '0>5', '5>9']],
])('from %s to %s every digit keeps its place', (before, after, kept) => {
  expect(keptDigits(before, after)).toEqual(kept);
});

// Shares are held between 0 and 100 per cent, and NaN counts as 0.
test.each([
  [0.125, 13],
  [0.994, 99],
  [2, 100],
  [-1, 0],
  [Number.NaN, 0],
  [Number.POSITIVE_INFINITY, 100],
])('a share of %s is %i per cent', (share, percent) => {
  expect(toPercent(share)).toBe(percent);
});
