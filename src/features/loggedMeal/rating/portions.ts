import { MEAL_PORTION_FRACTIONS } from '@/contracts/nutrition/limits';
import type { PortionFraction } from '@/domain/meals/useLoggedMealWrites';
import type { TextKey } from '@/texts/texts';

export const PORTION_LABELS: Record<PortionFraction, TextKey> = {
  0.25: 'app:mealDiscovery.recipe.fractions.quarter',
  0.5: 'app:mealDiscovery.recipe.fractions.half',
  0.75: 'app:loggedMeal.feeling.portion.threeQuarters',
  1: 'app:loggedMeal.feeling.portion.all',
};

/** The choice nearest to a portion; the smaller of two. */
export const nearestPortion = (portion: number): PortionFraction =>
  MEAL_PORTION_FRACTIONS.reduce((best, one) =>
    Math.abs(one - portion) < Math.abs(best - portion) ? one : best,
  );

/** Null when the choice says no more than what is stored. */
export const portionToSave = (stored: number, chosen: PortionFraction | null): PortionFraction | null =>
  chosen === null || chosen === nearestPortion(stored) ? null : chosen;
