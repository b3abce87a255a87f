import { randomUUID } from 'node:crypto';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { WATER_ENTRY_MAX_ML } from '@/contracts/today/limits';
import { todayOf } from '../../../../days';
import { stepsOf } from '../../../health/steps';
import { tellsAmount } from '../../../nutrition/amountWords';
import { portionsIn } from '../../../nutrition/portions';
import { drink, waterToday } from '../../../water/water';
import type { Answer } from '../answer';
import { dayCard } from '../cards';
import { number } from '../wording';
import { says } from '../words';

/** "שתיתי 2 כוסות", "תרשום 400 מ״ל מים" */
function drunkIn(text: string): number | null {
  if (!says(text, 'שתיתי', 'תרשום|תוסיף|להוסיף מים') || says(text, 'כמה', 'לא')) return null;
  if (!says(text, 'מים|כוס|כוסות|ליטר|מיליליטר|מל')) return null;
  const [water] = portionsIn(text.includes('מים') ? text : `${text} מים`);
  const ml = water?.grams ?? 0;
  return ml > 0 && ml <= WATER_ENTRY_MAX_ML ? ml : null;
}

/** Water and steps, of today or of yesterday. */
export const day: Answer = {
  words: [
    'מים',
    'שתיתי',
    'איך מוסיף|רושם מים',
    'צעדים',
    'כמה הלכתי',
    'כמה נשאר לשתות|מים|צעדים',
    'מים|צעדים אתמול',
    'לא|עוד שתיתי',
    'תרשום|תוסיף|להוסיף מים|צעדים',
  ],
  takes: tellsAmount,
  say({ trainee, text }) {
    const today = todayOf(trainee);
    if (text.includes('אתמול')) {
      return { content: 'זה מה שנרשם אתמול.', dayCard: dayCard(trainee, shiftDayKey(today, -1)) };
    }
    const drunk = drunkIn(text);
    if (drunk) drink(trainee, randomUUID(), drunk);
    if (!drunk && says(text, 'צעדים|הלכתי')) {
      const steps = stepsOf(trainee, today)?.steps;
      const content = steps
        ? `היום: **${number(steps)}** צעדים.`
        : 'עוד לא הגיעו לכאן צעדים היום. הם נספרים כשהטלפון מחובר לנתוני הבריאות.';
      return { content, dayCard: dayCard(trainee, today) };
    }
    const { totalMl, targetMl } = waterToday(trainee);
    const goal = targetMl ? ` מתוך ${number(targetMl)}` : '';
    return {
      content: `${drunk ? `רשמתי ${number(drunk)} מ״ל. ` : ''}היום: ${number(totalMl)}${goal} מ״ל מים.`,
      dayCard: dayCard(trainee, today, drunk ?? undefined),
    };
  },
};
