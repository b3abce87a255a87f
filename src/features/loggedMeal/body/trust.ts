import { GROUNDED_SOURCES, mealConfidence } from '@/contracts/nutrition/mealConfidence';
import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { OPTIMISTIC_MEAL_PREFIX } from '@/domain/meals/ledger/optimisticMeal';
import { joinHebrew } from '@/domain/words/joinHebrew';
import { t } from '@/session/i18n/t';
import { itemBareName } from '../item/itemWords';

type Items = readonly LoggedMealItemView[];

/** The service hasn't told yet where the numbers come from. */
export const provenanceUnlanded = (items: Items): boolean =>
  items.some(({ id }) => id.startsWith(OPTIMISTIC_MEAL_PREFIX));

/** From 1 to 100; null for a meal without items. */
export const confidenceScore = (items: Items): number | null =>
  mealConfidence(items.map((item) => ({ ...item, kcal: item.calories ?? null })))?.score ?? null;

/** Which numbers are estimates; null when none is. */
export function numberStory(items: Items): string | null {
  const estimated = items.filter(({ pricedBy }) => !GROUNDED_SOURCES.includes(pricedBy));
  if (estimated.length === 0) return null;
  return t(
    estimated.length === items.length
      ? 'app:loggedMeal.numberStory.allEstimated'
      : 'app:loggedMeal.numberStory.someEstimated',
    { foods: joinHebrew(estimated.map(itemBareName)) },
  );
}
