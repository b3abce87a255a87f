import { todayOf } from '../../../../days';
import type { Answer } from '../answer';
import { daysAgo, number } from '../wording';
import { says, wordsOf } from '../words';

export const weight: Answer = {
  words: ['שקילה|שקלתי|להישקל|נשקל', 'ירדתי|עליתי|הורדתי|העליתי', 'כמה|אני שוקל', 'משקל שלי -תרגיל', 'משקל'],
  say({ trainee, text }) {
    if (wordsOf(text).length > 4 && !says(text, 'שוקל|שקלתי|שקילה|להישקל|ירדתי|הורדתי|עליתי|משקל שלי'))
      return null;
    if (/(?:שוקלת?|שקלתי)\D*\d/.test(text))
      return { content: 'את השקילה מוסיפים בלשונית ההתקדמות, והיעדים מתעדכנים לפיה.' };
    const [first] = trainee.weighIns;
    const last = trainee.weighIns.at(-1);
    if (!first || !last) return { content: 'עוד אין כאן שקילות. אפשר להוסיף אחת בלשונית ההתקדמות.' };
    const change = Math.round(10 * (last.valueKg - first.valueKg)) / 10;
    const since = change
      ? ` זה ${number(Math.abs(change))} ק״ג ${change < 0 ? 'פחות' : 'יותר'} מבשקילה הראשונה.`
      : '';
    const when = daysAgo(last.localDate, todayOf(trainee));
    return { content: `השקילה האחרונה: **${number(last.valueKg)} ק״ג**, ${when}.${since}` };
  },
};
