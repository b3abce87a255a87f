import type { WorkoutProgram } from '@/contracts/training/records';
import { calendarTodayOf, weekStartOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { dateInWeek, trainingOfDay, weekdayOfSession } from '../../../training/trainingWeek';
import type { Answer } from '../answer';
import { nameOfSession, sessionCard, sessionsOfWeek } from '../cards';

const DAY_NAMES = {
  sun: 'ראשון',
  mon: 'שני',
  tue: 'שלישי',
  wed: 'רביעי',
  thu: 'חמישי',
  fri: 'שישי',
  sat: 'שבת',
};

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

/** Today's session, or the next one. */
export const workout: Answer = {
  words: ['אימון', 'אימונים', 'להתאמן', 'מתאמנ', 'תוכנית'],
  say({ trainee }) {
    const sessions = sessionsOfWeek(trainee);
    const today = trainingOfDay(trainee, calendarTodayOf(trainee));
    const isFree = today.state === 'rest' || today.state === 'unplanned';
    const next = isFree ? nextOf(trainee, sessions) : undefined;
    const session = sessions[today.sessionIndex ?? next?.index ?? -1];
    // What was done today may be no session of the programme, or cardio in the place of one.
    const title = today.title ?? (session && nameOfSession(session));
    if (!title) return sessions.length ? { content: 'השבוע לא נשארו אימונים. עכשיו תור המנוחה.' } : null;
    const name = `**${title}**`;
    const attachedWorkout = session && sessionCard(session);
    if (today.state === 'in_progress') return { content: `${name} כבר התחיל.`, attachedWorkout };
    if (today.state === 'completed') return { content: `${name} כבר נעשה היום. יפה!`, attachedWorkout };
    if (today.state === 'completed_partial') {
      return { content: `חלק מ${name} כבר נעשה היום.`, attachedWorkout };
    }
    if (today.state === 'planned') {
      const minutes = session?.estimatedMinutes ? `, בערך ${session.estimatedMinutes} דקות` : '';
      return { content: `היום בתוכנית: ${name}${minutes}.`, attachedWorkout };
    }
    const when = next?.weekday ? ` ביום ${DAY_NAMES[next.weekday]}` : '';
    return { content: `היום נחים. האימון הבא הוא ${name}${when}.`, attachedWorkout };
  },
};
