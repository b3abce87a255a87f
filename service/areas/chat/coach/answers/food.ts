import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { todayOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { remainingOf } from '../../../mealDiscovery/recommend';
import { mealsOfDay, totalsOfDay } from '../../../nutrition/ledger';
import { targetsOf } from '../../../nutrition/targets';
import type { Answer, Said } from '../answer';
import { attachedMeal } from '../cards';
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
  words: [
    'כמה קלוריות|חלבון|פחמימה|שומן|לאכול|מים צריך|מותר|כדאי|מומלץ|יעד -אימון',
    'יעד|יעדים קלוריות|חלבון|יומי|אוכל|תזונה|שלי',
  ],
  say({ trainee }) {
    const targets = targetsOf(trainee);
    if (!targets) return null;
    const { kcal, proteinG, waterMl } = targets;
    return {
      content: `היעד שלך ליום: **${number(kcal)} קלוריות**, ובהן ${number(proteinG)} גרם חלבון.${waterMl ? ` ומים: ${number(waterMl)} מ״ל.` : ''}`,
      more: 'זה מחושב לפי הגוף, הפעילות והמטרה שסיפרת עליהם, ומתעדכן עם השקילות.',
    };
  },
};

/** What was eaten today, and what is left of the day; or what yesterday was. */
export const food: Answer = {
  words: [
    'כמה|מה נשאר|חסר|אכלתי|אכלנו|יצא|הגעתי|צברתי -אימון -סטים -להתאמן',
    'קלוריות|חלבון|פחמימות|שומן היום|אתמול|שלי|עכשיו',
    'אכלתי',
    'קלוריות|חלבון|תזונה',
  ],
  say({ trainee, origin, text }) {
    const today = todayOf(trainee);
    const { kcal, proteinG } = totalsOfDay(trainee, today);
    const left = remainingOf(trainee);
    const targets = targetsOf(trainee);
    if (/^(?:ו?גם )?אכלתי(?!.*\?)/.test(text)) {
      return {
        content:
          'בתיאבון! לא זיהיתי מה היה שם. אפשר לכתוב את המאכלים, למשל ״אכלתי שתי ביצים ולחם״, או לצלם בלשונית התזונה.',
      };
    }
    // "כמה קלוריות במלוואח?" asks of a food that we don't know.
    if (/(קלוריות|חלבון)( יש)? ב(?!יום|סך)/.test(text)) return null;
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
