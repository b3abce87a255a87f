import { QUOTES } from '../../../dailyMotivation';
import type { Answer } from '../answer';

/** The trainee has pressed the quote of the day: they want to talk, and haven't said of what. */
export const quote: Answer = {
  words: ['> '],
  say: ({ text }) =>
    QUOTES.includes(text.replace('> ', ''))
      ? {
          content: 'זה המשפט שלי להיום. ואיך היום שלך?',
          replyOptions: [
            { id: 'workout', label: 'מה האימון של היום?' },
            { id: 'tired', label: 'אין לי כוח היום' },
            { id: 'eat', label: 'מה כדאי לאכול עכשיו?' },
          ],
        }
      : null,
};
