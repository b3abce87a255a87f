import type { Trainee } from '../../../../trainee';
import { ruledOutBy } from '../../../mealDiscovery/avoided';
import { type BookRecipe, recipeOf } from '../../../mealDiscovery/recipeBook';
import { recommendedFor, remainingOf, suitableFor } from '../../../mealDiscovery/recommend';
import { namesFood } from '../../../nutrition/foods';
import type { Answer, Asked } from '../answer';
import { attachedRecipe } from '../cards';
import { number } from '../wording';
import { says } from '../words';

const QUICK_MINUTES = 15;

function occasionIn(text: string) {
  if (text.includes('בוקר')) return 'breakfast' as const;
  if (text.includes('צהר')) return 'lunch' as const;
  return text.includes('ערב') ? ('dinner' as const) : undefined;
}

/** "משהו עם עדשים" */
const foodsIn = (text: string) =>
  [...text.matchAll(/עם ([א-ת׳]{3,})/g)].flatMap(([, food]) => ruledOutBy(`בלי ${food}`));

/** Who asks again wants another one. */
const wasOffered = ({ chat }: Trainee, { recipeId }: BookRecipe): boolean =>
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
  const [ruledOut, wished] = [ruledOutBy(text), foodsIn(text)];
  return [...recommendedFor(trainee, choice), ...lightest]
    .flatMap(({ recipeId, recipeVersionId }) => recipeOf(recipeId, recipeVersionId) ?? [])
    .filter((dish) => !ruledOut.some(({ isIn }) => isIn(dish)) && wished.every(({ isIn }) => isIn(dish)));
}

/** A dish for now. */
export const recipe: Answer = {
  words: [
    'מתכון',
    'מתכון|משהו טעים',
    'משהו|רעיון עם',
    'מה לעשות עם',
    'מה להכין|לבשל|לאכול|אוכלים',
    'משהו|רעיון לאכול|ארוח|מהיר|קל|פשוט|בוקר|צהריים|ערב',
    'משהו|מתכון טבעוני|צמחוני',
    'ארוח קל|קלה|מהיר',
    'תמליץ|תן ארוח',
    'רעב',
    'מתכון|לאכול|להכין בלי',
    'בלי גלוטן|לקטוז מתכון',
  ],
  takes: namesFood,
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

/** "עוד רעיון" and "בלי דגים" go on from a dish. */
export const otherRecipe: Answer = {
  words: ['עוד רעיון|אחד|מתכון', 'משהו אחר', 'בלי', 'בלי גלוטן|לקטוז'],
  takes: namesFood,
  say: (asked) => (asked.before?.attachedRecipe ? recipe.say(asked) : null),
};
