import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { weekdayOf } from '../../../days';

export const DAY_NAMES: Record<TraineeWeekday, string> = {
  sun: 'ראשון',
  mon: 'שני',
  tue: 'שלישי',
  wed: 'רביעי',
  thu: 'חמישי',
  fri: 'שישי',
  sat: 'שבת',
};

/** "שני" is a number as well. */
const namesDay = (text: string, name: string): boolean =>
  new RegExp(`(?<![א-ת])(ו?ש?[הבל]?יום |[בל]|עד )${name}(?![א-ת])`).test(text);

/** The day that a text names: the last one of "מהיום למחר", and the next one of its name. */
export function dayNamedIn(text: string, today: string): string | null {
  if (text.includes('מחרתיים')) return shiftDayKey(today, 2);
  if (text.includes('מחר')) return shiftDayKey(today, 1);
  const named = WEEKDAYS.findLast((weekday) => namesDay(text, DAY_NAMES[weekday]));
  if (!named) return /(?<![א-ת])ל?היום(?![א-ת])/.test(text) ? today : null;
  return shiftDayKey(today, (7 + WEEKDAYS.indexOf(named) - WEEKDAYS.indexOf(weekdayOf(today))) % 7);
}
