import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { t } from '@/session/i18n/t';

// Chosen days stand in the order in which they were chosen: a new one joins at the end, and the last one goes first.

export const WEEK_ORDER: readonly TraineeWeekday[] = WEEKDAYS;

export const WEEKDAY_OPTIONS = WEEK_ORDER.map((key) => ({ key, label: t(`common:weekdaysShort.${key}`) }));

/** A day that leaves the last one a day of rest; null when the week is full. */
export function spreadNextDay(days: readonly TraineeWeekday[]): TraineeWeekday | null {
  const last = days.at(-1);
  if (!last) return 'sun';
  const start = WEEK_ORDER.indexOf(last);
  // Steps of two come past every day of a week of seven.
  for (let step = 1; step <= WEEK_ORDER.length; step++) {
    const day = WEEK_ORDER[(start + 2 * step) % WEEK_ORDER.length];
    if (day && !days.includes(day)) return day;
  }
  return null;
}

/** As many days as there are sessions: the last chosen go, or days that spread the week join. */
export function reconcileDaysForCount(days: readonly TraineeWeekday[], count: number): TraineeWeekday[] {
  const target = Math.min(WEEK_ORDER.length, Math.max(0, Math.trunc(count)));
  const reconciled = days.slice(0, target);
  while (reconciled.length < target) {
    const next = spreadNextDay(reconciled);
    if (!next) break;
    reconciled.push(next);
  }
  return reconciled;
}

/** Adds nothing once `cap` days are chosen. */
export function toggleDayCapped(
  days: readonly TraineeWeekday[],
  day: TraineeWeekday,
  cap: number,
): TraineeWeekday[] {
  if (days.includes(day)) return days.filter((chosen) => chosen !== day);
  return days.length >= Math.trunc(cap) ? [...days] : [...days, day];
}
