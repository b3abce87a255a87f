import { calendarTodayOf } from '../../../../days';
import { QUOTES } from '../../../dailyMotivation';
import { trainingOfDay } from '../../../training/trainingWeek';
import type { Asked, Said } from '../answer';
import { recipe } from './recipe';
import { workout } from './workout';

/** What Today says of food wants a dish; what it says of training, a word about that. */
function goOn(asked: Asked): Said | null {
  if (/חלבון|השומן/.test(asked.text)) return recipe.say(asked);
  const { state } = trainingOfDay(asked.trainee, calendarTodayOf(asked.trainee));
  if (state !== 'completed' && state !== 'completed_partial') return workout.say(asked);
  return {
    content: 'יפה, עוד אימון מאחוריך. איך הגוף מרגיש עכשיו?',
    presses: ['השרירים תפוסים', 'מה לאכול אחרי האימון?', 'מתי האימון הבא?'],
  };
}

/** The trainee has pressed what the coach says on Today: they want to talk, and haven't said of what. */
export function quoted(asked: Asked): Said | null {
  if (!asked.text.startsWith('> ')) return null;
  if (!QUOTES.includes(asked.text.replace('> ', ''))) return goOn(asked);
  return {
    content: 'זה המשפט שלי להיום. ואיך היום שלך?',
    presses: ['מה האימון של היום?', 'אין לי כוח היום', 'מה כדאי לאכול עכשיו?'],
  };
}
