/*
 * Checks how edits made to one version of a meal are carried over to the version that replaced it.
 */
import { sampleMeal, sampleMealItem } from '@/testing/sampleMeals';
import { editsOfNow } from './editsOfNow';

/** A meal of these foods, each under the id that follows its name. */
const meal = (...foods: string[]) =>
  sampleMeal({ items: foods.map((food) => sampleMealItem({ id: food, name: food.replace(/\d/, '') })) });

/**
 * Both eggs have the same name, so only their order tells them apart.
 */
const seen = meal('egg1', 'egg2', 'rice3');

test.each([
  ['finds its food under another id', 'rice3', meal('egg4', 'egg5', 'rice6'), ['rice6']],
  ['tells two of a kind apart by their order', 'egg2', meal('egg4', 'egg5', 'rice6'), ['egg5']],
  ['can’t tell which of them is left', 'egg2', meal('egg4', 'rice6'), null],
  ['finds no food that has gone', 'rice3', meal('egg4', 'egg5'), null],
])('an edit of a meal that was replaced %s', (_, itemId, now, placed) => {
  // The last null stands in for an undefined result, which toEqual would tell apart from null.
  expect(editsOfNow([{ itemId, grams: 70 }], seen, now)?.map((edit) => edit.itemId) ?? null).toEqual(placed);
});

test('a food that was to be removed and has gone leaves the others alone', () => {
  // One egg is left of two, so the removal counts as done and is skipped instead of giving null.
  expect(editsOfNow([{ itemId: 'egg2', removed: true }], seen, meal('egg4', 'rice6'))).toEqual([]);
});
