/*
 * Turns how a reminder repeats into translated words. Days are looked up by their index in
 * WEEKDAYS, while hours and weeks choose between fixed wordings and one with a count. repeatExtra
 * joins the parts that apply with SEPARATOR and leaves out the rest.
 */
import { WEEKDAYS } from '@/contracts/intake/limits';
import type { Reminder } from '@/contracts/settings/reminders';
import { t } from '@/session/i18n/t';

// How a reminder repeats, in words. A day is its place among the weekdays.

export const SEPARATOR = ' · ';

/**
 * An index outside WEEKDAYS falls back to Sunday's name instead of failing.
 */
export const shortDayName = (day: number): string => t(`common:weekdaysShort.${WEEKDAYS[day] ?? 'sun'}`);
export const longDayName = (day: number): string => t(`common:weekdaysLong.${WEEKDAYS[day] ?? 'sun'}`);

const NAMED_DAYS = {
  '0123456': 'app:settings.reminderEveryDay',
  '01234': 'app:settings.reminderWeekdays',
  '56': 'app:settings.reminderWeekend',
} as const;

export function repeatSummary(days: readonly number[]): string | null {
  if (days.length === 0) return null;
  // Sorting a copy leaves the caller's list as it is and makes the key independent of order: [6,
  // 5] becomes '56', the weekend. Days without a common name, such as [4, 1], are listed one by
  // one from 1 on.
  const sorted = [...days].sort((one, other) => one - other);
  const name = NAMED_DAYS[sorted.join('') as keyof typeof NAMED_DAYS];
  return name ? t(name) : sorted.map(shortDayName).join(' ');
}

export function hoursLabel(everyHours: number | null): string {
  if (everyHours === null) return t('app:settings.reminderOncePerDay');
  if (everyHours === 1) return t('app:settings.reminderEveryHour');
  return everyHours === 2
    ? t('app:settings.reminderEveryTwoHours')
    : t('app:settings.reminderEveryHours', { count: everyHours });
}

export function weeksLabel(everyWeeks: number): string {
  if (everyWeeks <= 1) return t('app:settings.reminderEveryWeek');
  return everyWeeks === 2
    ? t('app:settings.reminderEveryTwoWeeks')
    : t('app:settings.reminderEveryWeeks', { count: everyWeeks });
}

/** What a reminder does beyond ringing once on its days; empty for a plain one. */
export function repeatExtra({ everyHours, until, everyWeeks = 1 }: Reminder): string {
  const parts: string[] = [];
  // An interval without an end time adds nothing.
  if (everyHours && until) {
    parts.push(`${hoursLabel(everyHours)} ${t('app:settings.reminderUntilTime', { time: until })}`);
  }
  if (everyWeeks > 1) parts.push(weeksLabel(everyWeeks));
  return parts.join(SEPARATOR);
}
