/*
 * Checks the drawer's geometry by worked numbers: where a pull rests, how fast it leaves, and its
 * shape on the way to the bar.
 */
import { exitSpeed, landingRect, pulledRect, settlesAt } from './drawerGeometry';

const SCREEN = { width: 400, height: 800 };
const BAR = { left: 20, top: 680, width: 360, height: 60 };

test.each([
  [100, 500, 349.5],
  [300, -100, 250.1],
])('let go at %s points with %s a second, a screen settles at %s', (travel, velocity, rest) => {
  expect(settlesAt(travel, velocity)).toBeCloseTo(rest, 5);
});

test('a still finger sends the screen all the way out', () => {
  expect(exitSpeed(480, 0)).toBeCloseTo(961.9, 1);
  expect(exitSpeed(480, 2000)).toBe(2000);
});

// A sway of 100 moves it 85. A travel of 700 is past the full reach of 496, so the width stops at
// 54% of 400 and the height at its minimum.
test('a pulled screen follows the finger sideways and shrinks until its foot is at the bar', () => {
  expect(pulledRect(0, 100, SCREEN, BAR)).toEqual({ left: 85, top: 0, width: 400, height: 800 });
  const far = pulledRect(700, 0, SCREEN, BAR);
  expect(far.width).toBeCloseTo(216, 5);
  expect(far.top + far.height).toBe(740);
  expect(far.height).toBe(120);
});

// A quarter of the way sideways is 0.0625 × 2.5, or 0.15625.
test('it lands exactly on the bar', () => {
  const held = pulledRect(400, 30, SCREEN, BAR);
  expect(landingRect(held, BAR, 0)).toEqual(held);
  expect(landingRect(held, BAR, 1)).toEqual(BAR);
  expect(landingRect(held, BAR, 0.25).left - held.left).toBeCloseTo((BAR.left - held.left) * 0.15625, 6);
});
