/*
 * Turns a recipe into plain text to send: name, description, nutrition per serving, ingredients
 * and numbered steps. The amounts are worded by recipeAmount.
 */
import type { Recipe } from '@/contracts/nutrition/mealDiscovery';
import { t } from '@/session/i18n/t';
import { type RecipeIngredient, recipeAmount } from './recipeAmounts';

/**
 * An optional 0.1 tsp of salt gives its name, the word for a pinch and the mark for optional.
 */
function ingredientLine({ labelHe, quantity, unit, displayUnitHe, optional }: RecipeIngredient): string {
  const line = `- ${labelHe}: ${recipeAmount(quantity, unit, displayUnitHe)}`;
  return optional ? `${line} ${t('app:recipeShare.optional')}` : line;
}

/** The recipe as a message to somebody else. */
export function recipeShareText({
  nameHe,
  descriptionHe,
  nutrition,
  servings,
  ingredients,
  steps,
}: Recipe): string {
  // Each entry is a line, and the empty strings set the sections apart. Energy and protein are
  // rounded, so 412.5 kcal is sent as 413.
  return [
    nameHe,
    descriptionHe,
    '',
    t('app:recipeShare.perServing', {
      kcal: Math.round(nutrition.kcal),
      protein: Math.round(nutrition.proteinG),
      servings,
      count: servings,
    }),
    '',
    t('app:recipeShare.ingredients'),
    ...ingredients.map(ingredientLine),
    '',
    t('app:recipeShare.steps'),
    ...steps.map((step, index) => `${index + 1}. ${step}`),
  ].join('\n');
}
