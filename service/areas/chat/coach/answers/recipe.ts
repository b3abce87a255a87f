import { mergePantry, parsePantry } from '@/domain/dinner/pantryWords';
import type { Trainee } from '../../../../trainee';
import { ruledOutBy } from '../../../mealDiscovery/avoided';
import { mentions, stemOf } from '../../../mealDiscovery/foodWords';
import { type BookRecipe, recipeOf } from '../../../mealDiscovery/recipeBook';
import { dishesFrom, recommendedFor, remainingOf, suitableFor } from '../../../mealDiscovery/recommend';
import { namesFood } from '../../../nutrition/foods';
import type { Answer, Asked } from '../answer';
import { attachedRecipe } from '../cards';
import { number } from '../wording';
import { says } from '../words';

const QUICK_MINUTES = 15;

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
  const maxMinutes = says(text, 'מהיר|קל|פשוט') ? QUICK_MINUTES : undefined;
  const choice = { mealType: occasionIn(text), maxMinutes };
  const lightest = suitableFor(trainee, choice).sort(
    (one, other) => one.nutrition.kcal - other.nutrition.kcal,
  );
  const ruledOut = ruledOutBy(text);
  const wished = ruledOut.length ? [] : foodsIn(text);
  return [...recommendedFor(trainee, choice), ...lightest]
    .flatMap(({ recipeId, recipeVersionId }) => recipeOf(recipeId, recipeVersionId) ?? [])
    .filter(
      (dish) =>
        !ruledOut.some(({ isIn }) => isIn(dish)) && wished.every((food) => mentions(dish, stemOf(food))),
    );
}

/** A dish for now. */
export const recipe: Answer = {
  asks: 'מה כדאי לאכול עכשיו?',
  words:
    'מתכון, רעיון, כריך|סנדוויץ מה|איזה, ארוחה דקות|מהיר|קל|משפחה|ילדים, מתכון|ארוחה גלוטן|לקטוז|צמחוני|טבעוני, נשנוש|חטיף איזה|בריא|רעיון|עבודה, מה להכין|מכינים|לבשל|לאכול|אוכלים|מבשלים, משהו|רעיון|עוד|תן|המלצה לאכול|ארוחה|מהיר|קל|פשוט|בוקר|צהריים|ערב|טעים|קטן|עם, רעב, מזה|עם להכין|לעשות, להביא|לקחת עבודה|משרד|דרך, נשאר קלוריות לאכול, מתכון|תפריט|להכין בלי|לא, לאכול בלי',
  takes: namesFood,
  say(asked) {
    const { trainee, origin, text } = asked;
    const fromHome = ruledOutBy(text).length ? null : pantry.say(asked);
    if (fromHome) return fromHome;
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
  words:
    'יש|נשאר|נשארו לי|בבית|במקרר|בארון, יש לי להכין|לעשות|לבשל, אפשר עם, להכין|לעשות|לבשל|מזה, עוד רעיון',
  takes: namesFood,
  say({ trainee, origin, text }) {
    const items = mergePantry(parsePantry(text), []);
    if (items.length < 2) return null;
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
