/*
 * Checks how a food is shown and told: the crop of its photo, the shares of its macros, and its
 * title and amounts in Hebrew words.
 */
import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { cropPlacement } from './cropPlacement';
import { itemAmount, itemTitle, mealItemSpoken, struckAmount } from './itemWords';
import { dominantMacro } from './macroShares';
import { roundedShares } from './roundedShares';

const PHOTO = { width: 4000, height: 3000 };
const FRAME = { width: 160, height: 112 };

test.each([
  ['its middle', [250, 250, 750, 750], { width: 238.93, height: 179.2, left: -39.47, top: -33.6 }],
  ['all of it', [0, 0, 1000, 1000], { width: 160, height: 120, left: 0, top: -4 }],
  ['its right edge', [900, 400, 1000, 600], { left: -437.33 }],
] as const)('a frame shows a photo at %s', (_, box, expected) => {
  // For the whole photo, covering the frame takes a scale of 160 / 4000 = 0.04, which beats the
  // scale that would fit it with its margin. The height becomes 120, and centring gives a top of
  // -4. At the right edge, centring would bare the frame, so the left stops at 160 - 597.33.
  const placement = cropPlacement(PHOTO, FRAME, [...box]);
  for (const [side, value] of Object.entries(expected)) {
    expect(placement?.[side as 'left']).toBeCloseTo(value, 1);
  }
});

test('nothing is cut before the frame has a size', () => {
  expect(cropPlacement(PHOTO, { width: 0, height: 0 }, [0, 0, 10, 10])).toBeNull();
});

test.each([
  [
    [40, 40, 90],
    [24, 23, 53],
  ],
  [
    [1, 1, 1],
    [34, 33, 33],
  ],
  [[0, 0], []],
])('%j are shares of %j', (values, shares) => {
  // The shares add up to 100: 40, 40 and 90 rounded one by one would give 24, 24 and 53, which is
  // 101. Nothing but zeros has no shares.
  expect(roundedShares(values)).toEqual(shares);
});

test('the macro that brings most of the energy tints a food; the earlier one of two', () => {
  // Equal grams, but fat brings about 9 kcal a gram against 4.
  expect(dominantMacro({ protein: 10, carbs: 10, fat: 10 })).toBe('fat');
  expect(dominantMacro({ protein: 10, carbs: 10 })).toBe('protein');
  expect(dominantMacro({ fat: 0 })).toBeNull();
});

const EGGS = { name: 'ביצה', count: 3, labelPlural: 'ביצים', grams: 150, unit: 'g' } as const;

test.each<[Partial<LoggedMealItemView>, string, string | null, string | null]>([
  [EGGS, '3 ביצים', '3 יחידות', '3'],
  [{ ...EGGS, count: 1 }, 'ביצה', 'יחידה אחת', '1'],
  [{ ...EGGS, count: undefined }, 'ביצה', '150 גרם', '150'],
  [{ name: null, unit: 'ml' }, 'משהו בלי שם', null, null],
])('%j is told in words', (item, title, amount, struck) => {
  const view = item as LoggedMealItemView;
  // The struck amount is the bare number, without its unit.
  expect([itemTitle(view), itemAmount(view), struckAmount(view)]).toEqual([title, amount, struck]);
});

test('an item is read aloud with what is known of it', () => {
  expect(mealItemSpoken('תפוח', null, undefined)).toBe('תפוח, כמות לא ידועה');
  expect(mealItemSpoken('מלפפון', '5 גרם', 1)).toBe('מלפפון, 5 גרם, קלוריה אחת');
});
