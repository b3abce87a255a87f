/*
 * Gives a trainee the quote of the day, where the day runs from midnight in their own time zone.
 * An account on safety hold is answered first, and its askings aren't counted. Otherwise the count
 * kept on the trainee decides between 'pending' and the quote.
 */
import { logicalDay } from '@/contracts/shared/logicalDay';
import { clock } from '../clock';
import { daysBetween } from '../days';
import { signedIn } from '../procedures';

export const QUOTES = [
  'לא צריך יום מושלם. צריך עוד יום אחד.',
  'הצעד הקטן של היום שווה יותר מהתוכנית הגדולה של מחר.',
  'גם אימון קצר הוא אימון שלם.',
  'כוח נבנה בימים הרגילים.',
  'מנוחה טובה היא חלק מהתוכנית, לא הפסקה ממנה.',
  'התמדה היא פשוט לחזור, שוב ושוב.',
  'מתחילים ממה שיש, וממשיכים משם.',
];

/** So often the app hears that the day's quote is still being written. */
const PENDING_ANSWERS = 2;

export const dailyMotivation = signedIn.dailyMotivation.handler(({ context: { trainee } }) => {
  const day = logicalDay(clock.now(), { timeZone: trainee.account.timezone, dayStartHour: 0 });
  const localDate = day.dayKey;
  const common = { localDate, expiresAt: day.end.toISOString(), coachingEligible: true };
  if (trainee.account.safetyHeld) {
    return { status: 'suppressed' as const, quote: null, ...common, coachingEligible: false };
  }
  // Another date starts the count again at 1. The first two askings of a day hear 'pending', the
  // third gets the quote.
  const asked = trainee.quoteAsked?.localDate === localDate ? trainee.quoteAsked.times + 1 : 1;
  trainee.quoteAsked = { localDate, times: asked };
  if (asked <= PENDING_ANSWERS) return { status: 'pending' as const, quote: null, ...common };
  // The quotes take turns by date: 2024-01-01 has the first, and 2024-01-09, 8 days on, has the
  // second, as 8 % 7 is 1. A change in the number of quotes shifts the turns.
  const quote = QUOTES[daysBetween('2024-01-01', localDate) % QUOTES.length] ?? '';
  return { status: 'ready' as const, quote, ...common };
});
