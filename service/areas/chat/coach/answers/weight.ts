/*
 * Tells the latest weigh-in, how long ago it was, and the change since the first one. Both are
 * taken by their place in the list, so it has to run from oldest to newest.
 */
import { todayOf } from '../../../../days';
import type { Answer } from '../answer';
import { daysAgo, number } from '../wording';

/** "איך השקילות שלי?" */
export const weight: Answer = {
  examples:
    'איך השקילות שלי? · כמה אני שוקלת? · כמה ירדתי? · מה המשקל האחרון שלי? · איך המשקל מתקדם? · ירדתי במשקל החודש? · כמה שקלתי בפעם האחרונה? · כמה קילו ירדו מאז שהתחלתי? · אני בכיוון הנכון עם המשקל? · ירדתי משהו מתחילת החודש? · המשקל שלי במגמת ירידה או שאני מדמיין · כמה נשאר לי עד המשקל שאני רוצה · מה קורה עם המשקל שלי בשבועות האחרונים',
  say({ trainee }) {
    const [first] = trainee.weighIns;
    const last = trainee.weighIns.at(-1);
    if (!first || !last) return { content: 'עוד אין כאן שקילות. אפשר להוסיף אחת בלשונית ההתקדמות.' };
    // Rounds to a tenth of a kilo: from 82.4 to 80.1 gives -2.3, told as 2.3 less. A single
    // weigh-in, or a change that rounds to 0, leaves the comparison out.
    const change = Math.round(10 * (last.valueKg - first.valueKg)) / 10;
    const since = change
      ? ` זה ${number(Math.abs(change))} ק״ג ${change < 0 ? 'פחות' : 'יותר'} מבשקילה הראשונה.`
      : '';
    const when = daysAgo(last.localDate, todayOf(trainee));
    return { content: `השקילה האחרונה: **${number(last.valueKg)} ק״ג**, ${when}.${since}` };
  },
};
