import { type ToldDish, toldOf } from '../../../mealDiscovery/askedOfDish';
import { foodsNamedIn } from '../../../mealDiscovery/avoided';
import { item, RECIPE_BOOK, recipeOf } from '../../../mealDiscovery/recipeBook';
import { loggedMealOf } from '../../../nutrition/ledger';
import type { LoggedMeal } from '../../../nutrition/records';
import { attachedMeal, attachedRecipe } from '../../cards';
import type { Said } from '../../records';
import type { Asked } from '../answer';

function dishOf({ meal: { name, items, totals, recipeVersionId } }: LoggedMeal): ToldDish {
  const { kcal, proteinG, carbsG, fatG, fiberG } = totals;
  const isKnown = kcal !== null && proteinG !== null && carbsG !== null && fatG !== null;
  return {
    nameHe: name,
    ingredients: items.map((one) => item(one.name ?? '', one.grams ?? 1, 'g', one.grams)),
    ...RECIPE_BOOK.find((one) => one.recipeVersionId === recipeVersionId),
    nutrition: isKnown ? { kcal, proteinG, carbsG, fatG, fiberG } : undefined,
  };
}

const UNKNOWN = 'את זה אני לא יודע. אפשר לשאול אותי מה יש בזה, איך מכינים וכמה קלוריות יש.';

/** "וכמה חלבון?", "ואם אוכלים רק חצי" */
const GOES_ON = /(?<![א-ת])(?:[בלמ]?זה|זאת|אותו|אותה|שם|פה)(?![א-ת])|^ו/;
/** "ומה האימון היום?" */
const ELSEWHERE = /אימון|להתאמן|תוצאות|שתיתי|אכלתי (?!את זה|אות)|היום|משהו אחר/;

/** Whether a message goes on from what the coach has said, or shown, of a dish. */
function isStillAbout(dish: ToldDish, { text, before }: Asked, isLast: boolean): boolean {
  if (ELSEWHERE.test(text)) return false;
  const goesOn = GOES_ON.test(text) || foodsNamedIn(text).some(({ isIn }) => isIn(dish));
  return isLast || (goesOn && before?.content.startsWith(`**${dish.nameHe}**:`) === true);
}

/** What the coach says of the dish that a message is about; or the one before, also if it may be, as the last resort. */
export function aboutDish(asked: Asked, isLast = false): Said | null {
  const { trainee, origin, text, before } = asked;
  if (asked.meal === 'gone') return { content: 'הארוחה הזאת כבר לא ביומן. אפשר לשאול אותי על ארוחה אחרת.' };
  const isNew = Boolean(asked.meal ?? asked.recipe);
  const { attachedRecipe: shown, attachedMeal: eaten } = (!isNew && before) || {};
  const recipe = asked.recipe ?? (shown && recipeOf(shown.recipeId, shown.recipeVersionId));
  const meal = asked.meal ?? (eaten && loggedMealOf(trainee, eaten.mealId));
  const dish = recipe ?? (meal && dishOf(meal));
  if (!dish || (!isNew && !isStillAbout(dish, asked, isLast))) return null;
  const told = toldOf(dish, asked);
  if (!told && !isNew && !(isLast && GOES_ON.test(text))) return null;
  return {
    content: `**${dish.nameHe}**: ${told ?? UNKNOWN}`.replace(': \n', ':\n'),
    attachedRecipe: recipe && attachedRecipe(recipe, origin),
    attachedMeal: meal && attachedMeal(meal, origin),
  };
}
