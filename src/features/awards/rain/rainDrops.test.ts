/*
 * Checks that the drops depend on nothing but their pattern, that a cycle ends where it began, and
 * that they start out evenly spread.
 */
import { confettiRainDrops, RAIN_BAND_HEIGHT, rainDropStyleAt } from './rainDrops';

test('the rain has no seam where its cycle begins anew, and is the same for the same pattern', () => {
  const drops = confettiRainDrops(undefined, 7);
  expect(drops).toEqual(confettiRainDrops(undefined, 7));
  expect(drops).not.toEqual(confettiRainDrops(undefined, 8));
  for (const drop of drops) {
    const [start, end] = [rainDropStyleAt(drop, 0), rainDropStyleAt(drop, 1)];
    expect(end.translateX).toBeCloseTo(start.translateX);
    expect(end.translateY).toBeCloseTo(start.translateY);
  }
});

test('pieces are spread over the whole band', () => {
  const drops = confettiRainDrops();
  // A fall covers 360 and the band 320, so a drop is out of sight for the last ninth of its fall.
  const visible = drops.filter((drop) => rainDropStyleAt(drop, 0.3).translateY < RAIN_BAND_HEIGHT);
  expect(visible.length).toBeGreaterThan(drops.length / 2);
  drops.forEach(({ lane }, index) => {
    expect(Math.floor(lane * 24)).toBe(index % 24);
  });
});
