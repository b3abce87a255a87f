import { QUOTES } from '../../../dailyMotivation';
import type { Said } from '../../records';
import type { Asked } from '../answer';
import { recipe } from './recipe';
import { workout } from './workout';

/** The trainee has pressed what the coach says on Today: they want to talk, and haven't said of what. */
export function quoted(asked: Asked): Said | null {
  if (!asked.text.startsWith('> ')) return null;
  if (!QUOTES.includes(asked.text.replace('> ', '')))
    return (/חלבון|השומן/.test(asked.text) ? recipe : workout).say(asked);
  return {
    content: 'זה המשפט שלי להיום. ואיך היום שלך?',
    presses: ['מה האימון של היום?', 'אין לי כוח היום', 'מה כדאי לאכול עכשיו?'],
  };
}
