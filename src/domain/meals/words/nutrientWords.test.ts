/*
 * Pins the Hebrew wording and rounding of amounts, and the fallbacks for item values that aren't
 * known.
 */
import {
  amountIn,
  gramsOf,
  hasSourceToShow,
  macroSpoken,
  normalizeItemPricedBy,
  normalizeMealItemUnit,
  nutrientSpoken,
  pricedByWord,
} from './nutrientWords';

// Halves round up: 12.5 reads 13 and 149.5 reads 150, while 12.4 drops to 12.
test.each([
  [gramsOf(12.5, 'protein'), '13 ג׳ חלבון'],
  [macroSpoken(12.4, 'protein'), 'חלבון 12'],
  [amountIn(149.5, 'g'), '150 גרם'],
  [nutrientSpoken('sodium', 'נתרן', 400), 'נתרן, 400 מיליגרם'],
  [nutrientSpoken('fiber', 'סיבים', 12, 30), 'סיבים, 12 מתוך 30 גרם'],
  [pricedByWord('unknown'), 'המקור לא ידוע'],
])('an amount reads "%s"', (text, expected) => {
  expect(text).toBe(expected);
});

test('what an older record says of an item is taken as far as it is known', () => {
  // The match is exact: 'ML' isn't lowercased, so it becomes 'g' just like null.
  expect(['ml', 'ML', null, 'cup'].map(normalizeMealItemUnit)).toEqual(['ml', 'g', 'g', 'g']);
  expect(['label', 'guess', 3].map(normalizeItemPricedBy)).toEqual(['label', 'unknown', 'unknown']);
  // An estimated amount is enough to show a source, even when that of the nutrients is unknown.
  expect(hasSourceToShow('unknown', 'estimate')).toBe(true);
  expect(hasSourceToShow('unknown', 'stated')).toBe(false);
});
