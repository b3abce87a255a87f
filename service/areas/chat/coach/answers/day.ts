import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { todayOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { stepsOf } from '../../../health/steps';
import { waterToday } from '../../../water/water';
import { dayCard } from '../../cards';
import type { Answer, Said } from '../answer';
import { number } from '../wording';

function waterOf(trainee: Trainee): Said {
  const { totalMl, targetMl } = waterToday(trainee);
  const goal = targetMl ? ` מתוך ${number(targetMl)}` : '';
  return {
    content: `היום: ${number(totalMl)}${goal} מ״ל מים.`,
    dayCard: dayCard(trainee, todayOf(trainee)),
  };
}

/** Water and steps, of today or of yesterday. */
export const day: Answer = {
  examples:
    'כמה מים שתיתי היום? · כמה שתיתי? · כמה מים נשאר לי לשתות? · כמה צעדים עשיתי היום? · כמה הלכתי היום? · כמה מים שתיתי אתמול? · כמה צעדים יש לי? · כמה כוסות שתיתי? · שתיתי מספיק מים? · כמה עוד חסר לי לשתות? · איך אני עם המים היום? · כמה כוסות יש לי? · כמה ליטר הגעתי עד עכשיו · חסר לי עוד הרבה מים להיום? · תבדוק לי כמה ליטר שתיתי · עמדתי ביעד של המים?',
  say({ trainee, text }) {
    const today = todayOf(trainee);
    if (text.includes('אתמול')) {
      return { content: 'זה מה שנרשם אתמול.', dayCard: dayCard(trainee, shiftDayKey(today, -1)) };
    }
    if (!/צעד|הלכתי/.test(text)) return waterOf(trainee);
    const steps = stepsOf(trainee, today)?.steps;
    const content = steps
      ? `היום: **${number(steps)}** צעדים.`
      : 'עוד לא הגיעו לכאן צעדים היום. הם נספרים כשהטלפון מחובר לנתוני הבריאות.';
    return { content, dayCard: dayCard(trainee, today) };
  },
};
