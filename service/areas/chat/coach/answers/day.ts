/*
 * Tells how much water a trainee has drunk or how many steps they have taken, on the day that the
 * question asks about. One card of that day is built first, the sentence is worded from it, and
 * both go out together, so the text and the card can't disagree. Water is the default: steps are
 * told only if the text speaks of steps or of walking.
 */
import type { DayCard } from '@/contracts/chat/messages';
import { todayOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { targetsOf } from '../../../nutrition/targets';
import { dayCard } from '../../cards';
import type { Answer } from '../answer';
import { dayAsked, daysAgo, number } from '../wording';

export function waterOf(trainee: Trainee, { day, loggedWaterMl }: DayCard): string {
  const target = targetsOf(trainee)?.waterMl;
  // A target that is missing or zero leaves only the logged amount.
  const total = `${number(loggedWaterMl)}${target ? ` מתוך ${number(target)}` : ''}`;
  return `${daysAgo(day, todayOf(trainee))}: ${total} מ״ל מים.`;
}

/** Water and steps, of today or of yesterday. */
export const day: Answer = {
  examples:
    'כמה מים שתיתי היום? · כמה שתיתי? · כמה מים נשאר לי לשתות? · כמה צעדים עשיתי היום? · כמה הלכתי היום? · כמה מים שתיתי אתמול? · כמה צעדים יש לי? · כמה כוסות שתיתי? · שתיתי מספיק מים? · כמה עוד חסר לי לשתות? · איך אני עם המים היום? · כמה כוסות יש לי? · כמה ליטר הגעתי עד עכשיו · חסר לי עוד הרבה מים להיום? · תבדוק לי כמה ליטר שתיתי · עמדתי ביעד של המים?',
  say(asked) {
    const card = dayCard(asked.trainee, dayAsked(asked));
    if (!/צעד|הלכתי/.test(asked.text)) return { content: waterOf(asked.trainee, card), dayCard: card };
    const when = daysAgo(card.day, todayOf(asked.trainee));
    // A recorded value of 0 is still told as a number; only a day with no steps record gets the
    // explanation.
    const content = card.steps
      ? `${when}: **${number(card.steps.value)}** צעדים.`
      : `אין כאן צעדים ${when}. הם נספרים כשהטלפון מחובר לנתוני הבריאות.`;
    return { content, dayCard: card };
  },
};
