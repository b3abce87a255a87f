import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { todayOf } from '../../../../days';
import { wordsOf } from '../../../../hebrewWords';
import type { Trainee } from '../../../../trainee';
import { remainingOf } from '../../../mealDiscovery/recommend';
import { tellsAmount } from '../../../nutrition/amountWords';
import { namesFood } from '../../../nutrition/foods';
import { mealsOfDay, totalsOfDay } from '../../../nutrition/ledger';
import { portionsIn, readingItemOf } from '../../../nutrition/portions';
import { targetsOf } from '../../../nutrition/targets';
import { attachedMeal } from '../../cards';
import type { Answer, Said } from '../answer';
import { number } from '../wording';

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
  examples:
    'מה היעד היומי שלי? · כמה קלוריות מותר לי ביום? · כמה חלבון אני צריך ביום? · כמה מים לשתות ביום? · כמה לאכול ביום? · כמה חלבון בשביל שריר? · לכמה חלבון אני אמורה להגיע? · כמה קלוריות קבעתם לי? · מה היעד שלי? · מה המכסה שלי ליום? · על כמה קלוריות אני עומד, מה קבעתם לי? · כמה פחמימות ושומן קבעתם לי ליום? · כמה אני צריכה לאכול ביום לפי התוכנית שלי · על כמה קלוריות שמת אותי',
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

/** The foods of a question, which is no sentence about a meal. */
function foodsIn(text: string) {
  const named = wordsOf(text).map((word) =>
    (namesFood(word) || tellsAmount(word)) && !NO_FOOD.test(word) ? word : ',',
  );
  return portionsIn(named.join(' '));
}

/** "כמה קלוריות יש בתפוח?" */
export const foodFacts: Answer = {
  offer: null,
  suits: ({ text }) => foodsIn(text).length > 0,
  examples:
    'כמה קלוריות יש בתפוח? · כמה חלבון יש בביצה? · ביצה זה משמין? · במבה זה בריא? · מה עדיף, אורז או פסטה? · כמה קלוריות: שניצל וצ׳יפס? · מותר לאכול בננה? · אבוקדו נחשב שומן? · ובבננה? · פלאפל בפיתה זה הרבה קלוריות? · שווארמה בלאפה, כמה זה יוצא? · קלוריות בכוס אורז · כמה חלבון יש בקוטג׳? · אבוקדו זה משמין? כמה יש בחצי · קרמבו אחד כמה זה · כמה קלוריות באבוקדו שלם · חומוס עם פיתה, כמה קלוריות זה? · כמה זה 100 גרם חזה עוף בקלוריות',
  say({ text }) {
    const facts = foodsIn(text).map((portion) => {
      const { label, grams, kcal, proteinG } = readingItemOf(portion, '');
      const unit = portion.food?.kind === 'drink' ? 'מ״ל' : 'גרם';
      return `**${label}**, ${number(grams ?? 0)} ${unit}: בערך ${number(Math.round(kcal ?? 0))} קלוריות ו־${number(Math.round(proteinG ?? 0))} גרם חלבון.`;
    });
    return { content: facts.join('\n') };
  },
};

/** What was eaten today, and what is left of the day; or what yesterday was. */
export const food: Answer = {
  // Of a food that is named, one asks what is in it.
  suits: ({ text }) => foodsIn(text).length === 0,
  examples:
    'מה אכלתי היום? · כמה קלוריות נשארו לי? · כמה אכלתי היום עד עכשיו? · כמה נשאר לי לאכול היום? · כמה חלבון אכלתי היום? · מה אכלתי אתמול? · מה נשאר לי להיום? · הגעתי ליעד? · תסכם לי את האוכל של היום · כמה חלבון חסר לי? · כמה קלוריות אכלתי? · מה כבר רשום לי באוכל? · תזכיר לי מה אכלתי הבוקר · כמה קלוריות אני עומד עליהן היום? · עברתי את הקלוריות היום? · מה רשמתי לצהריים? · אני בתוך התקציב של היום? · עברתי כבר את הקלוריות או שיש לי עוד מקום · כמה חלבון צברתי מהבוקר · איפה אני עומדת עם החלבון היום · מה המצב קלוריות שלי',
  say({ trainee, origin, text }) {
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
