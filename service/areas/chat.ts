/*
 * Offers fixed questions to open a chat with, ready at once. Each pair is one topic in two
 * wordings.
 */
import { signedIn } from '../procedures';

const OPENINGS = [
  ['מה כדאי לאכול לפני אימון?', 'מה לאכול לפני שמתאמנים?'],
  ['יש לי רק חצי שעה היום', 'אין לי הרבה זמן היום'],
  ['איך יודעים באיזה משקל להתחיל?', 'כמה משקל לשים בתרגיל חדש?'],
  ['קשה לי להתמיד', 'איך לא לוותר באמצע?'],
];

export const chat = {
  openings: signedIn.chat.openings.handler(() => ({ status: 'ready' as const, openings: OPENINGS })),
};
