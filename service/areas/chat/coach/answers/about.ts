import { dishOf, toldOf } from '../../../mealDiscovery/askedOfDish';
import { foodsNamedIn } from '../../../mealDiscovery/avoided';
import { recipeOf } from '../../../mealDiscovery/recipeBook';
import { loggedMealOf } from '../../../nutrition/ledger';
import { attachedMeal, attachedRecipe } from '../../cards';
import type { Said } from '../../records';
import type { Asked } from '../answer';

const UNKNOWN = 'את זה אני לא יודע. אפשר לשאול אותי מה יש בזה, איך מכינים וכמה קלוריות יש.';

const THIS = /(?<![א-ת])(?<!מה )(?:[בלמ]?זה|זאת|אותו|אותה|שם|פה)(?![א-ת])/;
/** "תודה", "אכלתי תפוח", "וכמה יש בבננה?" */
const isElsewhere = (text: string): boolean =>
  /תודה|שתיתי|(?<!מה )אכלתי (?!רק|חצי)|פעמים|משהו (?:אחר|דומה)/.test(text) ||
  [...text.matchAll(/(?<![א-ת])ו?ב([א-ת׳]+)/g)].some(([, food = '']) => foodsNamedIn(food).length > 0);
/** "ומה האימון היום?", "אין לי ביצים", "אני אלרגית לדגים" */
const LEAVES =
  /^(?:יש )?משהו |אימון|להתאמן|תוצאות|היום(?![א-ת])|אתמול|מחר|ארוחת|מה (?:לאכול|להכין)|מתכון ל|^(?:אין לי|בלי|לא|אני) [^?]+$/;

/** What the coach says of the dish that a message is about; or the one before, also if it may be, as the last resort. */
export function aboutDish(asked: Asked, isLast = false): Said | null {
  const { trainee, origin, text, before } = asked;
  if (asked.meal === 'gone') return { content: 'הארוחה הזאת כבר לא ביומן. אפשר לשאול אותי על ארוחה אחרת.' };
  const isNew = Boolean(asked.meal ?? asked.recipe);
  // Of a whole day no single meal is meant.
  if (!isNew && /^עד עכשיו|^\S+ נרשמו/.test(before?.content ?? '')) return null;
  const { attachedRecipe: shown, attachedMeal: eaten } = (!isNew && before) || {};
  const recipe = asked.recipe ?? (shown && recipeOf(shown.recipeId, shown.recipeVersionId));
  const meal = asked.meal ?? (eaten && loggedMealOf(trainee, eaten.mealId));
  const dish = recipe ?? (meal && dishOf(meal));
  const isThis = THIS.test(text);
  if (!dish || (!isThis && (isElsewhere(text) || (!isNew && LEAVES.test(text))))) return null;
  const goesOn = isNew || isThis || text.startsWith('ו') || foodsNamedIn(text).some(({ isIn }) => isIn(dish));
  const told = goesOn || isLast ? toldOf(dish, asked) : null;
  // What may be trouble is no question about food.
  if (!told && (asked.care || !(isNew || (isLast && goesOn)))) return null;
  return {
    content: `**${dish.nameHe}**: ${told ?? UNKNOWN}`.replace(': \n', ':\n'),
    attachedRecipe: recipe && attachedRecipe(recipe, origin),
    attachedMeal: meal && attachedMeal(meal, origin),
  };
}
