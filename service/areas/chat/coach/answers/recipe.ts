import { mergePantry, parsePantry } from '@/contracts/nutrition/pantryWords';
import { wordAmong, wordsOf } from '../../../../hebrewWords';
import type { Trainee } from '../../../../trainee';
import { ruledOutBy } from '../../../mealDiscovery/avoided';
import { mentions } from '../../../mealDiscovery/foodWords';
import { type BookRecipe, recipeOf } from '../../../mealDiscovery/recipeBook';
import { dishesFrom, recommendedFor, remainingOf, suitableFor } from '../../../mealDiscovery/recommend';
import { namesFood } from '../../../nutrition/foods';
import { attachedRecipe } from '../../cards';
import type { Answer, Asked } from '../answer';
import { number } from '../wording';

const QUICK_MINUTES = 15;
const isQuick = wordAmong(['מהיר', 'קל', 'פשוט']);

function occasionIn(text: string) {
  if (text.includes('בוקר')) return 'breakfast' as const;
  if (text.includes('צהר')) return 'lunch' as const;
  if (/קטן|נשנוש/.test(text)) return 'afternoon' as const;
  return text.includes('ערב') ? ('dinner' as const) : undefined;
}

/** "משהו עם עדשים", "מה להכין מטונה" */
const foodsIn = (text: string) =>
  [...text.matchAll(/(?:עם |(?<![א-ת])מה?)([א-ת׳]{3,})/g)].flatMap(([, food = '']) =>
    namesFood(food) ? food : [],
  );

/** Who asks again wants another one. */
const wasOffered = ({ chat }: Trainee, { recipeId }: Pick<BookRecipe, 'recipeId'>): boolean =>
  chat.conversations.some(({ messages }) =>
    messages.some((one) => one.direction === 'out' && one.attachedRecipe?.recipeId === recipeId),
  );

/** The dishes that suit the trainee and what they wrote, those first that fit into the day, then the lightest. */
function dishesFor({ trainee, text }: Asked): BookRecipe[] {
  const maxMinutes = wordsOf(text).some(isQuick) ? QUICK_MINUTES : undefined;
  const choice = { mealType: occasionIn(text), maxMinutes };
  const lightest = suitableFor(trainee, choice).sort(
    (one, other) => one.nutrition.kcal - other.nutrition.kcal,
  );
  const ruledOut = ruledOutBy(text);
  const wished = ruledOut.length ? [] : foodsIn(text);
  return [...recommendedFor(trainee, choice), ...lightest]
    .flatMap(({ recipeId, recipeVersionId }) => recipeOf(recipeId, recipeVersionId) ?? [])
    .filter(
      (dish) => !ruledOut.some(({ isIn }) => isIn(dish)) && wished.every((food) => mentions(dish, food)),
    );
}

/** A dish for now. */
export const recipe: Answer = {
  examples:
    'מה כדאי לאכול עכשיו? · מה להכין לארוחת ערב? · מה לאכול בערב? · יש לך מתכון? · אני רעבה · תן לי רעיון לארוחה · בא לי עוד משהו קטן. מה יתאים עכשיו? · מה אוכלים בצהריים? · משהו מהיר לבוקר · מתכון צמחוני · מה לקחת לעבודה? · ארוחה קלה לערב · מה לבשל לילדים? · מתכון עם עדשים · עוד רעיון · משהו בלי גלוטן · מה לאכול? · תציע לי משהו לארוחת צהריים · אין לי רעיון מה לבשל · המקרר ריק, מה אוכלים? · אין לי מושג מה לעשות לצהריים · מה יש לאכול שעושים בחמש דקות? · בא לי משהו משביע, מה אתה מציע? · המקרר מלא ואין לי רעיון לארוחת ערב · יש לי טונה קוטג׳ ועגבניות מה עושים מזה · רעבה, תן רעיון למשהו מהיר שיתאים לי · אני רעב מה להכין · תן רעיון לארוחת ערב מהירה · תציע לי ארוחת בוקר עם הרבה חלבון · יש רעיון לצהריים בעבודה · מתחשק לי משהו חם וקל מה תמליץ · מה לאכול בערב, משהו בלי לבשל',
  say(asked) {
    const { trainee, origin } = asked;
    const dishes = dishesFor(asked);
    const dish = dishes.find((one) => !wasOffered(trainee, one)) ?? dishes[0];
    if (!dish) {
      return { content: 'עוד אין לי מתכון שמתאים לזה. בלשונית התזונה אפשר לראות את כל המתכונים.' };
    }
    const { kcal } = dish.nutrition;
    const left = remainingOf(trainee).kcal;
    const room =
      left === null
        ? ''
        : kcal <= left
          ? ` נשארו היום ${number(left)} קלוריות, וזה נכנס בקלות.`
          : ` משהו קל: ${number(kcal)} קלוריות.`;
    return {
      content: `**${dish.nameHe}**, ${dish.totalMinutes} דקות.${room}`,
      attachedRecipe: attachedRecipe(dish, origin),
      why: 'בחרתי לפי מה שסיפרת לי על האוכל שלך, ולפי מה שנשאר להיום.',
    };
  },
};

const AND = new Intl.ListFormat('he');

/** "יש לי ביצים, גבינה ועגבניות": a dish of that, as the dinner talk finds it. */
export const pantry: Answer = {
  offer: null,
  examples:
    'מה להכין מביצים ועגבניות? · יש לי בבית עדשים גזר ובצל · יש לי ביצים, גבינה ועגבניות, מה עושים? · נשארו לי במקרר אורז ועוף · מה אפשר להכין עם טונה ולחם?',
  suits: ({ text }) => parsePantry(text).length > 1,
  say({ trainee, origin, text }) {
    const items = mergePantry(parsePantry(text), []);
    const dishes = dishesFrom(trainee, { items });
    const dish = dishes.find((one) => !wasOffered(trainee, one)) ?? dishes[0];
    const known = dish && recipeOf(dish.recipeId, dish.recipeVersionId);
    if (!known) return null;
    const missing = dish.missing.length ? ` חסר: ${AND.format(dish.missing)}.` : '';
    return {
      content: `מ${AND.format(items)} אפשר להכין **${dish.nameHe}**, ${dish.totalMinutes} דקות.${missing}`,
      attachedRecipe: attachedRecipe(known, origin),
      presses: [`עוד רעיון עם ${AND.format(items)}`],
      why: 'חיפשתי את המנה שהכי מעט חסר לה בבית.',
    };
  },
};
