import { recipeOf } from '../../../mealDiscovery/recipeBook';
import { recommendedFor, remainingOf } from '../../../mealDiscovery/recommend';
import type { Answer } from '../answer';
import { attachedRecipe } from '../cards';
import { number } from '../wording';

/** A dish that fits what is left of the day. */
export const recipe: Answer = {
  words: ['מתכון', 'לבשל', 'להכין', 'רעיון לארוח', 'לארוחת ערב', 'מה לאכול', 'כדאי לאכול', 'מה אוכלים'],
  say({ trainee, origin }) {
    const [first] = recommendedFor(trainee);
    const dish = first && recipeOf(first.recipeId, first.recipeVersionId);
    if (!dish) return null;
    const { kcal } = remainingOf(trainee);
    const left = kcal === null ? '' : ` נשארו היום ${number(kcal)} קלוריות, וזה נכנס בקלות.`;
    return {
      content: `**${dish.nameHe}**, ${dish.totalMinutes} דקות.${left}`,
      attachedRecipe: attachedRecipe(dish, origin),
    };
  },
};
