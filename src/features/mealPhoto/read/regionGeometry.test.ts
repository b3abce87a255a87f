/*
 * Checks the geometry that places a region on a photo, with numbers worked out for one portrait
 * frame and one picture. The focus cases run the chain that the plate uses: cover box, points,
 * vertical focus, then the sideways pan at the zoom just found. The others check input without
 * size and the exact SVG paths.
 */
import type { ReadingItemRegion } from '@/contracts/nutrition/readingItems';
import {
  cornersPath,
  coverBox,
  regionFocus,
  regionFramePoints,
  regionPan,
  scrimPath,
} from './regionGeometry';

/**
 * The picture covers this frame at a scale of 0.211, which gives a box of 633 by 844: nothing is
 * cut off in height, and 121.5 points on each side.
 */
const FRAME = { width: 390, height: 844 };
const PICTURE = { width: 3000, height: 4000 };

function focusOn(box: ReadingItemRegion['box'], visibleHeight = 444) {
  const cover = coverBox(PICTURE, FRAME) ?? FRAME;
  const points = regionFramePoints({ box }, cover);
  const focus = regionFocus({ points, frame: FRAME, visibleHeight });
  const pan = regionPan({ points, box: cover, frame: FRAME, scale: focus.scale });
  // Adding 0 turns a rounded -0 into 0, which toEqual would otherwise tell apart.
  const round = (value: number) => Math.round(value * 100) / 100 + 0;
  return [round(focus.translateY), round(focus.scale), round(pan)];
}

// Each row expects shift, zoom and pan. In the first, the region spans 506.4 to 717.4 in height,
// so its middle at 611.9 moves to 222, half of the visible 444: a shift of -389.9.
test.each<[string, ReadingItemRegion['box'], number, number[]]>([
  ['under the drawer moves up', [200, 600, 500, 850], 444, [-389.9, 1, 94.95]],
  ['near the photo’s end needs a zoom', [200, 700, 500, 985], 444, [-513.94, 1.27, 120.59]],
  ['in full view stays', [400, 100, 600, 400], 444, [0, 1, 0]],
  ['far to the side only moves sideways', [0, 100, 200, 400], 844, [0, 1, 121.5]],
  ['taller than what is visible is shown by its middle', [400, 0, 600, 1000], 444, [-200, 1, 0]],
])('a region %s', (_, box, visibleHeight, expected) => {
  expect(focusOn(box, visibleHeight)).toEqual(expected);
});

test('nothing is drawn of what has no size', () => {
  expect(coverBox({ width: 0, height: 10 }, FRAME)).toBeNull();
  expect(regionFramePoints({ box: [0, 0, 10, 10] }, { width: 0, height: 10 })).toBeNull();
  expect(
    cornersPath([
      [5, 5],
      [5, 50],
    ]),
  ).toBe('');
});

// The polygon is used and the tiny box ignored. The outline is 200 wide and high, so an arm is
// 0.24 of that, 48, and the first one ends at 148.
test('the brackets stand around the outline that is cut out', () => {
  const cover = { width: 1000, height: 1000 };
  const points = regionFramePoints(
    {
      box: [0, 0, 1, 1],
      polygon: [
        [100, 200],
        [300, 100],
        [300, 300],
      ],
    },
    cover,
  );
  expect(scrimPath(cover, points ?? [])).toBe('M 0 0 H 1000 V 1000 H 0 Z M 100 200 L 300 100 L 300 300 Z');
  expect(cornersPath(points ?? [])).toMatch(/^M 100 148 V 110 A 10 10 0 0 1 110 100 H 148 M 252 100 /);
});
