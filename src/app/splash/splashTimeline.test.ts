/*
 * Checks the easing solver and the splash's poses at chosen instants, above all where one window
 * hands over to the next. Expected offsets are fractions of the mark's width, which is 875.2
 * units.
 */
import { cubicBezier } from './easing';
import { splashBloom, splashFrame } from './splashTimeline';
import { SPLASH_T } from './splashWindows';

const centre = { dx: 100, dy: 50 };

// The third curve has x = t³, so 0.001 is met at t = 0.1, where y = 3t² − 2t³ = 0.028. It is so
// flat at the start that Newton's first step leaps far out, and halving has to find the answer.
test.each([
  ['standard', cubicBezier(0.25, 0.1, 0.25, 1), 0.5, 0.8024],
  ['overshooting', cubicBezier(0.2, 0.9, 0.3, 1.6), 0.564, 1.2237],
  ['flat at its start', cubicBezier(0, 0, 0, 1), 0.001, 0.028],
  ['at its end', cubicBezier(0.2, 0.9, 0.3, 1.6), 1, 1],
  ['before its start', cubicBezier(0.2, 0.9, 0.3, 1.6), -1, 0],
])('easing: %s', (_, ease, x, y) => expect(ease(x)).toBeCloseTo(y, 3));

test('the poses meet where one window ends and the next begins', () => {
  // The last window has no successor to meet.
  for (const [, end] of Object.values(SPLASH_T).slice(0, -1)) {
    const before = splashFrame(end - 1e-7, centre);
    const after = splashFrame(end, centre);
    for (const field of ['dx', 'dy', 'scale', 'rotate', 'squash', 'opacity'] as const) {
      expect(before.a[field]).toBeCloseTo(after.a[field], 2);
    }
    // A blend at either end shows a single outline, so star to flex at 1 equals flex to flexed at
    // 0 although the pairs differ.
    const shown = ({ from, to, t }: typeof before.a) => (t < 0.01 ? from : t > 0.99 ? to : t);
    expect(shown(before.a)).toBe(shown(after.a));
  }
});

test('both stars jump past their place and the mark comes to rest', () => {
  const { a, b } = splashFrame(0, centre);
  // 0.62 of 875.2 is 542.624: the star starts that far below its place.
  expect([a.dy, a.scale, a.opacity]).toEqual([expect.closeTo(542.624), 0.55, 0]);
  expect([b.dy, b.scale, b.opacity]).toEqual([expect.closeTo(743.92), 0.3, 0]);
  // Negative is above its place, so the spring has overshot.
  expect(splashFrame(0.2, centre).a.dy).toBeCloseTo(-42.53, 1);
  // Just after the release, within the 0.03 s by which the stem lags, so it still has its starting
  // pose.
  expect(splashFrame(2.2888, centre).b).toMatchObject({
    dx: expect.closeTo(-262.56),
    scale: expect.closeTo(0.6),
  });
  // Long after the end the pump has died away.
  expect(splashFrame(9, centre)).toMatchObject({ a: { from: 2, to: 2, dx: 0 }, b: { opacity: 1 }, scale: 1 });
});

test('the ground blooms out of black', () => {
  expect([0.06, 0.18, 0.3].map(splashBloom)).toEqual([0, expect.closeTo(0.5), 1]);
});
