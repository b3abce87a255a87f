/*
 * Checks with plain numbers where a released row comes to rest and how far a dragged one follows
 * the finger.
 */
import { OPEN_WIDTH, swipedTo, swipeEnd } from './swipeRules';

// Throws are judged by position plus 0.16 s of speed: −150 at −700 heads for −262, past 200, while
// 150 at −800 heads for 22, under half the button's width.
test.each([
  { what: 'a short drag closes', position: 30, speed: 0, end: { gone: false, rest: 0 } },
  { what: 'a slow drag opens', position: 150, speed: 0, end: { gone: false, rest: OPEN_WIDTH } },
  { what: 'so it does to the other side', position: -150, speed: 0, end: { gone: false, rest: -OPEN_WIDTH } },
  { what: 'a far drag deletes', position: 210, speed: 0, end: { gone: true } },
  { what: 'a throw deletes', position: -150, speed: -700, end: { gone: true } },
  { what: 'a throw back closes', position: 150, speed: -800, end: { gone: false, rest: 0 } },
])('$what', ({ position, speed, end }) => {
  expect(swipeEnd(position, speed)).toMatchObject(end);
});

test('a row gives way less and less beyond three quarters of its width', () => {
  expect(swipedTo(-100, 320)).toBe(-100);
  // The limit is 240 of 320; the 40 points beyond it count a quarter, so 10 are added.
  expect(swipedTo(-280, 320)).toBe(-250);
});
