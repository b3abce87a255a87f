import { word } from '../../../../hebrewWords';
import { ASKS, withoutDenied } from '../../../nutrition/toldEaten';
import type { When } from '../../records';

// What somebody says that they did, apart from what they ask, deny or tell of others.

const TIMES: [RegExp, Partial<When>][] = [
  [word('היום|הבוקר|הערב|עכשיו'), { daysAgo: 0 }],
  [word('(?<!(?<!משקל |יומן )של )ל?אתמול|אמש'), { daysAgo: 1 }],
  [word('ל?שלשום|לפני יומיים'), { daysAgo: 2 }],
  [
    word('לפני (?:\\S+ )?(?:ימים|שבוע|שבועות|חודש|שנה)|ב(?:יום )?(?:ראשון|שני|שלישי|רביעי|חמישי|שישי|שבת)'),
    { daysAgo: null },
  ],
  [word('(?:ל?ארוחת )?[בלה]?בוקר'), { hour: 7 }],
  [word('(?:ל?ארוחת )?[בלה]?צהרי+ם'), { hour: 13 }],
  [word('(?:ל?ארוחת )?(?<!\\d )[בלה]?ערב'), { hour: 19 }],
  [word('[בלה]?לילה'), { hour: 22 }],
];

const NOT_DONE = word('לא|אם|נשארו?|כמעט|כאילו|מחר|אכלה?|שתה|שתתה|(?<!אני )שוקלת?|פאונד|ליברות|lbs?');

/** What a trainee does themselves, or asks to be written down. */
export const DID =
  /(?<![א-ת])ו?ש?(?:אכלתי+|אכלנו|שתי?תי|שתינו|טעמתי|זללתי|טרפתי|ני?שנשתי|חיסלתי|סיימתי|גמרתי|הורדתי|דפקתי|טחנתי|לקחתי|עשיתי|הרמתי|נ?שקלתי|ת?רשו?ם|ת?רשמי|לרשום|[הת]וסי?(?:ף|פי)|להוסיף)(?![א-ת])/;

/** Nobody denies it, asks about it, or tells it of others. */
export const isTold = (clause: string): boolean =>
  !NOT_DONE.test(clause) && !ASKS.test(clause) && (!clause.includes('?') || DID.test(clause));

/** "לא אכלתי לחם, רק סלט", "אכלתי סלט ואתמול פיצה" */
const CLAUSES = /[,.;\n](?!\d)|\s(?=(?:אבל|ו?אז)\s)|\s(?=ו(?:אתמול|היום|שלשום|ב?בוקר|ב?צהרי|ב?ערב))/;

/** A time holds until another one is told. */
export function deedsIn(message: string, since: When = { daysAgo: 0 }): (When & { text: string })[] {
  const deeds: (When & { text: string })[] = [];
  let when = since;
  for (const text of withoutDenied(message).split(CLAUSES)) {
    const told = TIMES.flatMap(([said, time]) => (said.test(text) ? time : []));
    if (told.length) when = Object.assign({ daysAgo: when.daysAgo }, ...told);
    if (!isTold(text)) continue;
    const last = deeds.at(-1);
    // However many clauses tell of it, it is one meal.
    if (last?.daysAgo === when.daysAgo && last.hour === when.hour) last.text += `, ${text}`;
    else deeds.push({ ...when, text });
  }
  return deeds;
}
