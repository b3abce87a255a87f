/*
 * Checks the healthy range for a height, the recommended first target and the limits for a chosen
 * one, all in half kilograms.
 */
import {
  healthyWeightRange,
  resolvedTargetWeightKg,
  shownWeightMove,
  targetBounds,
} from './targetWeightRules';
import { healthyWeightLine } from './weightCopy';

/**
 * The range at 175 cm: 18.5 × 1.75² is 56.66, which snaps to 56.5.
 */
const range = { minKg: 56.5, maxKg: 76.5, midKg: 66.5 };

test.each([
  [99.9, null],
  [100, { minKg: 18.5, maxKg: 25, midKg: 21.5 }],
  [175, range],
  [260, { minKg: 125, maxKg: 168.5, midKg: 146.5 }],
  [260.5, null],
  [null, null],
])('at %s cm a healthy weight is %j', (heightCm, healthy) => {
  expect(healthyWeightRange(heightCm)).toEqual(healthy);
});

// At 90 kg a loss of 7% gives 83.7, snapped to 83.5. At 80 kg it would give 74.4, so the top of
// the healthy range holds it at 76.5. At 50 kg even a deficit leads up.
test.each([
  ['deficit', 90, 83.5, 'down', 6.5, 76.5, /לא ממהרים/],
  ['deficit', 80, 76.5, 'down', 3.5, 76.5, /ב־76.5 ק״ג\.$/],
  ['deficit', 70, 66.5, 'down', 3.5, null, /מדייקים/],
  ['deficit', 60, 60, 'hold', 0, null, /175 ס״מ\.$/],
  ['deficit', 50, 53.5, 'up', 3.5, 56.5, /ב־56.5 ק״ג\.$/],
  ['maintain', 70, 70, 'hold', 0, null, /175 ס״מ\.$/],
  ['maintain', 90, 83.5, 'down', 6.5, 76.5, /לא ממהרים/],
  ['surplus', 60, 64, 'up', 4, null, /175 ס״מ\.$/],
  ['surplus', 70, 75, 'up', 5, null, /175 ס״מ\.$/],
  ['surplus', 80, 80, 'hold', 0, 76.5, /בינתיים שומרים/],
] as const)(
  'a %s from %d kg first aims at %d kg',
  (direction, weightKg, kg, way, deltaKg, destinationKg, line) => {
    const move = shownWeightMove({ direction }, range, weightKg, null);
    expect(move).toEqual({
      kg,
      fromKg: weightKg,
      direction: way,
      deltaKg,
      destinationKg,
      isRecommended: true,
    });
    expect(healthyWeightLine(175, move)).toMatch(line);
  },
);

// At 70 kg a choice may lie from 66.5 to 76.5 + 15 = 91.5. Beyond that, and for NaN, which fails
// both comparisons, the recommendation of 66.5 stands.
test.each([
  [80.3, 80.5],
  [70.2, 70],
  [91.5, 91.5],
  [91.6, 66.5],
  [66.4, 66.5],
  [Number.NaN, 66.5],
  [null, 66.5],
])('a chosen target of %s kg stands at %d kg', (chosenKg, kg) => {
  expect(resolvedTargetWeightKg({ direction: 'deficit' }, range, 70, chosenKg)).toBe(kg);
});

test.each(['deficit', 'maintain', 'surplus'] as const)(
  'what is recommended for a %s would be accepted as a choice, too',
  (direction) => {
    // Tenths of a kilogram also try weights that rounding moves up or down.
    for (let weightKg = 40; weightKg < 130; weightKg += 0.1) {
      const { kg } = shownWeightMove({ direction }, range, weightKg, null);
      const { minKg, maxKg } = targetBounds(range, weightKg);
      expect([weightKg, kg >= minKg && kg <= maxKg]).toEqual([weightKg, true]);
    }
  },
);
