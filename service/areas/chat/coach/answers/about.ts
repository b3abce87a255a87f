import { remainingOf } from '../../../mealDiscovery/recommend';
import type { Said } from '../../records';
import type { Asked } from '../answer';
import { amounts, number } from '../wording';

/** What the coach says of the meal or the recipe that a message is about; null for one that is about neither. */
export function aboutAttached({ trainee, meal, recipe }: Asked): Said | null {
  if (recipe) {
    const { nameHe, totalMinutes, nutrition } = recipe;
    return {
      content: `**${nameHe}**: ${amounts(nutrition)} למנה, מוכן תוך ${totalMinutes} דקות. בחירה טובה.`,
    };
  }
  if (!meal) return null;
  if (meal === 'gone') return { content: 'הארוחה הזאת כבר לא ביומן. אפשר לשאול אותי על ארוחה אחרת.' };
  const { name, totals } = meal.meal;
  if (totals.kcal === null || totals.proteinG === null) {
    return { content: `על **${name}** אני עוד לא יודע מספיק. אפשר לכתוב בעמוד הארוחה מה היה בה, ואחשב.` };
  }
  const { proteinG: left } = remainingOf(trainee);
  const rest = left ? ` להיום נשארו ${number(left)} גרם חלבון.` : '';
  return { content: `ב**${name}** יש ${amounts(totals)}.${rest}` };
}
