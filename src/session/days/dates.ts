import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { logicalDay, shiftDayKey } from '@/contracts/shared/logicalDay';
import { dd, isolateLtr } from '@/session/format';

/** A day of the trainee, written "YYYY-MM-DD": dates compare as texts. */
export type LocalDate = string;

export const DEFAULT_DAY_START_HOUR = 0;

const EN_DASH = '\u2013';
const NO_BREAK = '\u00a0';

/** Read at noon UTC and formatted there, a date can't slip to its neighbour. */
const noonUtc = (date: LocalDate): Date => new Date(`${date}T12:00:00Z`);

/** Whether a text from outside, as of a link, names a day of the calendar. */
export function isLocalDate(text: unknown): text is LocalDate {
  if (typeof text !== 'string' || !/^\d{4}-\d\d-\d\d$/.test(text)) return false;
  const day = noonUtc(text);
  return !Number.isNaN(day.getTime()) && day.toISOString().startsWith(text);
}

/** Making an Intl formatter is slow on the phone: each is made once, when it is first needed. */
export function formatterOf(options: Intl.DateTimeFormatOptions) {
  const made = new Map<string, Intl.DateTimeFormat>();
  return (timeZone = 'UTC') => {
    const formatter = made.get(timeZone) ?? new Intl.DateTimeFormat('he-IL', { ...options, timeZone });
    made.set(timeZone, formatter);
    return formatter;
  };
}

const day = formatterOf({ day: 'numeric' });
const dayMonth = formatterOf({ day: 'numeric', month: 'long' });
const dayShortMonth = formatterOf({ day: 'numeric', month: 'short' });
const weekdayDayMonth = formatterOf({ weekday: 'long', day: 'numeric', month: 'long' });
const clock = formatterOf({ hour: '2-digit', minute: '2-digit', hourCycle: 'h23' });

export const shiftLocalDate = (date: LocalDate, days: number): LocalDate => shiftDayKey(date, days);

export const weekdayOfLocalDate = (date: LocalDate): TraineeWeekday =>
  WEEKDAYS[noonUtc(date).getUTCDay()] ?? 'sun';

export const weekStartLocalDate = (date: LocalDate): LocalDate =>
  shiftLocalDate(date, -noonUtc(date).getUTCDay());

/** The trainee's food day: it may start later than at midnight. */
export const logicalTodayLocalDate = (
  timeZone: string,
  dayStartHour: number,
  moment: Date = new Date(),
): LocalDate => logicalDay(moment, { timeZone, dayStartHour }).dayKey;

/** The calendar date in a zone. */
export const deviceToday = (timeZone?: string | null, moment: Date = new Date()): LocalDate =>
  logicalTodayLocalDate(timeZone || 'UTC', 0, moment);

export const localDateInTimezone = (timeZone: string, daysBack = 0, moment: Date = new Date()): LocalDate =>
  shiftLocalDate(deviceToday(timeZone, moment), -daysBack);

export const weekdayInTimezone = (timeZone: string, moment: Date = new Date()): TraineeWeekday =>
  weekdayOfLocalDate(deviceToday(timeZone, moment));

const withYear = (text: string, date: LocalDate, today: LocalDate): string =>
  date.slice(0, 4) === today.slice(0, 4) ? text : `${text} ${date.slice(0, 4)}`;

/** "6 במאי". What may be long ago is told with today's date: a day of another year then names it, "6 במאי 2024". */
export const formatTraineeDate = (date: LocalDate, today = date): string =>
  withYear(dayMonth().format(noonUtc(date)), date, today);

/** The same for narrow places, on one line: "6 בספט׳", "6 בספט׳ 2024". */
export const formatShortDate = (date: LocalDate, today: LocalDate): string =>
  withYear(dayShortMonth().format(noonUtc(date)), date, today).replaceAll(' ', NO_BREAK);

/** "יום רביעי, 6 במאי" */
export const formatTraineeDayDate = (date: LocalDate): string => weekdayDayMonth().format(noonUtc(date));

/** The week from Sunday to Saturday that holds the date: "3–9 במאי". */
export function formatTraineeWeekRange(date: LocalDate): string {
  const sunday = weekStartLocalDate(date);
  const saturday = shiftLocalDate(sunday, 6);
  const end = formatTraineeDate(saturday);
  if (sunday.slice(0, 7) !== saturday.slice(0, 7)) return formatTraineeDate(sunday) + EN_DASH + end;

  const lastDay = day().format(noonUtc(saturday));
  const days = isolateLtr(day().format(noonUtc(sunday)) + EN_DASH + lastDay);
  return days + (end.startsWith(lastDay) ? end.slice(lastDay.length) : ` ${end}`);
}

/** "07:05" */
export const formatTraineeTime = (instant: string | number, timeZone: string): string =>
  // Phones leave the first zero out, whatever they are asked for.
  clock(timeZone).format(new Date(instant)).padStart(5, '0');

/** For pickers, which think in the phone's own zone. */
export function dateAtLocalNoon(date: LocalDate): Date {
  const [year = Number.NaN, month = 1, dayOfMonth = 1] = date.split('-').map(Number);
  return new Date(year, month - 1, dayOfMonth, 12);
}

/** "07:05", by the phone's own clock. */
export const localTimeOf = (moment: Date): string => `${dd(moment.getHours())}:${dd(moment.getMinutes())}`;

export const localDateOf = (date: Date): LocalDate =>
  `${date.getFullYear()}-${dd(date.getMonth() + 1)}-${dd(date.getDate())}`;
