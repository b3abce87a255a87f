import { recipeOf } from '../../../mealDiscovery/recipeBook';
import { recommendedFor, remainingOf, suitableFor } from '../../../mealDiscovery/recommend';
import type { Answer } from '../answer';
import { attachedRecipe } from '../cards';
import { number } from '../wording';

const QUICK_MINUTES = 15;

/** A dish that fits what is left of the day; on a full day, the lightest of the quick ones. */
export const recipe: Answer = {
  words: [
    'מתכון',
    'לבשל',
    'להכין',
    'רעיון לארוח',
    'לארוחת ערב',
    'מה לאכול',
    'כדאי לאכול',
    'מה אוכלים',
    'בא לי עוד',
  ],
  say({ trainee, origin }) {
    const [fitting] = recommendedFor(trainee);
    const [lightest] = suitableFor(trainee, { maxMinutes: QUICK_MINUTES }).sort(
      (one, other) => one.nutrition.kcal - other.nutrition.kcal,
    );
    const chosen = fitting ?? lightest;
    const dish = chosen && recipeOf(chosen.recipeId, chosen.recipeVersionId);
    if (!dish) return null;
    const { kcal } = remainingOf(trainee);
    const room = kcal === null ? '' : ` נשארו היום ${number(kcal)} קלוריות, וזה נכנס בקלות.`;
    const left = fitting ? room : ` משהו קל: ${number(dish.nutrition.kcal)} קלוריות.`;
    return {
      content: `**${dish.nameHe}**, ${dish.totalMinutes} דקות.${left}`,
      attachedRecipe: attachedRecipe(dish, origin),
    };
  },
};
