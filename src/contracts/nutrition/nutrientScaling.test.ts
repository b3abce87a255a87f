/*
 * Pins how nutrients and ledger weights are rounded, and that null never becomes a number.
 */
import { ledgerGrams, ledgerGramsOrNull, macrosAtGrams, nutrientAtGrams } from './nutrientScaling';

// 165 × 1.5 = 247.5 gives 248, and -2.5 gives -2, as halves round upwards. 1.005 × 100 falls just
// below 100.5 in floating point, hence 1.
test.each([
  [165, 150, 0, 248],
  [3.6, 37, 2, 1.33],
  [1.005, 100, 2, 1],
  [-2.5, 100, 0, -2],
  [165, 0, 0, 0],
])('%d per 100 g at %d g, to %d decimals', (per100g, grams, decimals, expected) => {
  expect(nutrientAtGrams(per100g, grams, decimals)).toBe(expected);
});

test('an unknown nutrient stays unknown', () => {
  expect(macrosAtGrams({ kcal: 52, proteinG: null, carbG: 13.8, fatG: 0.2 }, 150, 1)).toEqual({
    kcal: 78,
    proteinG: null,
    carbG: 20.7,
    fatG: 0.3,
  });
});

test('a ledger holds whole grams, at least one', () => {
  expect([0, 0.2, 2.5, 150.4].map(ledgerGrams)).toEqual([1, 1, 3, 150]);
  expect([null, undefined, 0].map(ledgerGramsOrNull)).toEqual([null, null, 1]);
});
