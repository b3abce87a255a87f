/*
 * Checks the arithmetic that turns scroll offsets into pages and pages into dot lights, on a track
 * whose first page has the largest offset.
 */
import { dotActivation } from './carouselDots';
import { nearestPage, offsetOf, progressAt } from './carouselTrack';

const track = { count: 3, interval: 347 };

test('the first page stands at the right end of the track', () => {
  expect([0, 1, 2].map((page) => offsetOf(page, track))).toEqual([694, 347, 0]);
  expect([694, 520.5, 0].map((offset) => progressAt(offset, track))).toEqual([0, 0.5, 2]);
});

// 900 lies past the first page: 2 - 900 / 347 is about -0.59, rounds to -1 and is held at 0.
test.each([
  [340, 1],
  [900, 0],
  [-40, 2],
])('a scroll that settles at %i has reached page %i', (offset, page) => {
  expect(nearestPage(progressAt(offset, track), track.count)).toBe(page);
});

// Past the last page the light wraps round: at 2.25 a quarter of it is already on the first dot.
test.each([
  [0, [1, 0, 0]],
  [0.5, [0.5, 0.5, 0]],
  [2.25, [0.25, 0, 0.75]],
])('at %d the dots share the light', (progress, lights) => {
  expect([0, 1, 2].map((index) => dotActivation(progress, index, 3))).toEqual(lights);
});
