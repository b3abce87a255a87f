import { mergePantry, parsePantry } from '@/contracts/nutrition/pantryWords';
import { speaksOf, wordAmong, wordsOf } from '../../hebrewWords';
import type { Trainee } from '../../trainee';
import { namesFood } from '../nutrition/foods';
import { avoidedToday, ruledOutBy } from './avoided';
import type { BookRecipe } from './recipeBook';
import { dishesFrom, recommendedFor, suitableFor } from './recommend';

// Which dishes a sentence asks for.

type Asked = {
  trainee: Trainee;
  text: string;
  /** What was asked before. */
  question?: string;
};

const QUICK_MINUTES = 15;
const isQuick = wordAmong(['מהיר', 'קל', 'פשוט']);

function occasionIn(text: string) {
  if (text.includes('בוקר')) return 'breakfast' as const;
  if (text.includes('צהר')) return 'lunch' as const;
  if (/קטן|נשנוש|לנשנש|חטיף|קינוח|מתוק/.test(text)) return 'afternoon' as const;
  return text.includes('ערב') ? ('dinner' as const) : undefined;
}

/** "משהו עם עדשים", "מה להכין מטונה", "מתכון לשקשוקה" */
const foodIn = (text: string) =>
  [...text.matchAll(/(?:עם |בבית |מתכון ל|מכינים |(?<![א-ת])מה?)(?!בוקר)([א-ת׳]{3,})/g)]
    .map(([, food = '']) => food)
    .find(namesFood);

/** Whether a dish has nothing that a text rules out. */
function isLeftBy(trainee: Trainee, text: string) {
  const ruledOut = [...ruledOutBy(text), ...avoidedToday(trainee)];
  return (dish: BookRecipe): boolean => !ruledOut.some(({ isIn }) => isIn(dish));
}

/** The dishes that suit the trainee and what they wrote, those first that fit into the day, then the lightest. */
export function dishesAsked({ trainee, text, question = '' }: Asked) {
  const choice = {
    mealType: occasionIn(text),
    maxMinutes: wordsOf(text).some(isQuick) ? QUICK_MINUTES : undefined,
    query: ruledOutBy(text).length ? undefined : foodIn(text),
  };
  const lightest = suitableFor(trainee, choice).sort(
    (one, other) => one.nutrition.kcal - other.nutrition.kcal,
  );
  const [, most = Infinity] = text.match(/(?:עד|פחות מ\S*|ב[־-]?) ?(\d+) קל/) ?? [];
  const dishes = [...recommendedFor(trainee, choice), ...lightest]
    .filter(isLeftBy(trainee, `${question}, ${text}`))
    .filter(({ nutrition }) => nutrition.kcal <= Number(most));
  const isLighter = /פחות קלוריות|יותר קל|קלה? יותר/.test(text);
  const placeOf = ({ nutrition: { kcal, proteinG } }: BookRecipe) =>
    isLighter ? kcal : text.includes('חלבון') ? -proteinG : 0;
  return dishes.sort((one, other) => placeOf(one) - placeOf(other));
}

/** "בלי גבינה", "אין לי ביצים" */
const WITHOUT = /(?<![א-ת])(?:בלי|ללא|אין לי) .*/s;

/** "יש לי ביצים, גבינה ועגבניות": what is at home, and what can be made of it. A single food is only a wish. */
export function dishesAtHome({ trainee, text }: Asked) {
  const [without = ''] = text.match(WITHOUT) ?? [];
  const items = mergePantry(parsePantry(text.replace(without, '')), []).filter(
    (item) => !speaksOf(without, item),
  );
  const dishes = items.length > 1 ? dishesFrom(trainee, { items }) : [];
  return { items, dishes: dishes.filter(isLeftBy(trainee, text)) };
}
