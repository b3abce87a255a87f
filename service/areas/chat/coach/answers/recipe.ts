import type { Trainee } from '../../../../trainee';
import { ruledOutBy } from '../../../mealDiscovery/avoided';
import { type BookRecipe, recipeOf } from '../../../mealDiscovery/recipeBook';
import { recommendedFor, remainingOf, suitableFor } from '../../../mealDiscovery/recommend';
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

/** "משהו עם עדשים", "מתכון לפנקייק", "אין כלום חוץ מביצים" */
const foodsIn = (text: string) =>
  [...text.matchAll(/(?:עם |יש לי |רק |חוץ מ|מתכון ל)([א-ת׳]{3,})(?: ו([א-ת׳]{3,}))?/g)]
    .flatMap(([, ...foods]) => foods)
    .flatMap((food) => (food ? ruledOutBy(`בלי ${food}`) : []));

/** Who asks again wants another one. */
const wasOffered = ({ chat }: Trainee, { recipeId }: BookRecipe): boolean =>
  chat.conversations.some(({ messages }) =>
    messages.some((one) => one.direction === 'out' && one.attachedRecipe?.recipeId === recipeId),
  );

/** The dishes that suit the trainee and what they wrote, those first that fit into the day, then the lightest. */
function dishesFor({ trainee, text }: Asked): BookRecipe[] {
  const isQuick = says(text, 'מהיר|מהר|קל|קליל|פשוט|דקות|זמן');
  const choice = { mealType: occasionIn(text), maxMinutes: isQuick ? QUICK_MINUTES : undefined };
  const lightest = suitableFor(trainee, choice).sort(
    (one, other) => one.nutrition.kcal - other.nutrition.kcal,
  );
  const ruledOut = ruledOutBy(text);
  return [...recommendedFor(trainee, choice), ...lightest]
    .flatMap(({ recipeId, recipeVersionId }) => recipeOf(recipeId, recipeVersionId) ?? [])
    .filter((dish) => !ruledOut.some(({ isIn }) => isIn(dish)));
}

/** A dish for now. */
export const recipe: Answer = {
  words: [
    'אין|בלי כוח|חשק|זמן לבשל',
    'מה לעשות|עושים עם|איתו|איתה -אימון|משקל|כאב|חשק',
    'לאכול אין זמן',
    'מתכון -מתכונן',
    'לבשל|להכין|לאכול|אוכלים|נאכל|אכין מה|רעיון|תמליץ',
    'רעיון|הצעה|משהו ארוחה|לאכול|טעים|צהריים|בוקר|ערב',
    'ארוחת בוקר|צהריים|ערב -אכלתי',
    'כדאי|בא לאכול -אימון',
    'בא לי עוד',
    'בלי -הפסקה|סוף|ציוד|כוח|אימון',
    'מכינים|להכין|לבשל עם|יש|רק|מה',
    'משהו|מתכון|ארוחה עם',
    'לבשל|מבשל|תנור|כיריים|מיקרוגל|מקרר',
    'נמאס|משעמם|גיוון אוכל|עוף|טונה|ביצים|סלט|קוטג׳|אורז',
    'רעב|רעבה|רעבים',
  ],
  say(asked) {
    const { trainee, origin, text } = asked;
    const dishes = dishesFor(asked);
    const foods = foodsIn(text);
    const wished = dishes.filter((dish) => foods.some(({ isIn }) => isIn(dish)));
    const isNew = (dish: BookRecipe) => !wasOffered(trainee, dish);
    const dish = wished.find(isNew) ?? wished[0] ?? dishes.find(isNew) ?? dishes[0];
    if (!dish) {
      return { content: 'עוד אין לי מתכון שמתאים לזה. בלשונית התזונה אפשר לראות את כל המתכונים.' };
    }
    const isOther = / עם |מתכון ל/.test(text) && wished.length === 0;
    const { kcal, proteinG } = dish.nutrition;
    const left = remainingOf(trainee).kcal;
    const room =
      left === null
        ? ''
        : kcal <= left
          ? ` נשארו היום ${number(left)} קלוריות, וזה נכנס בקלות.`
          : ` משהו קל: ${number(kcal)} קלוריות.`;
    const opening = isOther ? 'בדיוק כזה עוד אין לי, אבל זה יתאים: ' : '';
    return {
      content: `${opening}**${dish.nameHe}**, ${dish.totalMinutes} דקות.${room}`,
      attachedRecipe: attachedRecipe(dish, origin),
      more: `במנה יש ${number(proteinG)} גרם חלבון ו־${number(kcal)} קלוריות. זה מתאים למה שנשאר מהיום, ואין בזה מה שסיפרת שלא אוכלים אצלך.`,
    };
  },
};
