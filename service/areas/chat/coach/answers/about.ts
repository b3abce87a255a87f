import { remainingOf } from '../../../mealDiscovery/recommend';
import type { Asked, Said } from '../answer';
import { number } from '../wording';

const ENOUGH_PROTEIN_G = 25;

/** What the coach says of the meal or the recipe that a message is about; null for one that is about neither. */
export function aboutAttached({ trainee, meal, recipe }: Asked): Said | null {
  if (recipe) {
    const { nameHe, totalMinutes, nutrition } = recipe;
    const figures = `${number(nutrition.kcal)} קלוריות ו־${number(nutrition.proteinG)} גרם חלבון למנה`;
    return { content: `**${nameHe}**: ${figures}, מוכן תוך ${totalMinutes} דקות. בחירה טובה.` };
  }
  if (!meal) return null;
  if (meal === 'gone') return { content: 'הארוחה הזאת כבר לא ביומן. אפשר לשאול אותי על ארוחה אחרת.' };
  const { name, totals } = meal.meal;
  if (totals.kcal === null || totals.proteinG === null) {
    return { content: `על **${name}** אני עוד לא יודע מספיק. אפשר לכתוב בעמוד הארוחה מה היה בה, ואחשב.` };
  }
  const protein = Math.round(totals.proteinG);
  const verdict =
    protein >= ENOUGH_PROTEIN_G ? 'זו כמות יפה לארוחה אחת.' : 'בארוחה הבאה כדאי להוסיף עוד קצת.';
  const { proteinG: left } = remainingOf(trainee);
  const rest = left ? ` להיום נשארו ${number(left)} גרם.` : '';
  return {
    content: `ב**${name}** יש ${number(Math.round(totals.kcal))} קלוריות ו־${protein} גרם חלבון. ${verdict}${rest}`,
  };
}
