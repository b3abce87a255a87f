import { localDateOf } from '@/session/days/dates';
import { dd } from '@/session/format';

export type MarkerKind = 'completed' | 'planned';
/** By "YYYY-MM-DD" of the phone's own calendar. */
export type DayMarkers = Readonly<Record<string, MarkerKind>>;

const daysAfter = (date: Date, days: number): Date =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);

export const sundayOf = (date: Date): Date => daysAfter(date, -date.getDay());

export interface Week {
  sunday: Date;
  saturday: Date;
  days: Date[];
}

/** The six weeks from the Sunday on or before the 1st. Months count from 0, as the runtime's do. */
export const monthWeeks = (year: number, month: number): Week[] =>
  Array.from({ length: 6 }, (_, index) => {
    const sunday = daysAfter(sundayOf(new Date(year, month, 1)), index * 7);
    const days = Array.from({ length: 7 }, (_, weekday) => daysAfter(sunday, weekday));
    return { sunday, saturday: daysAfter(sunday, 6), days };
  });

export function markerKindsInMonth(markers: DayMarkers = {}, year: number, month: number): MarkerKind[] {
  const days = `${year}-${dd(month + 1)}-`;
  return Object.entries(markers).flatMap(([day, kind]) => (day.startsWith(days) ? [kind] : []));
}

interface Bounds {
  minimumDate?: Date;
  maximumDate?: Date;
}

/** Whether any day from first to last may be chosen. Both bounds are included, by calendar day. */
export function withinBounds({ minimumDate, maximumDate }: Bounds, first: Date, last = first): boolean {
  if (minimumDate && localDateOf(last) < localDateOf(minimumDate)) return false;
  return !maximumDate || localDateOf(first) <= localDateOf(maximumDate);
}
