import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { todayOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { remainingOf } from '../../../mealDiscovery/recommend';
import { tellsAmount } from '../../../nutrition/amountWords';
import { namesFood } from '../../../nutrition/foods';
import { mealsOfDay, totalsOfDay } from '../../../nutrition/ledger';
import { portionsIn, readingItemOf } from '../../../nutrition/portions';
import { wordsOf } from '../../../nutrition/spokenWords';
import { targetsOf } from '../../../nutrition/targets';
import type { Answer, Said } from '../answer';
import { attachedMeal } from '../cards';
import { number } from '../wording';
import { says } from '../words';

function yesterday(trainee: Trainee): Said {
  const localDate = shiftDayKey(todayOf(trainee), -1);
  const names = mealsOfDay(trainee, localDate).map(({ name }) => name);
  if (names.length === 0) return { content: 'אתמול לא נרשמה ארוחה.' };
  const { kcal, proteinG } = totalsOfDay(trainee, localDate);
  const sum = `${number(Math.round(kcal))} קלוריות ו־${number(Math.round(proteinG))} גרם חלבון`;
  return { content: `אתמול: ${sum}.\n\n${names.map((name) => `- ${name}`).join('\n')}` };
}

/** What is left of a goal, which nobody knows while a meal doesn't tell its part. */
function restOf(left: number | null, tell: (left: string) => string): string {
  if (left === null) return 'יש ארוחה שהמספרים שלה עוד חסרים, אז לא ידוע כמה נשאר.';
  return left > 0 ? tell(number(left)) : 'הגעת ליעד של היום.';
}

/** "כמה חלבון אני צריכה ביום?" */
export const goals: Answer = {
  asks: 'מה היעד היומי שלי?',
  words: 'כמה קלוריות|חלבון|מים|לאכול|לשתות צריך|מותר|כדאי|אפשר|יום|יומי, כמה חלבון שריר|מסה, יעד',
  say({ trainee }) {
    const targets = targetsOf(trainee);
    if (!targets) return null;
    const { kcal, proteinG, waterMl } = targets;
    return {
      content: `היעד שלך ליום: **${number(kcal)} קלוריות**, ובהן ${number(proteinG)} גרם חלבון.${waterMl ? ` ומים: ${number(waterMl)} מ״ל.` : ''}`,
    };
  },
};

/** "חלבון" is what is asked for, and "מתה" no tea. */
const NO_FOOD = /חלבון|^מתה$/;

/** "כמה קלוריות יש בתפוח?" */
export const foodFacts: Answer = {
  words:
    'קלוריות|חלבון|פחמימות|שומן יש|כמה, קלוריות|חלבון, מותר|אפשר|משמין|בריא|נחשב|מיתוס|בסדר|עדיף|טוב, מת על, או, איזה הכי|עדיף',
  takes: (word) => namesFood(word) || tellsAmount(word),
  say({ text }) {
    const foods = wordsOf(text)
      .map((word) => ((namesFood(word) || tellsAmount(word)) && !NO_FOOD.test(word) ? word : ','))
      .join(' ');
    const facts = portionsIn(foods).map((portion) => {
      const { label, grams, kcal, proteinG } = readingItemOf(portion, '');
      const unit = portion.food?.kind === 'drink' ? 'מ״ל' : 'גרם';
      return `**${label}**, ${number(grams ?? 0)} ${unit}: בערך ${number(Math.round(kcal ?? 0))} קלוריות ו־${number(Math.round(proteinG ?? 0))} גרם חלבון.`;
    });
    return facts.length ? { content: facts.join('\n') } : null;
  },
};

/** What was eaten today, and what is left of the day; or what yesterday was. */
export const food: Answer = {
  asks: 'מה אכלתי היום?',
  words:
    'הגעתי|עמדתי יעד, סיכום אוכל|היום, ארוחות אתמול|היום|יומן, כמה|מה אכלתי, נשאר|חסר לי|מקום, נשאר|נותר לאכול|קלוריות|חלבון, כמה קלוריות|חלבון היום|אתמול',
  say({ trainee, origin, text }) {
    // "מה לאכול" asks for a dish.
    if (says(text, 'אימון|תרגיל|סט|חזרות|משקל|זמן') || /(?:לאכול|אוכלים)(?!.*נשאר)(?<!נשאר.*)/.test(text))
      return null;
    const today = todayOf(trainee);
    const { kcal, proteinG } = totalsOfDay(trainee, today);
    const left = remainingOf(trainee);
    const targets = targetsOf(trainee);
    if (text.includes('אתמול')) return yesterday(trainee);
    if (text.includes('חלבון') && targets) {
      const eaten = `עד עכשיו ${number(Math.round(proteinG))} גרם חלבון מתוך ${number(targets.proteinG)}.`;
      return { content: `${eaten} ${restOf(left.proteinG, (grams) => `עוד ${grams} גרם ומגיעים ליעד.`)}` };
    }
    if (!mealsOfDay(trainee, today).length) {
      const goal = targets ? ` היעד להיום הוא ${number(targets.kcal)} קלוריות.` : '';
      return { content: `עוד לא נרשמה ארוחה היום.${goal}` };
    }
    const last = trainee.meals.findLast(({ localDate }) => localDate === today);
    // Who has eaten more than the day's energy isn't praised for it.
    const rest =
      targets && left.kcal !== 0 ? ` ${restOf(left.kcal, (amount) => `נשארו ${amount} להמשך היום.`)}` : '';
    return {
      content: `עד עכשיו ${number(Math.round(kcal))} קלוריות ו־${number(Math.round(proteinG))} גרם חלבון.${rest}`,
      attachedMeal: last ? attachedMeal(last, origin) : null,
    };
  },
};
