import type { LoggedMealItemView, LoggedMealView } from './loggedMealView';

/** Null as soon as one item lacks the value. */
export type MealTotals = {
  kcal: number | null;
  protein: number | null;
  carbs: number | null;
  fat: number | null;
  fiber: number | null;
  sugar: number | null;
  sodiumMg: number | null;
};

type Values = Partial<
  Pick<LoggedMealItemView, 'calories' | 'protein' | 'carbs' | 'fat' | 'fiber' | 'sugar' | 'sodiumMg'>
>;

/** What the items of a meal hold together. */
export function mealTotals(items: readonly Values[]): MealTotals {
  const total = (nutrient: keyof Values) =>
    items.reduce<number | null>(
      (sum, { [nutrient]: value }) => (sum === null || value === undefined ? null : sum + value),
      items.length > 0 ? 0 : null,
    );
  return {
    kcal: total('calories'),
    protein: total('protein'),
    carbs: total('carbs'),
    fat: total('fat'),
    fiber: total('fiber'),
    sugar: total('sugar'),
    sodiumMg: total('sodiumMg'),
  };
}

/** What a meal holds. One without items, as of a recipe, tells it itself. */
export const totalsOfMeal = (meal: LoggedMealView): MealTotals =>
  mealTotals(meal.items.length > 0 ? meal.items : [meal]);
