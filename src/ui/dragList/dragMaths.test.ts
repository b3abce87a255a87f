import { dragBounds, dragLanding, dragReachable, dragTarget } from './dragMaths';

const HEIGHTS = [60, 80, 60, 100];
const GAP = 8;
const COUNT = HEIGHTS.length;

test.each([
  { lifted: 0, offset: 44, target: 0 },
  { lifted: 0, offset: 45, target: 1 },
  { lifted: 0, offset: 123, target: 2 },
  { lifted: 0, offset: 211, target: 3 },
  { lifted: 0, offset: 900, target: 3 },
  { lifted: 3, offset: -100, target: 2 },
  { lifted: 3, offset: -113, target: 1 },
  { lifted: 1, offset: 0, target: 1 },
])('row $lifted, dragged by $offset, would land in place $target', ({ lifted, offset, target }) => {
  expect(dragTarget(HEIGHTS, lifted, offset, COUNT, GAP)).toBe(target);
});

test('a row lies exactly in the place that it goes to', () => {
  expect(dragLanding(HEIGHTS, 0, 2, GAP)).toBe(156);
  expect(dragLanding(HEIGHTS, 3, 2, GAP)).toBe(-68);
  expect(dragLanding(HEIGHTS, 1, 1, GAP)).toBe(0);
});

test('a row stays between the first and the last place, and in view', () => {
  expect(dragBounds(HEIGHTS, 0, COUNT, GAP, null)).toEqual({ min: 0, max: 264 });
  expect(dragBounds([60], 0, 1, GAP, null)).toEqual({ min: 0, max: 0 });

  const inView = dragBounds(HEIGHTS, 0, COUNT, GAP, { above: 0, below: 50 });
  expect(inView).toEqual({ min: 0, max: 50 });
  // It covers half of its neighbour, but could not lie in its place.
  expect(dragReachable(HEIGHTS, 0, dragTarget(HEIGHTS, 0, 50, COUNT, GAP), GAP, inView)).toBe(0);
  // A row that is cut by the edge of the view can still be let go where it is.
  expect(dragBounds(HEIGHTS, 1, COUNT, GAP, { above: -20, below: -4 })).toEqual({ min: 0, max: 0 });
});

test('a row that was never laid out stops the way', () => {
  expect(dragTarget([60, undefined, 60], 0, 500, 3, GAP)).toBe(0);
});
