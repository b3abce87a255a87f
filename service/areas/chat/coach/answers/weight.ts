import { randomUUID } from 'node:crypto';
import { todayOf } from '../../../../days';
import { weigh } from '../../../body/body';
import type { Answer } from '../answer';
import { daysAgo, number } from '../wording';

/** "איך השקילות שלי?" */
export const weight: Answer = {
  asks: 'איך השקילות שלי?',
  words: 'שקילה|שקילות, משקל אחרון, כמה שוקל|ירדתי|עליתי, מה משקל, משקל מתקדם|הולך איך',
  say({ trainee }) {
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

const WHEN = '(?:היום|הבוקר|בבוקר|הערב|עכשיו|אז|אני|את עצמי|על המשקל|(?:אחרי|לפני) ה?(?:אימון|אוכל)),?';
/** "שקלתי הבוקר 72.4, ירדתי!", and no other figure: "לפני שנה שקלתי 80" is no weigh-in. */
const WEIGHED = new RegExp(
  `^(?:${WHEN} )*(?:נ?שקלתי|שוקלת?|עליתי(?=.* על המשקל)) (?:${WHEN} )*(\\d{2,3}(?:[.,]\\d+)?)(?: ?(?:קילו|ק[״"]?ג))?(?: ${WHEN})*[,.!]*(?: ?(?:ירדתי|עליתי)[^\\d]*)?$`,
);
/** More than this since the last time is a slip of the finger. */
const MOST_CHANGE_KG = 10;

export const weighing: Answer = {
  words: 'שקלתי|נשקלתי|שוקל, בוקר|היום, לרשום|תרשום, עליתי משקל, משקל היום|בוקר',
  say({ trainee, text: typed, question = '' }) {
    const said = typed.match(
      /^(?:(?:הבוקר|היום|הייתי|המשקל|שלי|תרש\S+|לי),? )*(\d{2,3}[.,]\d)(?: הבוקר| היום| קילו| על המשקל)*$/,
    )?.[1];
    // "תרשום לי 71.4", after "שקלתי את עצמי הבוקר"
    const text = said && /שקל/.test(question) ? `שקלתי ${said}` : typed;
    if (said && text === typed) return { content: 'זאת השקילה של היום?', presses: [`שקלתי ${said}`] };
    const valueKg = Number(text.match(WEIGHED)?.[1]?.replace(',', '.'));
    if (!valueKg) return null;
    const before = trainee.weighIns.at(-1)?.valueKg ?? trainee.answers.b03?.weightKg ?? valueKg;
    if (Math.abs(valueKg - before) > MOST_CHANGE_KG) {
      return {
        content: `זה רחוק מהשקילה האחרונה, ${number(before)} ק״ג, אז עוד לא רשמתי. אם זה נכון, מוסיפים את השקילה בלשונית ההתקדמות.`,
      };
    }
    weigh(trainee, randomUUID(), valueKg);
    return { content: `רשמתי: **${number(valueKg)} ק״ג**.` };
  },
};
