/*
 * Offers a lighter or a shorter version of today's session, and the way back to the full one. A
 * variant is worked out first, only to word the offer and its figures; it is armed when the
 * trainee approves, after a check that the same session is still planned. If nothing is planned,
 * the request goes to the answer about finishing when a workout is live, and otherwise to the one
 * about the workout.
 */
import { nameOfSession } from '../../../../coaching/nameOfSession';
import { calendarTodayOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { numberOf } from '../../../nutrition/amountWords';
import { preparedToday } from '../../../training/preparedSession';
import { armLightSession, armShortSession, lightVariant, shortVariant } from '../../../training/variants';
import { liveWorkout } from '../../../workoutSession/workouts';
import { type Card, plannedToday, proposal, untilEndOf } from '../../cards';
import type { Answer } from '../answer';
import { finishing } from './finishing';
import { workout } from './workout';

// Today's session made less, if the trainee agrees.

type Planned = NonNullable<ReturnType<typeof plannedToday>>;
type Today = NonNullable<Card<'workoutProposal'>['today']>;
/**
 * Unit, before and after must be given. Anything else is optional and replaces the default in
 * proposeLess, because it is spread in last.
 */
type Less = Pick<Today, 'unit' | 'before' | 'after'> & Partial<Today>;

/**
 * Takes arm as a function and doesn't call it here, so making a proposal leaves the training as it
 * was.
 */
function proposeLess(
  trainee: Trainee,
  { session, sessionIndex }: Planned,
  less: Less,
  arm: () => { status: string },
) {
  const sessionName = nameOfSession(session);
  const summaryHe = less.unit === 'sets' ? 'אימון קל יותר להיום' : 'אימון קצר יותר להיום';
  return {
    workoutProposal: proposal({
      scope: 'today_only',
      summaryHe,
      beforeHe: sessionName,
      afterHe: summaryHe,
      expiresAt: untilEndOf(trainee, calendarTodayOf(trainee)),
      today: { sessionName, requestedMinutes: null, oneSetLessEach: false, ...less },
    }),
    // The plan may have changed between offer and approval, so it is looked up again, and arm runs
    // only if the session index is still the same. Null means that it worked; the text is the
    // reason why it didn't.
    ifApproved: () =>
      plannedToday(trainee)?.sessionIndex === sessionIndex && arm().status === 'armed'
        ? null
        : 'האימון השתנה מאז, ואי אפשר לשנות אותו עכשיו.',
  };
}

/** A set less of each exercise, and lighter ones. */
export const lighter: Answer = {
  examples:
    'אין לי כוח היום · אני מותש · אפשר אימון יותר קל? · אין לי כח · אני עייפה · אפשר אימון קל היום? · משהו קל אולי · גמור מהעבודה · האימון קשה לי מדי, תוריד קצת · אני מחוק · ישנתי 4 שעות, אפשר להקל באימון? · תעשה לי אימון רגוע · אין לי אנרגיה · האימון הרג אותי · אני גמורה · לא אהיה בבית, אפשר משהו קל? · לא ישנתי בלילה, אפשר גרסה קלה של האימון? · אני סחוטה, תן לי משהו קליל · תוריד לי את העומס היום · אפשר להוריד הילוך היום? · הגוף שלי כבד היום, משהו רגוע · לא ישנתי כל הלילה בגלל התינוק, אפשר גירסה רכה יותר של האימון? · אני סמרטוט היום, תוריד לי קצת מהעומס · קצת מצוננת ובלי אנרגיות, יש משהו יותר עדין? · גמור מעייפות אחי מה עושים · וואי אני הרוסה היום, אפשר גירסה רכה? · חזרתי ממשמרת כפולה אין לי טיפת אנרגיה, תקל עליי · אין לי כח לכלום היום תן משהו קטן · מרגיש חלש היום נעשה פחות סטים? · לילה לבן עם התינוק.. אפשר אימון עדין? · אני מחוסלת · נקרעתי היום באימון · האימון קרע אותי',
  say(asked) {
    const { trainee } = asked;
    const planned = plannedToday(trainee);
    // Without a planned session there is nothing to lighten, so another answer takes over the
    // whole request.
    if (!planned) return (liveWorkout(trainee) ? finishing : workout).say(asked);
    const variant = lightVariant(trainee, planned.sessionIndex);
    if (variant.status !== 'possible') return null;
    // Only sets of the working kind count, and an exercise without a prescription adds none.
    const sets = planned.session.exercises.flatMap(({ prescribed }) =>
      prescribed?.setKind === 'working' ? prescribed.sets : [],
    );
    // Exercises of 4, 3 and 3 sets give 10 before; a variant of 3, 2 and 2 gives 7 after. A set
    // less of each can be claimed only if all have more than one: with 3, 3 and 1 the flag is
    // false.
    const less = {
      unit: 'sets' as const,
      before: sets.reduce((sum, count) => sum + count, 0),
      after: variant.prepared.slots.reduce((sum, { targetSets }) => sum + targetSets, 0),
      oneSetLessEach: sets.every((count) => count > 1),
    };
    // A variant that saves no sets isn't worth approving, so none is proposed.
    if (less.after >= less.before) return { content: 'האימון של היום כבר קל. אפשר פשוט להתחיל.' };
    return {
      content: 'ביום כזה עדיף להוריד עומס ולא לוותר. איפה שיש משקל, גם הוא יהיה קל יותר.',
      why: 'סט אחד פחות בכל תרגיל שומר כמעט על הכול, והגוף מתאושש מהר יותר.',
      ...proposeLess(trainee, planned, less, () => armLightSession(trainee, planned.sessionIndex)),
    };
  },
};

/**
 * Reads the minutes from free text and falls back on 30.
 */
function minutesIn(text: string): number {
  // Comes before the search for numbers and for "שעה", or "רבע שעה" could be taken for a full
  // hour.
  if (text.includes('רבע')) return 15;
  // A "ל" before digits is cut off, so "ל20" is read as 20. The first number found counts.
  const [said] = text.split(' ').flatMap((word) => numberOf(word.replace(/^ל[-־]?(?=\d)/, '')) ?? []);
  // A number up to 1 isn't taken as minutes. Then "שעה" gives 60, unless "חצי" stands before it:
  // "חצי שעה" gives 30, and so does a text like "אין לי זמן היום".
  return said && said > 1 ? said : /(?<!חצי )שעה/.test(text) ? 60 : 30;
}

/** The session in the time that there is. */
export const shorter: Answer = {
  examples:
    'יש לי רק חצי שעה · אפשר אימון זריז? · אימון קצר בבקשה · אין לי זמן היום · אין לי זמן לאימון מלא · אפשר לקצר? · אפשר לקצר את האימון? · יש לי רק 20 דקות · אני ממהרת, אפשר אימון קצר? · תקצר לי את האימון · נשארה לי רק שעה · אין לי הרבה זמן היום · צריך לצאת עוד רבע שעה · יש מצב לאימון של 15 דקות? · אני חייב לצאת עוד מעט, תקצר · משהו זריז היום, אין זמן · צריכה לצאת בעוד 25 דקות תקצר לי · ממהר היום, יש מצב לאימון של 20 דק? · הבייביסיטר עד 6, תסדר לי משהו שנגמר מהר · אפשר אימון מקוצר? יש לי ישיבה עוד מעט · יש לי 25 דקות נטו, מה להספיק · חייבת לצאת ב7 לאסוף את הילד, אפשר לקצר? · ממהר היום, מה הכי חשוב לעשות מהאימון · תעשה לי את זה קצר יש לי פגישה עוד 40 דקות · הבייביסיטר הולכת ב8 אז צריכה אימון של 20 דקות · המכון נסגר עוד 35 דק מה אני מספיק · קצר בזמן היום, תצמצם לי · ארוך לי האימון היום · יותר מדי ארוך · אפשר 40 דקות? · אפשר רק 20 דקות? · אפשר עוד יותר קצר? · אולי משהו קצר היום · אני אספיק בחצי שעה?',
  say(asked) {
    const { trainee, text } = asked;
    const planned = plannedToday(trainee);
    if (!planned) return (liveWorkout(trainee) ? finishing : workout).say(asked);
    const { session, sessionIndex } = planned;
    const requestedMinutes = minutesIn(text);
    // A first try with the wished time, which may also tell the shortest time possible.
    const wished = shortVariant(trainee, sessionIndex, requestedMinutes);
    // What can't become as short becomes as short as it can.
    const minutes = (wished.status === 'unavailable' && wished.minimumMinutes) || requestedMinutes;
    // If 15 minutes were asked for and the minimum is 25, this second try uses 25, and the text
    // below says that it is the least. If the first try worked, the minutes are the same.
    const variant = shortVariant(trainee, sessionIndex, minutes);
    const before = session.estimatedMinutes ?? null;
    // An unknown length counts as infinite, so any possible variant is shorter. With 45 minutes
    // estimated, a variant of 45 is turned down and one of 30 is offered.
    if (variant.status !== 'possible' || variant.minutes >= (before ?? Infinity)) {
      return { content: 'האימון של היום כבר קצר. אפשר פשוט להתחיל.' };
    }
    // Keeps the time that was asked for beside the one that is offered. What gets armed on
    // approval is the attainable time, not the wish.
    const less = { unit: 'minutes' as const, before, after: variant.minutes, requestedMinutes };
    return {
      content: `אפשר לקצר את האימון של היום ל־${variant.minutes} דקות${minutes === requestedMinutes ? '' : ' לכל הפחות'}, ולהשאיר את מה שחשוב.`,
      why: 'התרגילים הגדולים נשארים, והם עושים את רוב העבודה.',
      ...proposeLess(trainee, planned, less, () => armShortSession(trainee, sessionIndex, minutes)),
    };
  },
};

/** Who has agreed to less for today may change their mind. */
export const whole: Answer = {
  offer: null,
  examples:
    'תחזיר את האימון הרגיל · בעצם בא לי את האימון המלא · תחזיר לאימון הרגיל · מתחרטת, אעשה את הכול · בעצם לא לקצר · התחרטתי · מתחרטת · בטל את השינוי · בעצם יש לי כוח · בעצם יש לי זמן',
  // Phrases such as "התחרטתי" could be about anything, so this suits only while today's session
  // has a prepared version to undo.
  suits: ({ trainee }) => preparedToday(trainee, plannedToday(trainee)?.sessionIndex ?? null) !== null,
  say: ({ trainee }) => ({
    content: 'לחזור לאימון המלא?',
    offers: [
      {
        label: 'להחזיר את האימון המלא',
        // The full session comes back only here, by clearing what was prepared; the question alone
        // changes nothing.
        act() {
          trainee.training.prepared = null;
          return { content: 'סגור, האימון של היום שוב מלא.' };
        },
      },
    ],
  }),
};
