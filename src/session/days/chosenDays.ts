import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';

// Chosen days stand in the order in which they were chosen: a new one joins at the end, and the last one goes first.

/** A day that leaves the last one a day of rest; null when the week is full. */
export function spreadNextDay(days: readonly TraineeWeekday[]): TraineeWeekday | null {
  const last = days.at(-1);
  if (!last) return 'sun';
  const start = WEEKDAYS.indexOf(last);
  // Steps of two come past every day of a week of seven.
  for (let step = 1; step <= WEEKDAYS.length; step++) {
    const day = WEEKDAYS[(start + 2 * step) % WEEKDAYS.length];
    if (day && !days.includes(day)) return day;
  }
  return null;
}

/** As many days as there are sessions: the last chosen go, or days that spread the week join. */
export function reconcileDaysForCount(days: readonly TraineeWeekday[], count: number): TraineeWeekday[] {
  const target = Math.min(WEEKDAYS.length, Math.max(0, Math.trunc(count)));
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
