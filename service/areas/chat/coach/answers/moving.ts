/*
 * Proposes another day of this week for a session the trainee can't make, and moves it on a yes.
 * The say method serves both turns: first it picks a session and a free day and offers a reply
 * label that begins with כן and names the day. When such a text arrives, the same lookups run
 * again and must reach the same day before moveWithinWeek is called. Nothing is stored between the
 * turns.
 */
import { WEEKDAYS } from '@/contracts/intake/limits';
import { calendarTodayOf, weekdayOf, weekStartOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { dateInWeek, weekdayOfSession } from '../../../training/trainingWeek';
import { moveWithinWeek } from '../../../training/week';
import type { Answer } from '../answer';
import { nameOfSession, plannedToday, sessionsOfWeek } from '../cards';
import { DAY_NAMES, dayNamedIn } from '../weekdays';

/** The session that somebody can't make: today's, or else one that was missed, or else the next. */
function sessionToMove(trainee: Trainee): number {
  const sessions = sessionsOfWeek(trainee);
  const find = (wanted: string) => sessions.findIndex(({ completion: { state } }) => state === wanted);
  const missed = find('missed_unresolved');
  // Index 0 is a real session, hence ?? and not ||. When no state matches, the result is -1, which
  // finds no session in say and ends in null.
  return plannedToday(trainee)?.sessionIndex ?? (missed < 0 ? find('not_started') : missed);
}

/** The days of this week without a session, from today on. */
function freeDays(trainee: Trainee): string[] {
  const today = calendarTodayOf(trainee);
  const week = weekStartOf(today);
  // Finished sessions hold their day as well, so a day already trained on is not offered again.
  const taken = sessionsOfWeek(trainee).map((_, index) => weekdayOfSession(trainee, index, week));
  // On a Wednesday with sessions on Tuesday and Thursday, Monday is dropped as past, while
  // Wednesday and Friday stay.
  return WEEKDAYS.filter((day) => !taken.includes(day))
    .map((day) => dateInWeek(week, day))
    .filter((day) => day >= today);
}

const nameOf = (day: string): string => DAY_NAMES[weekdayOf(day)];

/** "אפשר להזיז את האימון למחר?" is proposed; "כן, להזיז את האימון ליום רביעי" moves it. */
export const moving: Answer = {
  words: [
    'להזיז|תזיז|להעביר|תעביר|לדחות|תדחה|תדחי|נזיז|נדחה אימון',
    'תזיז|תעביר|תדחה|תדחי',
    'אימון מחר|אחר במקום -קרדיו -אירובי -הליכה',
    'לדלג|דלג|דלגי|מדלג|לוותר|לבטל|בטל|מבטל|להבריז|מבריז אימון|היום|יום',
    'לא יכול|פנוי|אוכל מחר',
    'להזיז|להעביר|לדחות יום|מחר',
    'הייתי אמור|צריך להתאמן|אימון',
    'לא בא|באה היום -לי|לאכול|להתאמן',
    'לא אתאמן|להתאמן|מתאמן|אגיע|מגיע|הגעתי|אספיק|מספיק|הספקתי|מצליח|יכול|יוצא|אלך|הלכתי|הולך אימון|להתאמן|היום|אתמול|חדר -זמן|לאכול|אכלתי|לישון|ישנתי|כדאי|בא|חשק',
    'פספסתי|פיספסתי|דילגתי|מפספס|לפספס|החמצתי|הברזתי|שכחתי אימון|מכון|אתמול -לרשום|לסמן',
  ],
  say(asked) {
    const { trainee, text } = asked;
    const index = sessionToMove(trainee);
    const session = sessionsOfWeek(trainee)[index];
    if (!session) return null;
    const name = `**${nameOfSession(session)}**`;
    const free = freeDays(trainee);
    const today = calendarTodayOf(trainee);
    const wished = dayNamedIn(text, today);
    // Today is a last resort, used only when no later day is free.
    const later = free.find((day) => day > today) ?? free[0];
    const day = wished && free.includes(wished) ? wished : later;
    if (!day) {
      return {
        content: `קורה, ולא הלך לאיבוד כלום. השבוע כבר אין יום פנוי ל${name}, אז פשוט ממשיכים באימון הבא.`,
      };
    }
    // A yes counts only if the named day is still free. If it has been taken since, day holds the
    // fallback instead, and the trainee gets a fresh proposal rather than a move to a day they
    // didn't choose.
    if (text.startsWith('כן') && day === wished) {
      const toDay = weekdayOf(day);
      const status = moveWithinWeek(trainee, { planSessionIndex: index, localDate: today, toDay });
      return status === 'moved'
        ? { content: `${name} עבר ליום ${nameOf(day)}. שאר השבוע נשאר כמו שהוא.` }
        : { content: 'השבוע השתנה בינתיים, והיום הזה כבר לא פנוי.' };
    }
    // Naming today brings no notice that it is taken: the session being moved may be the very one
    // that occupies it.
    const isTaken = wished !== null && wished !== today && day !== wished;
    const why = isTaken ? `יום ${nameOf(wished)} לא פנוי השבוע. ` : 'אין בעיה. ';
    return {
      content: `${why}להעביר את ${name} ליום ${nameOf(day)}?`,
      replyOptions: [{ id: 'move', label: `כן, להעביר את האימון ליום ${nameOf(day)}` }],
      more: 'מה שחשוב הוא כמה אימונים יש בשבוע, ולא באיזה יום. רק עדיף יום מנוחה אחרי אימון קשה.',
    };
  },
};
