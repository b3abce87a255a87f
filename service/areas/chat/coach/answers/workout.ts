import type { WorkoutProgram } from '@/contracts/training/records';
import { calendarTodayOf, weekdayOf, weekStartOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { dateInWeek, trainingOfDay, weekdayOfSession } from '../../../training/trainingWeek';
import type { Answer, Said } from '../answer';
import { nameOfSession, sessionCard, sessionsOfWeek } from '../cards';
import { DAY_NAMES, dayNamedIn } from '../weekdays';
import { says, wordsOf } from '../words';

const FEW_WORDS = 4;

/** The session that comes next this week, with its day; or else one without a day, or whose day has gone by. */
function nextOf(trainee: Trainee, sessions: WorkoutProgram['sessions']) {
  const today = calendarTodayOf(trainee);
  const weekStart = weekStartOf(today);
  const open = sessions.flatMap(({ completion: { state } }, index) => {
    if (state !== 'not_started' && state !== 'missed_unresolved') return [];
    const weekday = weekdayOfSession(trainee, index, weekStart);
    const date = weekday && dateInWeek(weekStart, weekday);
    return date && date > today ? { index, weekday, date } : { index, weekday: null, date: 'later' };
  });
  return open.sort((a, b) => a.date.localeCompare(b.date))[0];
}

/** "מה יש לי ביום חמישי?" */
function onAnotherDay(trainee: Trainee, day: string): Said {
  const sessions = sessionsOfWeek(trainee, day);
  const name = `ביום ${DAY_NAMES[weekdayOf(day)]}`;
  const { sessionIndex } = trainingOfDay(trainee, day);
  const session = sessions[sessionIndex ?? -1];
  return session
    ? { content: `${name}: **${nameOfSession(session)}**.`, attachedWorkout: sessionCard(session) }
    : { content: `${name} נחים.` };
}

/** Training is spoken of in many sentences that don't ask for today's. */
const isAskedIn = (text: string): boolean =>
  wordsOf(text).length <= FEW_WORDS ||
  says(text, 'אימון|סטים|מתאמן|תוכנית|להתאמן|לעשות|עושים|יש היום|מחר|הבא|שלי|עכשיו|שבוע|יום');

/** Today's session, that of a day that is named, or the next one. */
export const workout: Answer = {
  words: [
    'מה|איזה|מתי|איפה|תראה|תראי|תן|תני|לראות|איך אימון|מתאמן|להתאמן|תוכנית|תכנית -נעליים',
    'מה|איזה יש|עושים|לעשות|עושה|בתוכנית|מחכה מחר|היום|שבוע -לאכול|אוכל|כל|טס|טסה|נוסע',
    'להתאמן|אימון|מתאמן היום|מחר|עכשיו',
    'אימון|תוכנית|תכנית|הבא -לרשום|כמה|למה|איך|אין|לא|בלי',
    'כמה זמן|דקות|סטים|תרגילים היום',
    'מה היום|עכשיו',
    'מתי מנוחה|לנוח',
    'יאללה|בוא|אימון מתחילים|להתחיל|נתחיל',
  ],
  say({ trainee, text }) {
    if (!isAskedIn(text)) return null;
    const localDate = calendarTodayOf(trainee);
    const named = dayNamedIn(text, localDate);
    if (named && named !== localDate) return onAnotherDay(trainee, named);
    const sessions = sessionsOfWeek(trainee);
    const today = trainingOfDay(trainee, localDate);
    const isDone = today.state === 'completed' || today.state === 'completed_partial';
    const isFree = today.state === 'rest' || today.state === 'unplanned' || (isDone && text.includes('הבא'));
    const index = isFree ? nextOf(trainee, sessions)?.index : today.sessionIndex;
    const session = sessions[index ?? -1];
    // What was done today may be no session of the programme, or cardio in the place of one.
    const title = (isFree ? null : today.title) ?? (session && nameOfSession(session));
    if (!title) return sessions.length ? { content: 'השבוע לא נשארו אימונים. עכשיו תור המנוחה.' } : null;
    const name = `**${title}**`;
    const attachedWorkout = session && sessionCard(session);
    if (isFree) {
      const weekday = nextOf(trainee, sessions)?.weekday;
      const when = weekday ? ` ביום ${DAY_NAMES[weekday]}` : '';
      const now = isDone ? 'האימון של היום כבר נעשה.' : 'היום נחים.';
      return { content: `${now} האימון הבא הוא ${name}${when}.`, attachedWorkout };
    }
    if (today.state === 'in_progress') return { content: `${name} כבר התחיל.`, attachedWorkout };
    if (today.state === 'completed') return { content: `${name} כבר נעשה היום. יפה!`, attachedWorkout };
    if (today.state === 'completed_partial') {
      return { content: `חלק מ${name} כבר נעשה היום.`, attachedWorkout };
    }
    const minutes = session?.estimatedMinutes ? `, בערך ${session.estimatedMinutes} דקות` : '';
    return {
      content: `היום בתוכנית: ${name}${minutes}.`,
      attachedWorkout,
      more: 'התוכנית נבנתה לפי המטרות, הימים והציוד שסיפרת עליהם. בעמוד התוכנית, בלשונית האימונים, יש הסבר לכל בחירה.',
    };
  },
};
