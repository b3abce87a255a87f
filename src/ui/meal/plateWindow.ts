import type { ReadingItemRegion } from '@/contracts/nutrition/readingItems';

/** Left, top, right, bottom, in thousandths of a photo. */
export type PhotoBox = ReadingItemRegion['box'];

const WHOLE = 1000;

/**
 * Where something lies on a photo of which the coach saw only what the camera's window showed: the coach counts in
 * that, and the trainee sees all of it.
 */
export function onWholePhoto({ box, polygon }: ReadingItemRegion, window?: PhotoBox): ReadingItemRegion {
  if (!window) return { box, polygon };
  const across = (x: number) => Math.round(window[0] + (x * (window[2] - window[0])) / WHOLE);
  const down = (y: number) => Math.round(window[1] + (y * (window[3] - window[1])) / WHOLE);
  const [left, top, right, bottom] = box;
  return {
    box: [across(left), down(top), across(right), down(bottom)],
    polygon: polygon?.map(([x, y]) => [across(x), down(y)]),
  };
}
