import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import type { WorkoutProgram } from '@/contracts/training/records';
import { calendarTodayOf, weekStartOf } from '../../../../days';
import { PROGRAM_WEEKDAY_NAMES } from '../../../../hebrewNames';
import type { Trainee } from '../../../../trainee';
import { dateInWeek, isLeftThisWeek, trainingOfDay, weekdayOfSession } from '../../../training/trainingWeek';
import { nameOfSession, sessionCard, sessionsOfWeek } from '../../cards';
import type { Answer, Said } from '../answer';

/** The session that comes next this week, with its day; or else one without a day, or whose day has gone by. */
function nextOf(trainee: Trainee, sessions: WorkoutProgram['sessions']) {
  const today = calendarTodayOf(trainee);
  const weekStart = weekStartOf(today);
  const open = sessions.flatMap((session, index) => {
    if (!isLeftThisWeek(trainee, session, index)) return [];
    const weekday = weekdayOfSession(trainee, index, weekStart);
    const date = weekday && dateInWeek(weekStart, weekday);
    return date && date > today ? { index, weekday, date } : { index, weekday: null, date: 'later' };
  });
  return open.sort((a, b) => a.date.localeCompare(b.date))[0];
}

/** For the end of a week: on which day the next one begins, where the programme names days. */
function nextWeekBegins(trainee: Trainee): string {
  const weekStart = shiftDayKey(weekStartOf(calendarTodayOf(trainee)), 7);
  const isPlanned = (day: TraineeWeekday) =>
    trainingOfDay(trainee, dateInWeek(weekStart, day)).state === 'planned';
  const first = WEEKDAYS.find(isPlanned);
  return first ? `האימון הבא ביום ${PROGRAM_WEEKDAY_NAMES[first]}.` : '';
}

const WHY = 'ככה התוכנית מתחלקת על השבוע: כל שריר עובד, ואז יש לו זמן לנוח.';

/** "ומחר?" */
function tomorrow(trainee: Trainee): Said {
  const date = shiftDayKey(calendarTodayOf(trainee), 1);
  const { state, sessionIndex } = trainingOfDay(trainee, date);
  const session = state === 'planned' && sessionsOfWeek(trainee, date)[sessionIndex ?? -1];
  return session
    ? {
        content: `מחר בתוכנית: **${nameOfSession(session)}**.`,
        attachedWorkout: sessionCard(session),
        why: WHY,
      }
    : { content: 'מחר נחים.', why: WHY };
}

/** Today's session, or the next one. */
export const workout: Answer = {
  examples:
    'מה האימון של היום? · מה מתאמנים היום? · מה יש לי היום? · יש לי אימון היום? · מה האימון הבא? · מתי האימון הבא שלי? · ומחר? · מה יש מחר? · תראה לי את התרגילים של היום · כמה זמן לוקח האימון? · היום נחים? · קדימה, מתחילים · אני בחדר כושר, מה עושים? · אז מה האימון? · יש לי אימון או מנוחה? · הגעתי לחדר כושר, מה עושים? · מה התוכנית להיום? · איזה אימון מחכה לי? · היום רגליים או גב? · מה בתפריט היום מבחינת אימון · איזה תרגילים מחכים לי הערב · תראה לי מה מתוכנן להיום בערב · מה עושים היום קואץ · מה התרגיל הראשון היום · אני בלוקר, מה התוכנית · אימון היום? · מה צריך לעשות היום במכון',
  say({ trainee, text }) {
    if (text.includes('מחר')) return tomorrow(trainee);
    const sessions = sessionsOfWeek(trainee);
    const today = trainingOfDay(trainee, calendarTodayOf(trainee));
    const isDone = today.state === 'completed' || today.state === 'completed_partial';
    const isFree = today.state === 'rest' || today.state === 'unplanned' || (isDone && text.includes('הבא'));
    const next = isFree ? nextOf(trainee, sessions) : undefined;
    const session = sessions[(isFree ? next?.index : today.sessionIndex) ?? -1];
    // What was done today may be no session of the programme, or cardio in the place of one.
    const title = (isFree ? null : today.title) ?? (session && nameOfSession(session));
    const then = nextWeekBegins(trainee);
    if (!title)
      return sessions.length ? { content: `השבוע לא נשארו אימונים. ${then || 'עכשיו תור המנוחה.'}` } : null;
    const name = `**${title}**`;
    const attachedWorkout = session && sessionCard(session);
    if (isFree) {
      const now = isDone ? 'האימון של היום כבר נעשה.' : 'היום נחים.';
      // One whose day has gone by can still be done, but isn't what the programme has next.
      if (!next?.weekday && then)
        return { content: `${now} השבוע נשאר עוד ${name}. ${then}`, attachedWorkout };
      const when = next?.weekday ? ` ביום ${PROGRAM_WEEKDAY_NAMES[next.weekday]}` : '';
      return { content: `${now} האימון הבא הוא ${name}${when}.`, attachedWorkout };
    }
    if (today.state === 'in_progress') return { content: `${name} כבר התחיל.`, attachedWorkout };
    if (isDone) return { content: `${name} כבר נעשה היום. יפה!`, attachedWorkout };
    const minutes = session?.estimatedMinutes ? `, בערך ${session.estimatedMinutes} דקות` : '';
    return { content: `היום בתוכנית: ${name}${minutes}.`, attachedWorkout, why: WHY };
  },
};
