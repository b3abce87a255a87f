/*
 * Offers a tired trainee today's planned session with fewer sets. The say method takes the session
 * from plannedToday, has lightVariant work out the reduced form, and counts sets on both sides for
 * the proposal card. The light session is armed only in ifApproved, once the trainee agrees. The
 * answer easier borrows the same say under other words.
 */
import { calendarTodayOf } from '../../../../days';
import { armLightSession, lightVariant } from '../../../training/variants';
import { liveWorkout } from '../../../workoutSession/workouts';
import type { Answer } from '../answer';
import { alreadyTrained, nameOfSession, plannedToday, proposal, untilEndOf } from '../cards';

/** Today's session with a set less of each exercise. */
export const lighter: Answer = {
  words: ['עייף|עייפה|גמור|סחוט|מותש', 'אין כוח|אנרגיה', 'אימון הרג', 'להקל|תקל', 'תקל עליי', 'אימון קל'],
  say({ trainee }) {
    const planned = plannedToday(trainee);
    if (!planned) {
      // With nothing planned there is no session to lighten, so an open workout gets advice in
      // words alone, and only then is a finished session or a rest day considered.
      return liveWorkout(trainee)
        ? { content: 'אפשר להוריד משקל, או לדלג על הסט האחרון בכל תרגיל. גם ככה זה אימון.' }
        : (alreadyTrained(trainee) ?? { content: 'אין היום אימון, אז זה בדיוק היום לנוח.' });
    }
    const { session, sessionIndex } = planned;
    const variant = lightVariant(trainee, sessionIndex);
    // The prepared slots counted below belong to a possible variant, so any other status ends here
    // without a proposal.
    if (variant.status !== 'possible') return null;
    const working = session.exercises.filter(({ prescribed }) => prescribed?.setKind === 'working');
    const before = working.reduce((sum, { prescribed }) => sum + (prescribed?.sets ?? 0), 0);
    // Working exercises of 3, 3 and 4 sets make 10 before; prepared slots of 2, 2 and 3 make 7
    // after.
    const after = variant.prepared.slots.reduce((sum, { targetSets }) => sum + targetSets, 0);
    const sessionName = nameOfSession(session);
    return {
      content: 'ביום כזה עדיף להוריד עומס ולא לוותר.',
      why: 'סט אחד פחות בכל תרגיל שומר כמעט על הכול, והגוף מתאושש מהר יותר.',
      workoutProposal: proposal({
        scope: 'today_only',
        summaryHe: 'אימון קל יותר להיום',
        beforeHe: `${sessionName}, ${before} סטים`,
        afterHe: `${sessionName}, ${after} סטים`,
        expiresAt: untilEndOf(trainee, calendarTodayOf(trainee)),
        today: {
          sessionName,
          unit: 'sets',
          after,
          before,
          requestedMinutes: null,
          oneSetLessEach: working.every(({ prescribed }) => (prescribed?.sets ?? 0) > 1),
        },
      }),
      // The plan may have changed since the proposal, so today's index is compared again before
      // arming. Null reports success, a string tells the trainee why nothing was changed.
      ifApproved: () =>
        plannedToday(trainee)?.sessionIndex === sessionIndex &&
        armLightSession(trainee, sessionIndex).status === 'armed'
          ? null
          : 'האימון השתנה מאז, ואי אפשר להקל אותו עכשיו.',
    };
  },
};

/** "יותר" is of an easier workout: "אין לי כוח יותר" says something else. */
export const easier: Answer = {
  words: ['קל יותר', 'קשה|כבד אימון', 'אימון קשה מדי'],
  say: lighter.say,
};
