import { mergePantry, parsePantry } from '@/contracts/nutrition/pantryWords';
import { AND } from '../../../../hebrewNames';
import { speaksOf, wordAmong, wordsOf } from '../../../../hebrewWords';
import { ruledOutBy } from '../../../mealDiscovery/avoided';
import type { BookRecipe } from '../../../mealDiscovery/recipeBook';
import { dishesFrom, recommendedFor, suitableFor } from '../../../mealDiscovery/recommend';
import { namesFood } from '../../../nutrition/foods';
import { attachedRecipe } from '../../cards';
import type { Answer, Asked } from '../answer';
import { number, untold } from '../wording';

const QUICK_MINUTES = 15;
const isQuick = wordAmong(['מהיר', 'קל', 'פשוט']);

function occasionIn(text: string) {
  if (text.includes('בוקר')) return 'breakfast' as const;
  if (text.includes('צהר')) return 'lunch' as const;
  if (/קטן|נשנוש/.test(text)) return 'afternoon' as const;
  return text.includes('ערב') ? ('dinner' as const) : undefined;
}

/** "משהו עם עדשים", "מה להכין מטונה", "מתכון לשקשוקה" */
const foodIn = (text: string) =>
  [...text.matchAll(/(?:עם |בבית |מתכון ל|מכינים |(?<![א-ת])מה?)([א-ת׳]{3,})/g)]
    .map(([, food = '']) => food)
    .find(namesFood);

/** Whether a dish has nothing that a text rules out. */
function isLeftBy(text: string) {
  const ruledOut = ruledOutBy(text);
  return (dish: BookRecipe): boolean => !ruledOut.some(({ isIn }) => isIn(dish));
}

/** "בלי גבינה", "אין לי ביצים" */
const WITHOUT = /(?<![א-ת])(?:בלי|ללא|אין לי) .*/s;

/** The dishes that suit the trainee and what they wrote, those first that fit into the day, then the lightest. */
function dishesFor({ trainee, text, question = '' }: Asked) {
  const choice = {
    mealType: occasionIn(text),
    maxMinutes: wordsOf(text).some(isQuick) ? QUICK_MINUTES : undefined,
    query: ruledOutBy(text).length ? undefined : foodIn(text),
  };
  const lightest = suitableFor(trainee, choice).sort(
    (one, other) => one.nutrition.kcal - other.nutrition.kcal,
  );
  return [...recommendedFor(trainee, choice), ...lightest].filter(isLeftBy(`${question}, ${text}`));
}

/** A dish for now; for "יש לי ביצים, גבינה ועגבניות" one of that, as the dinner talk finds it. */
export const recipe: Answer = {
  examples:
    'מה כדאי לאכול עכשיו? · מה להכין לארוחת ערב? · לא בא לי לבשל היום · אין לי זמן לבשל · אין לי כוח לבשל · יש משהו מהסופר? · תבנה לי תפריט למחר · תעשה לי תפריט ליום · מתכון לפנקייק חלבון · מתכון לעוגיות · מה אפשר להכין? · מה לאכול בערב? · יש לך מתכון? · אני רעבה · תן לי רעיון לארוחה · בא לי עוד משהו קטן. מה יתאים עכשיו? · מה אוכלים בצהריים? · משהו מהיר לבוקר · מתכון צמחוני · מה לקחת לעבודה? · ארוחה קלה לערב · תן רעיון לנשנוש · משהו מלוח · נשנוש קטן · לא אכלתי כלום היום · משהו שלא צריך לבשל · מה לבשל לילדים? · מתכון עם עדשים · עוד רעיון · משהו בלי גלוטן · מה לאכול? · משעמם לי אותו אוכל · נמאס לי מאותו אוכל · בא לי לגוון באוכל · תציע לי משהו לארוחת צהריים · אין לי רעיון מה לבשל · המקרר ריק, מה אוכלים? · מה עושים לצהריים? · מה יש לאכול שעושים בחמש דקות? · בא לי משהו משביע, מה אתה מציע? · המקרר מלא ואין לי רעיון לארוחת ערב · יש לי טונה קוטג׳ ועגבניות מה עושים מזה · רעבה, תן רעיון למשהו מהיר שיתאים לי · אני רעב מה להכין · תן רעיון לארוחת ערב מהירה · תציע לי ארוחת בוקר עם הרבה חלבון · יש רעיון לצהריים בעבודה · מתחשק לי משהו חם וקל מה תמליץ · מה לאכול בערב, משהו בלי לבשל · אין לי קוטג׳ בבית, מה עוד? · מה להכין מביצים ועגבניות? · יש לי בבית עדשים גזר ובצל · יש לי ביצים, גבינה ועגבניות, מה עושים? · נשארו לי במקרר אורז ועוף · מה אפשר להכין עם טונה ותירס? · יש לי רק יוגורט ואגוזים · איך מכינים שקשוקה? · יש מתכון לשקשוקה? · תחליף לי את ארוחת הצהריים',
  say(asked) {
    const { trainee, origin, text } = asked;
    const [without = ''] = text.match(WITHOUT) ?? [];
    const items = mergePantry(parsePantry(text.replace(without, '')), []).filter(
      (item) => !speaksOf(without, item),
    );
    const dishes = items.length > 1 ? dishesFrom(trainee, { items }) : [];
    const fromHome = untold(trainee, dishes.filter(isLeftBy(text)));
    const dish = fromHome ?? untold(trainee, dishesFor(asked));
    if (!dish) return { content: 'עוד אין לי מתכון שמתאים לזה. בלשונית התזונה אפשר לראות את כל המתכונים.' };
    const opening = fromHome ? `מ${AND.format(items)} אפשר להכין ` : '';
    const missing = fromHome?.missing.length ? ` חסר: ${AND.format(fromHome.missing)}.` : '';
    return {
      content: `${opening}**${dish.nameHe}**, ${dish.totalMinutes} דקות ו־${number(dish.nutrition.kcal)} קלוריות.${missing}`,
      attachedRecipe: attachedRecipe(dish, origin),
      presses: fromHome && [`עוד רעיון עם ${AND.format(items)}`],
      why: 'בחרתי לפי מה שסיפרת לי על האוכל שלך, ולפי מה שנשאר להיום.',
    };
  },
};
