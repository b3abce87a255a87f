/*
 * Turns a wish for less time into an offer to shorten today's planned session. The minutes read
 * from the text are tried on the session first, and if they are too few, the shortest length it
 * allows is offered instead. Arming happens only in the approval callback, which keeps the session
 * index and the minutes of the offer, so that what is armed matches what was shown.
 */
import { calendarTodayOf } from '../../../../days';
import { armShortSession, shortVariant } from '../../../training/variants';
import { liveWorkout } from '../../../workoutSession/workouts';
import type { Answer } from '../answer';
import { alreadyTrained, nameOfSession, plannedToday, proposal, untilEndOf } from '../cards';
import { numberIn } from '../wording';

const HALF_AN_HOUR = 30;

function minutesIn(text: string): number {
  if (text.includes('רבע')) return 15;
  // A stated number comes before the word for an hour. "שעה" alone gives 60, but not right after
  // "חצי ", so "חצי שעה" falls to 30 when numberIn finds nothing, as does a text without any
  // length.
  return numberIn(text) ?? (/(?<!חצי )שעה/.test(text) ? 60 : HALF_AN_HOUR);
}

/** Today's session in the time that there is. */
export const shorter: Answer = {
  words: [
    'חצי|רבע שעה',
    'יש דקות|שעה',
    'רק דקות|שעה',
    'אין זמן',
    'אין הרבה זמן',
    'לקצר|תקצר|ממהר',
    'קצר אימון',
    'תן|תעשה אימון דקות|שעה',
  ],
  say({ trainee, text }) {
    const planned = plannedToday(trainee);
    if (!planned) {
      return liveWorkout(trainee)
        ? { content: 'האימון כבר התחיל. אפשר לסיים אותו בכל רגע, ומה שנעשה נשמר.' }
        : (alreadyTrained(trainee) ?? {
            content: 'אין היום אימון לקצר. אם בא לך לזוז, גם הליכה קצרה עושה טוב.',
          });
    }
    const { session, sessionIndex } = planned;
    const requestedMinutes = minutesIn(text);
    const wished = shortVariant(trainee, sessionIndex, requestedMinutes);
    // What can't become as short becomes as short as it can.
    const minutes = wished.status === 'possible' ? requestedMinutes : wished.minimumMinutes;
    // With 15 minutes wished and a minimum of 25, the variant is computed again for 25. If there
    // is no minimum either, the failed variant stays and leads to the "already short" answer.
    const variant = minutes === null ? wished : shortVariant(trainee, sessionIndex, minutes);
    const before = session.estimatedMinutes ?? null;
    // A variant must save time: 45 minutes against an estimate of 45 is refused, 30 is offered.
    // Without an estimate there is nothing to compare, so any possible variant passes.
    if (variant.status !== 'possible' || minutes === null || (before && variant.minutes >= before)) {
      return { content: 'האימון של היום כבר קצר. אפשר פשוט להתחיל.' };
    }
    const sessionName = nameOfSession(session);
    return {
      content: `אפשר לקצר את האימון של היום ל־${variant.minutes} דקות, ולהשאיר את מה שחשוב.`,
      workoutProposal: proposal({
        scope: 'today_only',
        summaryHe: 'אימון קצר יותר להיום',
        beforeHe: before ? `${sessionName}, ${before} דקות` : sessionName,
        afterHe: `${sessionName}, ${variant.minutes} דקות`,
        expiresAt: untilEndOf(trainee, calendarTodayOf(trainee)),
        today: {
          sessionName,
          unit: 'minutes',
          after: variant.minutes,
          before,
          requestedMinutes,
          oneSetLessEach: false,
        },
      }),
      // The plan is read again because it may have changed since the offer. A different session
      // index stops the check before anything is armed. Null means success, and a string tells why
      // it failed.
      ifApproved: () =>
        plannedToday(trainee)?.sessionIndex === sessionIndex &&
        armShortSession(trainee, sessionIndex, minutes).status === 'armed'
          ? null
          : 'האימון השתנה מאז, ואי אפשר לקצר אותו עכשיו.',
    };
  },
};
