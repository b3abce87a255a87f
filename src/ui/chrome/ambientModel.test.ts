/*
 * Checks the wash's geometry and fade curve against numbers worked out by hand.
 */
import { AMBIENT_HEIGHT, CLOUDS, crossfadeOpacity, inflatedCloud, orbitOffset } from './ambientModel';

// The box grows to 550 + 2 × 99 = 748 wide, so the first centre is (451 + 99) / 748.
test('a cloud keeps its place in the larger box that orbits', () => {
  const [first, second] = CLOUDS.map((cloud) =>
    inflatedCloud(cloud, { width: 550, height: AMBIENT_HEIGHT }, 99),
  );
  expect(first?.cx).toBeCloseTo(0.735294, 6);
  expect(first?.cy).toBeCloseTo(0.056314, 6);
  expect(second?.rx).toBeCloseTo(0.529412, 6);
  expect(second?.ry).toBeCloseTo(0.496928, 6);
});

test('the leaving area fades late', () => {
  expect(crossfadeOpacity(0.5, false)).toBe(0.5);
  // 0.5 / (1 - 0.46 × 0.5), with the first cloud's opacity.
  expect(crossfadeOpacity(0.5, true)).toBeCloseTo(0.6494, 4);
  expect([crossfadeOpacity(0, true), crossfadeOpacity(1, true)]).toEqual([0, 1]);
});

test('the orbit is flat', () => {
  expect(orbitOffset(0, 99)).toEqual({ x: 99, y: 0 });
  expect(orbitOffset(Math.PI / 2, 100).y).toBeCloseTo(25, 10);
});
