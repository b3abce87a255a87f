import { MUSCLE_WORDS } from '@/domain/exercises/muscleWords';

const WEEKDAYS = [
  'ראשון|שני|שלישי|רביעי|חמישי|שישי|שבת',
  'sunday|monday|tuesday|wednesday|thursday|friday|saturday|sun|mon|tues?|wed|thu(?:rs?)?|fri|sat',
].join('|');

const DAY = new RegExp(
  [
    `^(?:(?:ה?יום|ה?אימון|day|workout|session)(?![a-zא-ת])|(?:${WEEKDAYS})(?![a-zא-ת]))`,
    String.raw`(?:^|[\s(])(?:יום\s+(?:${WEEKDAYS}|[א-ו])|day|workout)(?:['׳)\s]|$)`,
    // "A", "ב׳", "Upper A", "פלג עליון 2"
    String.raw`^(?:\S+\s+){0,2}(?:[a-g]|[א-ו]['׳]?|[1-7])$`,
  ].join('|'),
  'i',
);

const REMARK =
  /^(?:חימום|מתיחות|שחרור|סופר\s?סט|דרופ\s?סט|הער|דגש|מנוחה|סיום|תרגילים|warm|cool|stretch|super\s?set|drop\s?set|note|rest|finisher|main|accessor|exercises?(?![a-z]))/i;
/** What stands over or between exercises and names neither them nor a day. */
export const isRemark = (row: string): boolean => REMARK.test(row);

/** Whether a row that holds no exercise says which day begins. */
export const isDay = (row: string): boolean => !isRemark(row) && DAY.test(row.replace(/[:.-]+$/, '').trim());

const MUSCLES = Object.values(MUSCLE_WORDS).flat();
const SPLITS = ['push', 'pull', 'upper', 'lower', 'full body', 'פלג', 'דחיפה', 'משיכה', 'כל הגוף'];

const isShort = (row: string) => row.split(/\s+/).length <= 5 && !/[.!?]/.test(row);

/** "Push", "רגליים וכתפיים". */
export const namesMuscles = (row: string): boolean =>
  isDay(row) || (isShort(row) && [...SPLITS, ...MUSCLES].some((one) => row.toLowerCase().includes(one)));

export const mayNameDay = (row: string): boolean => isDay(row) || (isShort(row) && !isRemark(row));

/** "תאומים" over several exercises are the muscles that they are for. */
export const mayNameExercise = (row: string): boolean =>
  !isDay(row) && !MUSCLES.includes(row.replace(/[:-]/g, '').trim());

/** The weeks of a plan are alike: the first one stands for all. */
export const isWeek = (row: string): boolean => /^(?:שבוע|week)\s+(?:\d|[א-ת](?![א-ת]))/i.test(row);
