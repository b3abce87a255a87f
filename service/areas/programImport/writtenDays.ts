import { MUSCLE_WORDS } from '@/contracts/exercises/muscleWords';

const WEEKDAYS = [
  'ראשון|שני|שלישי|רביעי|חמישי|שישי|שבת',
  'sunday|monday|tuesday|wednesday|thursday|friday|saturday|sun|mon|tues?|wed|thu(?:rs?)?|fri|sat',
].join('|');

const DAY = new RegExp(
  [
    `^(?:(?:ה?יום|ימים|ה?אימון|day|workout|session)(?![a-zא-ת])|(?:${WEEKDAYS})(?![a-zא-ת]))`,
    String.raw`(?:^|[\s(])(?:יום\s+(?:${WEEKDAYS}|[א-ו])|day|workout)(?:['׳)\s]|$)`,
    // "A", "ב׳", "Upper A", "פלג עליון 2"
    String.raw`^(?:\S+\s+){0,2}(?:[a-g]|[א-ו]['׳]?|[1-7])$`,
  ].join('|'),
  'i',
);

const REMARKS =
  'חופש|חימום|שחרור|ל?סיום|סופר\\s?-?סט|דרופ\\s?סט|הער|דגש|מנוחה|משך|זמן|תרגילים|warm|cool|super\\s?-?set|drop\\s?set|note|rest|duration|time|finisher|then(?![a-z])|חלק [א-ת]+|main|accessor|exercises?(?![a-z])';
const REMARK = new RegExp(`^(?:${REMARKS})`, 'i');
const REMARK_BEFORE = new RegExp(
  `^((?:${REMARKS})[^\\s:]*(?:\\s?(?:up|down))?(?!\\s?(?:up|down))(?:\\s\\d(?=:))?)[\\s:-]+(.+)$`,
  'i',
);
/** What stands over or between exercises and names neither them nor a day. */
export const isRemark = (row: string): boolean => REMARK.test(row);

const TITLED = [
  REMARK_BEFORE,
  /^([^:]+?)(?::|\s-)\s+(.+)$/,
  /^((?:יום|אימון|day|workout)\s\S{1,2})\s+(.+)$/i,
  /^([^.\d]+)\.\s+(.+)$/,
  // "שני-סקוואט 3x12"
  new RegExp(`^((?:יום\\s)?(?:${WEEKDAYS}|[a-g]|[א-ו]['׳]?))\\s?[-,]\\s?(.+)$`, 'i'),
];

/** "סופר סט: פרפר + חתירה", or "יום א: סקוואט 3x10": what comes first, and the rest. */
export function titled(row: string): [title: string, rest: string] | null {
  const [, title = '', rest = ''] = TITLED.find((form) => form.test(row))?.exec(row) ?? [];
  return rest ? [title, rest] : null;
}

const DAY_WITHIN = new RegExp(
  `^(\\D+?)\\s\\(?((?:יום|אימון|day|workout)\\s(?:${WEEKDAYS}|[a-g]|[א-ו]['׳]?|[1-7]))(?![a-zא-ת\\d])\\)?[\\s:-]+(\\d.*)$`,
  'i',
);
/** "דדליפט יום 1: 3x10": what stands before the day, the day, and the rest. */
export function dayWithin(row: string): [before: string, day: string, rest: string] | null {
  const [, before = '', day = '', rest = ''] = DAY_WITHIN.exec(row) ?? [];
  return rest ? [before, day, rest] : null;
}

/** Whether a row that holds no exercise says which day begins. */
export const isDay = (row: string): boolean => !isRemark(row) && DAY.test(row.replace(/[:.-]+$/, '').trim());

const MUSCLES = Object.values(MUSCLE_WORDS).flat();
const SPLITS = ['push', 'pull', 'upper', 'lower', 'full body', 'פלג', 'דחיפה', 'משיכה', 'כל הגוף'];

/** A title, or the name of something; not a sentence. */
export const isShort = (row: string) => row.split(/\s+/).length <= 5 && !/[.!?]/.test(row);

/** "Push", "רגליים וכתפיים". */
export const namesMuscles = (row: string): boolean =>
  isDay(row) || (isShort(row) && [...SPLITS, ...MUSCLES].some((one) => row.toLowerCase().includes(one)));

export const mayNameDay = (row: string): boolean => isDay(row) || (isShort(row) && !isRemark(row));

const MUSCLE = new RegExp(
  `(?<![a-zא-ת])ו?(?:${MUSCLES.toSorted((one, other) => other.length - one.length).join('|')}|and)(?![a-zא-ת])`,
  'gi',
);

/** "תאומים" over several exercises are the muscles that they are for, and so are "חזה ויד אחורית". */
export const mayNameExercise = (row: string): boolean =>
  !isDay(row) && /[a-zא-ת]/i.test(row.replace(MUSCLE, ''));

const ORDINALS = [
  'א|a|1|ה?ראשון',
  'ב|b|2|ה?שני',
  'ג|c|3|ה?שלישי',
  'ד|d|4|ה?רביעי',
  'ה|e|5|ה?חמישי',
  'ו|f|6|ה?שישי',
].map((forms) => new RegExp(`^(?:ה?יום|ה?אימון|day|workout)?\\s*(?:${forms})(?![a-zא-ת\\d])`, 'i'));
/** Which day of the programme a text begins with the name of: 0 for "יום א", "Workout 1". */
export const placeOfDay = (text: string): number => ORDINALS.findIndex((day) => day.test(text.trim()));

const SAME = /^(?:בדיוק\s)?(?:כמו|זהה ל|אותו דבר כמו|חזרה על|חוזרים על|same as|repeat)\s*/i;
/** "כמו יום א": the day that is done again. */
export function dayRepeated(row: string): { place: number; change: string } | null {
  const told = row.replace(SAME, '');
  const place = told === row ? -1 : placeOfDay(told);
  if (place < 0) return null;
  const change = told.replace(/^(?:ה?יום|ה?אימון|day|workout)?\s*\S+/i, '').trim();
  return { place, change: /[a-zא-ת]{2}/i.test(change) ? change : '' };
}

/** The weeks of a plan are alike: the first one stands for all. */
export const isWeek = (row: string): boolean => /^(?:שבוע|week)\s+(?:\d|[א-ת](?![א-ת]))/i.test(row);
