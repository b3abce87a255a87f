import { formatShortDate, type LocalDate } from '@/session/days/dates';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';

const LTR_MARK = '\u200e';
const DAY_MS = 86_400_000;

/** A grouped number with at most so many fraction digits: "8,000", "78.3", and "78" for 78.04. */
export function shortNumber(value: number, mostDigits = 0): string {
  const rounded = Number(value.toFixed(mostDigits));
  return formatNumber(rounded, String(rounded).split('.')[1]?.length);
}

/** "+1.5"; the mark keeps the sign in front inside Hebrew. */
export const signed = (value: number, mostDigits = 1): string =>
  `${LTR_MARK}${value > 0 ? '+' : ''}${shortNumber(value, mostDigits)}`;

/** To a tenth and never -0, so that no crumbs of many small steps get into a sign. */
export const changeBetween = (from: number, to: number): number => Math.round(10 * (to - from)) / 10 || 0;

export const daysBetween = (from: LocalDate, to: LocalDate): number =>
  Math.round((Date.parse(to) - Date.parse(from)) / DAY_MS);

/** "היום", "אתמול", "לפני 5 ימים" */
export function relativeDayLabel(date: LocalDate, today: LocalDate): string {
  const count = daysBetween(date, today);
  if (count <= 0) return t('pages:progress.records.today');
  if (count === 1) return t('pages:progress.records.yesterday');
  return t('pages:progress.records.daysAgo', { amount: shortNumber(count), count });
}

const longMonth = new Intl.DateTimeFormat('he-IL', { month: 'long', timeZone: 'UTC' });

/** "מרץ"; given today, a month of another year names it, "מרץ 2025". */
export function monthLabel(date: LocalDate, today = date): string {
  const month = longMonth.format(Date.parse(date));
  return date.slice(0, 4) === today.slice(0, 4) ? month : `${month} ${date.slice(0, 4)}`;
}

/** What stands under a line: the days on which it begins and ends. */
export interface LineDates {
  from: string;
  to: string;
}

export const lineDates = (points: readonly { localDate: LocalDate }[], today: LocalDate): LineDates => ({
  from: formatShortDate(points[0]?.localDate ?? today, today),
  to: formatShortDate(points.at(-1)?.localDate ?? today, today),
});

/** For a line: the lowest value at 0, the highest at 1. One value alone makes no line. */
export function normalizeTrend(values: readonly number[]): number[] {
  if (values.length < 2) return [];
  const lowest = Math.min(...values);
  const range = Math.max(...values) - lowest;
  return values.map((value) => (range === 0 ? 0.5 : (value - lowest) / range));
}
