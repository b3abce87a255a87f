import { randomUUID } from 'node:crypto';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { WATER_ENTRY_MAX_ML } from '@/contracts/today/limits';
import { todayOf } from '../../../../days';
import { stepsOf } from '../../../health/steps';
import { drink, waterToday } from '../../../water/water';
import type { Answer } from '../answer';
import { dayCard } from '../cards';
import { number, numberIn } from '../wording';

const CUP_ML = 250;

/** "שתיתי 2 כוסות", "תרשום 400 מ״ל מים": a small number counts cups. */
function drunkIn(text: string): number | null {
  // "כמה שתיתי?" is a question.
  if (!/שתיתי|תרש|תוסיפ|להוסיף/.test(text) || text.includes('כמה')) return null;
  const amount = numberIn(text) ?? 1;
  const ml = Math.round(amount < 20 ? amount * CUP_ML : amount);
  return ml > 0 && ml <= WATER_ENTRY_MAX_ML ? ml : null;
}

/** Water and steps, of today or of yesterday. */
export const day: Answer = {
  words: ['מים', 'שתיתי', 'צעדים', 'הלכתי'],
  say({ trainee, text }) {
    const today = todayOf(trainee);
    if (text.includes('אתמול')) {
      return { content: 'זה מה שנרשם אתמול.', dayCard: dayCard(trainee, shiftDayKey(today, -1)) };
    }
    const drunk = drunkIn(text);
    if (drunk) drink(trainee, randomUUID(), drunk);
    if (text.includes('צעדים') || text.includes('הלכתי')) {
      const steps = stepsOf(trainee, today)?.steps;
      const content = steps
        ? `היום: **${number(steps)}** צעדים.`
        : 'עוד לא הגיעו לכאן צעדים היום. הם נספרים כשהטלפון מחובר לנתוני הבריאות.';
      return { content, dayCard: dayCard(trainee, today) };
    }
    const { totalMl, targetMl } = waterToday(trainee);
    const goal = targetMl ? ` מתוך ${number(targetMl)}` : '';
    const content = `${drunk ? `רשמתי ${number(drunk)} מ״ל. ` : ''}היום: ${number(totalMl)}${goal} מ״ל מים.`;
    return { content, dayCard: dayCard(trainee, today, drunk ?? undefined) };
  },
};
