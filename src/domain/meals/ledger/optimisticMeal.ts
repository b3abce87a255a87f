/*
 * Builds provisional meals from a photo's reading or a recipe, and puts meals into a day or takes
 * them out with its sums kept in step. A provisional id is the prefix plus the draft or request
 * id, which committedMealId cuts off again to find the real meal. shownDay adds the rows first and
 * takes deleted meals out afterwards, so a meal that was just added can be removed too. Both steps
 * return a new day when they change something, and leave the cached one as it was.
 */
import type { DailyLedger, Meal, MealItem } from '@/contracts/nutrition/ledger';
import type { MealReading } from '@/contracts/nutrition/photoReading';
import type { MealPhotoCorrections } from '../amounts/corrections';
import { itemView, previewTotals, unitOf } from '../amounts/itemAmounts';
import { own } from '../amounts/itemBases';
import { completeDayTotals, eachNutrient } from './dayTotals';

/** Begins the id of a meal that the service hasn't told of yet; its draft or request follows. */
export const OPTIMISTIC_MEAL_PREFIX = 'optimistic:';

/** What a photo report carries along, so that its meal shows before the service has answered. */
export type OptimisticPhotoMeal = MealPhotoCorrections & {
  reading: MealReading;
  name?: string;
  /** The first photo, on this device. */
  plateUri?: string;
};

/**
 * The caller passes the time of submission as `at`, so the meal keeps its moment however often it
 * is built anew.
 */
export function optimisticMeal({
  reading,
  states,
  pins,
  answers,
  name,
  plateUri,
  at,
}: OptimisticPhotoMeal & { at: number }): Meal {
  const { draftId, questions, mealName, insight } = reading;
  const items = reading.items.flatMap((item): MealItem | [] => {
    const state = own(states, item.id);
    const view = itemView(item, state, questions, answers, own(pins, item.id));
    // The empty array makes flatMap drop the food: one that was removed or weighs nothing gets no
    // row.
    if (state?.removed || view.grams === 0) return [];
    return {
      id: OPTIMISTIC_MEAL_PREFIX + item.id,
      name: view.label,
      ...(view.count && { count: view.count }),
      ...(item.labelPlural && { labelPlural: item.labelPlural }),
      quantityText: null,
      grams: view.grams,
      unit: unitOf(item),
      totals: totalsOf(view),
      pricedBy: 'unknown',
      amountFrom: 'unknown',
    };
  });
  return {
    id: OPTIMISTIC_MEAL_PREFIX + draftId,
    name: name ?? mealName ?? items.map((item) => item.name).join(', '),
    insight: insight ?? null,
    occurredAt: new Date(at).toISOString(),
    source: 'app',
    imageUrl: plateUri ?? null,
    imageKind: plateUri ? 'photo' : null,
    totals: totalsOf(previewTotals(reading.items, states, questions, answers, pins)),
    items,
  };
}

/**
 * Fibre is null, not 0, because it isn't known here: a day with such a meal has no complete fibre
 * total.
 */
const totalsOf = ({ kcal, proteinG, carbG, fatG }: ReturnType<typeof previewTotals>) => ({
  kcal,
  proteinG,
  carbsG: carbG,
  fatG,
  fiberG: null,
});

export type OptimisticRecipeMeal = {
  name: string;
  nutrition: { kcal: number; proteinG: number; carbsG: number; fatG: number; fiberG?: number | null };
};

/**
 * Missing fibre has to become null: undefined would pass the null check in withOptimisticMeal and
 * turn the sum into NaN.
 */
export const optimisticRecipeMeal = (
  { requestId, recipeVersionId }: { requestId: string; recipeVersionId: string },
  { name, nutrition }: OptimisticRecipeMeal,
  at: number,
): Meal => ({
  id: OPTIMISTIC_MEAL_PREFIX + requestId,
  name,
  insight: null,
  occurredAt: new Date(at).toISOString(),
  source: 'app',
  imageUrl: null,
  recipeVersionId,
  fromRecipe: true,
  totals: { ...nutrition, fiberG: nutrition.fiberG ?? null },
  items: [],
});

/** Today with one meal more. What the meal doesn't tell adds nothing to the sum, and leaves it incomplete. */
export function withOptimisticMeal(day: DailyLedger, meal: Meal): DailyLedger;
export function withOptimisticMeal(day: DailyLedger | undefined, meal: Meal): DailyLedger | undefined;
export function withOptimisticMeal(day: DailyLedger | undefined, meal: Meal): DailyLedger | undefined {
  // A past day, or one that isn't loaded, comes back untouched.
  if (!day?.isToday) return day;
  // Taken from the day before the meal joins it, so that the meal's own gaps are counted once,
  // below.
  const complete = completeDayTotals(day);
  return {
    ...day,
    availability: day.availability === 'empty' ? 'available' : day.availability,
    meals: [...day.meals, meal],
    totals: eachNutrient((nutrient) => day.totals[nutrient] + (meal.totals[nutrient] ?? 0)),
    completeTotals: eachNutrient((nutrient) => {
      // With 1200 kcal before and 300 added this gives 1500; with 20 g of fibre before and null
      // added it gives null, while the plain total stays at 20.
      const [before, added] = [complete[nutrient], meal.totals[nutrient]];
      return before === null || added === null ? null : before + added;
    }),
  };
}

export function withoutMeal(day: DailyLedger, mealId: string): DailyLedger;
export function withoutMeal(day: DailyLedger | undefined, mealId: string): DailyLedger | undefined;
export function withoutMeal(day: DailyLedger | undefined, mealId: string): DailyLedger | undefined {
  const meal = day?.meals.find(({ id }) => id === mealId);
  // A meal that the day no longer holds is not subtracted a second time.
  if (!day || !meal) return day;
  const meals = day.meals.filter((other) => other !== meal);
  const totals = eachNutrient((nutrient) => day.totals[nutrient] - (meal.totals[nutrient] ?? 0));
  // Completeness is judged anew from the meals that remain. If one has 5 g of fibre and the other
  // null, removing the second makes the complete total 5 again, which subtracting from null
  // couldn't give.
  return {
    ...day,
    availability: meals.length === 0 && day.availability === 'available' ? 'empty' : day.availability,
    meals,
    totals,
    completeTotals: eachNutrient((nutrient) =>
      meals.some((other) => other.totals[nutrient] === null) ? null : totals[nutrient],
    ),
  };
}
