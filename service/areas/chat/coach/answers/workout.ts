import { calendarTodayOf } from '../../../../days';
import { ownDayOfSession, trainingOfDay } from '../../../training/trainingWeek';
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

/** Today's session, or the next one. */
export const workout: Answer = {
  words: ['אימון', 'אימונים', 'להתאמן', 'מתאמנ', 'תוכנית'],
  say({ trainee }) {
    const sessions = sessionsOfWeek(trainee);
    const today = trainingOfDay(trainee, calendarTodayOf(trainee));
    const next =
      today.sessionIndex ?? sessions.findIndex(({ completion }) => completion.state === 'not_started');
    const session = sessions[next];
    if (!session)
      return sessions.length ? { content: 'סיימת את כל האימונים של השבוע. עכשיו תור המנוחה.' } : null;
    const name = `**${nameOfSession(session)}**`;
    const attachedWorkout = sessionCard(session);
    if (today.state === 'in_progress') return { content: `${name} כבר התחיל.`, attachedWorkout };
    if (today.state === 'completed') return { content: `${name} כבר נעשה היום. יפה!`, attachedWorkout };
    if (today.state === 'completed_partial') {
      return { content: `חלק מ${name} כבר נעשה היום.`, attachedWorkout };
    }
    if (today.state === 'planned') {
      const minutes = session.estimatedMinutes ? `, בערך ${session.estimatedMinutes} דקות` : '';
      return { content: `היום בתוכנית: ${name}${minutes}.`, attachedWorkout };
    }
    const weekday = ownDayOfSession(trainee, next);
    const when = weekday ? ` ביום ${DAY_NAMES[weekday]}` : '';
    return { content: `היום נחים. האימון הבא הוא ${name}${when}.`, attachedWorkout };
  },
};
