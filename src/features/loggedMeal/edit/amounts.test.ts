/*
 * Checks the plain functions behind the item sheet: the ruler's scale, weights by piece, the
 * preview of values, the held draft and finding a food again. One test runs the service's own
 * portion code beside the preview, so that a drift between the two shows up here.
 */
import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { FOODS } from '../../../../service/areas/nutrition/foods';
import {
  mealItemOf,
  portionsIn,
  readingItemOf,
  scaledItem,
} from '../../../../service/areas/nutrition/portions';
import { heldItem } from './heldItem';
import { markedIndex } from './itemMarks';
import { isChanged, mostPieces, previewAt, withPieces } from './pieces';
import { nearestNotch, rulerEnd } from './rulerScale';

/**
 * 150 kcal for 120 g, or 1.25 for each gram, and no macros, so that missing values are covered
 * too.
 */
const RICE: LoggedMealItemView = {
  id: 'rice',
  name: 'אורז',
  unit: 'g',
  grams: 120,
  calories: 150,
  pricedBy: 'bank',
  amountFrom: 'estimate',
};
/**
 * Three pieces that weigh 120 g together, hence 40 g each.
 */
const EGGS: LoggedMealItemView = { ...RICE, id: 'eggs', name: 'ביצה', count: 3 };

test.each([
  [120, 500],
  [251, 550],
  [5000, 10_000],
  [9000, 10_000],
])('the ruler of %d g ends at %d', (grams, end) => {
  expect(rulerEnd(grams)).toBe(end);
});

// Half a step goes up, and amounts outside the ruler land on its first or last notch.
test.each([
  [0, 5],
  [12.5, 15],
  [123, 125],
  [600, 500],
])('%d g stand at the notch %d', (grams, notch) => {
  expect(nearestNotch(grams, 500)).toBe(notch);
});

test('pieces weigh what one of them weighs, and never more than a meal may', () => {
  expect(withPieces(EGGS, 4)).toEqual({ count: 4, grams: 160 });
  // A light piece stops at 99 and a very heavy one still allows 1. A weight of 0 can't limit
  // anything, so it gives 99 as well.
  expect([40, 150, 20_000, 0].map(mostPieces)).toEqual([99, 66, 1, 99]);
});

test('the energy that is foretold is what the changed meal has, for every food and amount', () => {
  // 5 to 500 in steps of 5.
  const amounts = Array.from({ length: 100 }, (_, notch) => 5 * (notch + 1));
  const wrong = FOODS.flatMap(({ label }) => {
    const [item] = portionsIn(label).map((portion) => mealItemOf(readingItemOf(portion, label), true));
    const kcal = item?.totals.kcal ?? 0;
    const view = { ...RICE, grams: item?.grams ?? 0, calories: kcal };
    // Keeps the amounts that disagree, so a failure lists them all. Whole calories are compared,
    // as the sheet shows them.
    return amounts.filter((grams) => {
      const saved = item && scaledItem(item, grams).totals.kcal;
      return Math.round(saved ?? 0) !== Math.round(previewAt(view, { grams }).calories ?? 0);
    });
  });
  expect(wrong).toEqual([]);
});

test('values follow the amount, where there was one', () => {
  expect(previewAt(RICE, { grams: 60 })).toMatchObject({ calories: 75, fat: undefined });
  // Without an original weight there is nothing to scale by, so the 150 kcal stay.
  expect(previewAt({ ...RICE, grams: undefined }, { grams: 60 }).calories).toBe(150);
  expect(isChanged(RICE, { grams: 120 })).toBe(false);
  expect(isChanged(EGGS, { grams: 120, count: 3 })).toBe(false);
});

test('the sheet begins anew with each opening, but keeps its draft when the meal is rewritten beneath it', () => {
  const opened = heldItem(null, RICE);
  const drafted = opened && { ...opened, draft: { grams: 200 } };
  // The id is new but the name is the same, so this counts as the same opening.
  expect(heldItem(drafted, { ...RICE, id: 'rice again' })).toMatchObject({
    opening: 1,
    draft: { grams: 200 },
  });
  const closed = heldItem(drafted, null);
  expect(closed).toMatchObject({ live: false, item: RICE });
  expect(heldItem(closed, RICE)).toMatchObject({ opening: 2, draft: { grams: 120 } });
});

// A place that still fits wins; otherwise the name decides, but only if a single food bears it.
test.each([
  [['rice', 'egg'], 1, 1],
  [['egg', 'rice'], 1, 0],
  [['rice', 'egg', 'egg'], 5, null],
])('among %j an egg that stood at %d now stands at %p', (names, index, now) => {
  expect(markedIndex(names, { index, name: 'egg' })).toBe(now);
});
