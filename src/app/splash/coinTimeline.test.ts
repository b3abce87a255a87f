/*
 * Pins poses of the coin's turn, its lean and its way out to figures worked out from the
 * timeline's constants. Because the functions are pure in time, each case asks for one instant and
 * needs no clock.
 */
import { COIN_REST, COIN_SEQUENCE_MS, coinExit, coinFrame, leanWithPhone } from './coinTimeline';

const DEG = Math.PI / 180;

// Times include the 0.3 s lead. At 1.353 the coin's own time is 1.053 s, halfway from 76 % (1.026)
// to 80 % (1.08) of its 1.35 s, so the shine stands at 0.5.
test.each([
  ['waits face-on', 0.29, { angle: 0, tilt: 0, shineOpacity: 0, big: 0, small: 0 }],
  ['shines as it comes round', 1.2, { angle: 340.56, tilt: 1.35, shineOpacity: 1, big: 1.088, small: 1.204 }],
  ['lets the shine go', 1.353, { angle: 353.57, tilt: 0.45, shineOpacity: 0.5, big: 1, small: 1 }],
  ['rests after one turn', 1.6, { angle: 360, tilt: 0, shineOpacity: 0, big: 1, small: 1 }],
])('the coin %s', (_, now, expected) => {
  const { angle, tilt, shineOpacity, big, small } = coinFrame(now);
  const pose = { angle: angle / DEG, tilt: tilt / DEG, shineOpacity, big: big.scale, small: small.scale };
  // The field name is compared along with its value so that a failure tells which one is off.
  for (const [field, value] of Object.entries(pose)) {
    expect([field, value]).toEqual([field, expect.closeTo(expected[field as keyof typeof expected], 2)]);
  }
});

test('the exit may begin when the coin is all but home', () => {
  // 0.3 s of lead plus 88 % of 1.35 s; the turn itself runs on to 96 %.
  expect(COIN_SEQUENCE_MS).toBe(1488);
  expect(coinFrame(COIN_SEQUENCE_MS / 1000).angle / DEG).toBeGreaterThan(355);
});

test('the coin leans with the phone', () => {
  // The tilt takes y away: −0.5 of 16° gives +8°.
  const { angle, tilt, leanX, leanY } = leanWithPhone(COIN_REST, 1, -0.5);
  expect([angle / DEG, tilt / DEG, leanX, leanY]).toEqual([expect.closeTo(24), expect.closeTo(8), 1, -0.5]);
});

test.each([
  [-1, { scale: 1, opacity: 1, ground: 1, app: 1.12, shadow: 1 }],
  [0.2, { scale: 1.089, opacity: 0.985, ground: 1, app: 1.038, shadow: 0 }],
  [0.5, { scale: 1.651, opacity: 0.891, ground: 0.395, app: 1.006, shadow: 0 }],
  [2, { scale: 7, opacity: 0, ground: 0, app: 1, shadow: 0 }],
])('the exit at %d', (e, expected) => {
  const exit = coinExit(e);
  expect(Object.values(exit).map((value) => Number(value.toFixed(3)))).toEqual(Object.values(expected));
});
