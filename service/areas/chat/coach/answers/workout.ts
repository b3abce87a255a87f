/*
 * Answers what to train now, tomorrow or next, by the state of the day in the training week. `say`
 * settles questions about tomorrow first and then branches on today's state. Rest days and
 * questions about the next session go to `comingUp`, and a running workout goes to `standingIn`,
 * which reads the live session instead of the plan. Nothing is changed here, so the answers can be
 * asked for repeatedly.
 */
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { nameOfSession } from '../../../../coaching/nameOfSession';
import { calendarTodayOf, daysUpTo, weekdayOf, weekStartOf } from '../../../../days';
import { PROGRAM_WEEKDAY_NAMES } from '../../../../hebrewNames';
import type { Trainee } from '../../../../trainee';
import { preparedToday } from '../../../training/preparedSession';
import { trainingOfDay, weekdayOfSession } from '../../../training/trainingWeek';
import { usualLoadOf } from '../../../workoutSession/newLoad';
import { setsLeft } from '../../../workoutSession/setsLeft';
import { currentSlot, liveWorkout, setCountOf, workingSets } from '../../../workoutSession/workouts';
import { sessionCard, sessionsOfWeek } from '../../cards';
import type { Said } from '../../records';
import type { Answer } from '../answer';

const WHY = 'ככה התוכנית מתחלקת על השבוע: כל שריר עובד, ואז יש לו זמן לנוח.';

/** What comes after today, in this week or the next one. */
function comingUp(trainee: Trainee, now: string): Said {
  const today = calendarTodayOf(trainee);
  // Thirteen days that end 13 days from now begin tomorrow, so today's session can't come up as
  // the next one. The first planned day wins.
  const next = daysUpTo(shiftDayKey(today, 13), 13)
    .map((day) => ({ day, ...trainingOfDay(trainee, day) }))
    .find(({ state }) => state === 'planned');
  // One that was missed, or that has no day of its own.
  const left = sessionsOfWeek(trainee).find(
    ({ completion: { state } }, index) =>
      state === 'missed_unresolved' ||
      (state === 'not_started' && !weekdayOfSession(trainee, index, weekStartOf(today))),
  );
  // A session index counts within its own week, so the sessions are read for the week of the day
  // that was found, which may be the next one. An index of -1 finds nothing, and the reply then
  // has no card. With no planned day ahead, the card shows the session left over from this week.
  const session = next ? sessionsOfWeek(trainee, next.day)[next.sessionIndex ?? -1] : left;
  const also = left ? ` השבוע נשאר עוד **${nameOfSession(left)}**.` : '';
  const then = next
    ? ` האימון הבא ביום ${PROGRAM_WEEKDAY_NAMES[weekdayOf(next.day)]}: **${next.title}**.`
    : '';
  return { content: now + also + then, attachedWorkout: session && sessionCard(session), why: WHY };
}

const MINUTES_A_SET = 3;

/** Where somebody stands in the workout that runs, and what is left of it. */
function standingIn(trainee: Trainee): string {
  // Having no live workout and having no current slot both end in the reply that all sets are
  // done, so callers should first know that a workout is in progress.
  const live = liveWorkout(trainee);
  const slot = live && currentSlot(trainee, live.session);
  if (!slot) return 'כל הסטים נעשו, ואפשר לסיים.';
  const load = usualLoadOf(trainee, live, slot);
  const count = setCountOf(slot);
  // Counts the set about to be done: with 2 working sets done out of 4, it says set 3 of 4.
  const set = count ? `, סט ${workingSets(slot).length + 1} מתוך ${count}` : '';
  const left = setsLeft(live.session);
  // The list has an entry for each set left, so the current slot is passed over by identity to
  // reach the next exercise.
  const next = left.find((one) => one !== slot);
  const then = next ? ` אחר כך **${next.performedName}**.` : '';
  // Told only if another exercise follows, since an empty `then` makes this empty too. Seven sets
  // left give about 21 minutes.
  const rest = then && ` נשארו ${left.length} סטים, בערך ${left.length * MINUTES_A_SET} דקות.`;
  return `עכשיו **${slot.performedName}**${set}${load ? `, עם ${load} קילו` : ''}.${then}${rest}`;
}

/** Today's session, or the next one. */
export const workout: Answer = {
  examples:
    'מה האימון של היום? · על מה עובדים היום? · נעבור הלאה · כמה נשאר לי עד הסוף? · מה נשאר? · איזה יום היום, רגליים? · להתאמן היום או לנוח? · יש לי עוד הרבה? · באיזה תרגיל אני? · כמה חזרות לעשות עכשיו? · כמה קילו לשים עכשיו? · מה אחרי זה? · כמה עוד נשאר? · מה יש לי להיום? · איפה אני באימון? · מה מתאמנים היום? · מה היום? · כמה משקל עכשיו? · איזה משקל עכשיו? · מה אתה ממליץ לי לעשות היום? · המכשיר התפנה · בעצם המכשיר התפנה · הספסל פנוי עכשיו · ומה יהיה מחר? · מה עכשיו? · כמה תרגילים עוד יש? · כמה תרגילים נשארו לי? · כמה חזרות נשאר לי לעשות? · כמה חזרות צריך בסט הזה? · בוא נתחיל אימון · בוא נתחיל · בואי נתחיל את האימון · מה עשיתי עד עכשיו באימון? · סיימתי סט · סיימתי את הסט, מה עכשיו? · מה יש לי היום? · יש לי אימון היום? · מה האימון הבא? · מתי האימון הבא שלי? · ומחר? · מה יש מחר? · תראה לי את התרגילים של היום · כמה זמן לוקח האימון? · היום נחים? · קדימה, מתחילים · אני בחדר כושר, מה עושים? · מה האימון? · יש לי אימון או מנוחה? · הגעתי לחדר כושר, מה עושים? · מה התוכנית להיום? · איזה אימון מחכה לי? · היום רגליים או גב? · מה בתפריט היום מבחינת אימון · איזה תרגילים מחכים לי הערב · תראה לי מה מתוכנן להיום בערב · מה עושים היום קואץ · מה התרגיל הראשון היום · אני בלוקר, מה התוכנית · אימון היום? · אפשר אימון? · מה צריך לעשות היום במכון · כמה סטים נשארו לי? · איזה תרגיל עכשיו? · איזה שרירים היום? · אני רוצה להתאמן היום בכל זאת · אפשר להמשיך עם האימון? · אפשר להמשיך? · אפשר להתאמן? · מה נשאר באימון? · כמה סטים עשיתי? · כמה זמן נשאר לי באימון? · סיימתי תרגיל, מה הבא? · להתאמן? · מה עושים עכשיו? · מה הסט הבא? · כמה סטים נשארו? · איזה סט עכשיו? · מה התרגיל הבא? · יאללה מתחילים · מה הלאה? · מה הבא? · כמה נשאר עד הסוף? · כמה נשאר לי לסוף האימון? · כמה זמן ייקח האימון? · כמה זמן הוא ייקח? · איפה היינו? · איפה עצרנו? · יאללה נמשיך · ממשיכים · מה נשאר לעשות? · איזה תרגיל יש אחרי זה? · נשאר לי עוד הרבה באימון? · תתחיל אימון · תתחיל את האימון · גמרתי את התרגיל, מה עכשיו? · תעביר אותי לתרגיל הבא · עוברים לתרגיל הבא',
  say({ trainee, text }) {
    if (!trainee.training.plan) return { content: 'עוד אין תוכנית. בונים אותה בלשונית האימונים.' };
    const today = calendarTodayOf(trainee);
    // Comes before today's state is read, so a question about tomorrow is answered as such even in
    // the middle of a workout.
    if (text.includes('מחר')) {
      const isPlanned = trainingOfDay(trainee, shiftDayKey(today, 1)).state === 'planned';
      return comingUp(trainee, isPlanned ? 'מחר מתאמנים.' : 'מחר נחים.');
    }
    const { state, sessionIndex, title } = trainingOfDay(trainee, today);
    if (state === 'rest' || state === 'unplanned') return comingUp(trainee, 'היום נחים.');
    const session = sessionsOfWeek(trainee)[sessionIndex ?? -1];
    const attachedWorkout = session && sessionCard(session);
    // If today's session is still planned, it is itself the next one, and the text goes on to the
    // planned case below. Otherwise the reply first says whether today's is open or done, then
    // looks ahead.
    if (text.includes('אימון הבא') && state !== 'planned')
      return comingUp(trainee, `האימון של היום ${state === 'in_progress' ? 'עוד פתוח' : 'כבר נעשה'}.`);
    if (state === 'in_progress') return { content: standingIn(trainee), attachedWorkout };
    if (state === 'planned') {
      // The note appears only if a lighter or shorter form was prepared for this very session. The
      // minutes come from the session's own estimate and are left out when it has none.
      const form = preparedToday(trainee, sessionIndex) ? ', בגרסה הקלה או הקצרה שקבענו' : '';
      const minutes = session?.estimatedMinutes ? `, בערך ${session.estimatedMinutes} דקות` : '';
      return { content: `היום בתוכנית: **${title}**${form}${minutes}.`, attachedWorkout, why: WHY };
    }
    // Reached by whatever state the cases above haven't taken, and told as done. The last of the
    // suggested questions contains "אימון הבא", so here it would take the branch that looks ahead.
    return {
      content: `**${title}** כבר נעשה היום. יפה! איך הגוף מרגיש עכשיו?`,
      attachedWorkout,
      presses: ['השרירים תפוסים', 'מה לאכול אחרי האימון?', 'מתי האימון הבא?'],
    };
  },
};
