/*
 * Pins the numbers of the lightbox geometry: when a pull commits, how stiffly the picture follows,
 * what the clip shows at both ends of a flight, and how a zoom is anchored and held. The functions
 * are called directly with plain numbers, without gestures or components.
 */
import { clipAt, heldInView, leaves, restingFrame, rubberBand, WHOLE, zoomedAt } from './lightboxGeometry';

const WINDOW = { width: 400, height: 800 };

// The limit is 0.15 * 800 = 120 points, so 120 without speed just counts and 112 doesn't.
test.each([
  ['a slow pull over its share', 120, 0, true],
  ['one that falls short', 112, 0, false],
  ['a flick', 20, 300, true],
  ['upwards as well', -60, -200, true],
  ['thrown back towards the middle', 130, -400, false],
])('%s', (_, pulled, velocity, gone) => {
  expect(leaves(pulled, velocity, 800)).toBe(gone);
});

// The reach is 0.35 * 800 = 280.
test('a pulled picture follows closely at first and never passes its reach', () => {
  expect(rubberBand(10, 800)).toBeCloseTo(5.4, 1);
  expect(rubberBand(-10, 800)).toBeCloseTo(-5.4, 1);
  expect(rubberBand(100_000, 800)).toBeLessThan(280);
});

test('on its way the picture shows what showed in its place, and the whole of it in the end', () => {
  const { y } = restingFrame(WINDOW, 2);
  const mask = { left: 8, right: 8, top: 4, bottom: 0, topRadius: 34 };
  expect(clipAt(mask, 0.5, y, 1)).toEqual({ left: 16, right: 16, top: 308, bottom: 300, radius: 68 });
  expect(clipAt(mask, 0.5, y, 0)).toEqual({ left: 0, right: 0, top: 0, bottom: 0, radius: 0 });
});

// 9 is cut to 3, so x becomes 100 - 100 * 3 = -200. At 600 high the picture is still lower than
// the window, so y goes back to 0.
test('a zoom keeps the point under the finger, and the picture in view', () => {
  const picture = { width: 400, height: 200 };
  const zoomed = zoomedAt(WHOLE, 9, { x: 100, y: 30 });
  expect(zoomed).toEqual({ scale: 3, x: -200, y: -60 });
  expect(heldInView(zoomed, picture, WINDOW)).toMatchObject({ x: -200, y: expect.closeTo(0) });
  expect(heldInView({ scale: 3, x: -900, y: 0 }, picture, WINDOW).x).toBe(-400);
});
