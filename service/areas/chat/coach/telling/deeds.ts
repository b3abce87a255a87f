// What somebody says that they did, apart from what they ask, deny or tell of others.

/** When something was. */
export type When = {
  /** Null for a day that isn't filled in here. */
  daysAgo: number | null;
  /** If a part of the day was told. */
  hour?: number;
};

const word = (forms: string): RegExp => new RegExp(`(?<![א-ת\\d])ו?(?:${forms})(?![א-ת])`);

const DAYS: [RegExp, number | null][] = [
  [word('(?<!של )ל?אתמול|אמש'), 1],
  [word('ל?שלשום|לפני יומיים'), 2],
  [
    word('לפני (?:\\S+ )?(?:ימים|שבוע|שבועות|חודש|שנה)|ב(?:יום )?(?:ראשון|שני|שלישי|רביעי|חמישי|שישי|שבת)'),
    null,
  ],
  [word('היום|הבוקר|הערב|עכשיו'), 0],
];
const HOURS: [RegExp, number][] = [
  [word('(?:ל?ארוחת )?[בלה]?בוקר'), 7],
  [word('(?:ל?ארוחת )?[בלה]?צהרי+ם'), 13],
  [word('(?:ל?ארוחת )?(?<!\\d )[בלה]?ערב'), 19],
  [word('[בלה]?לילה'), 22],
];
const timeIn = <Time>(times: readonly [RegExp, Time][], text: string): [RegExp, Time] | undefined =>
  times.find(([said]) => said.test(text));

const NOT_DONE = word(
  'לא|אם|נשארו?|כמעט|כאילו|מחר|מה|איך|כמה|איפה|איזה|האם|אפשר|מותר|כדאי|עדיף|למה|מתי|צריכה?|אכלה?|שתה|שתתה|שוקלת?',
);

/** What a trainee does themselves, or asks to be written down. */
export const DID =
  /(?<![א-ת])ו?ש?(?:אכלתי+|אכלנו|שתיתי|שתינו|טעמתי|זללתי|טרפתי|ני?שנשתי|חיסלתי|סיימתי|גמרתי|הורדתי|דפקתי|טחנתי|לקחתי|עשיתי|הרמתי|נ?שקלתי|ת?רשו?ם|ת?רשמי|לרשום|[הת]וסי?(?:ף|פי)|להוסיף)(?![א-ת])/;

/** Nobody denies it, asks about it, or tells it of others. */
export const isTold = (clause: string): boolean =>
  !NOT_DONE.test(clause) && (!clause.includes('?') || DID.test(clause));

/** "לא אכלתי לחם, רק סלט", "אכלתי סלט ואתמול פיצה" */
const CLAUSES = /[,.;\n](?!\d)|\s(?=(?:אבל|אז)\s)|\s(?=ו(?:אתמול|היום|שלשום|ב?בוקר|ב?צהרי|ב?ערב))/;

/** A time holds until another one is told. */
export function deedsIn(message: string): (When & { text: string })[] {
  const deeds: (When & { text: string })[] = [];
  let when: When = { daysAgo: 0 };
  for (const text of message.split(CLAUSES)) {
    const [day, part] = [timeIn(DAYS, text), timeIn(HOURS, text)];
    if (day || part) when = { daysAgo: day ? day[1] : when.daysAgo, hour: part?.[1] };
    if (!isTold(text)) continue;
    const last = deeds.at(-1);
    // However many clauses tell of it, it is one meal.
    if (last?.daysAgo === when.daysAgo && last.hour === when.hour) last.text += `, ${text}`;
    else deeds.push({ text, ...when });
  }
  return deeds;
}
