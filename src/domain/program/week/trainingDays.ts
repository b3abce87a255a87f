import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';

export const weekOrdered = (days: readonly TraineeWeekday[]): TraineeWeekday[] =>
  WEEKDAYS.filter((day) => days.includes(day));

/** The days to which a session can move without passing another one; its own is among them. */
export function movableDays(days: readonly TraineeWeekday[], index: number): TraineeWeekday[] {
  const ordered = weekOrdered(days);
  if (!ordered[index]) return [];
  const before = ordered[index - 1];
  const next = ordered[index + 1];
  return WEEKDAYS.slice(
    before ? WEEKDAYS.indexOf(before) + 1 : 0,
    next ? WEEKDAYS.indexOf(next) : WEEKDAYS.length,
  );
}

/** The training days once a session has moved; null when it can't move there. */
export function movedTrainingDays(
  days: readonly TraineeWeekday[],
  index: number,
  day: TraineeWeekday,
): TraineeWeekday[] | null {
  if (!movableDays(days, index).includes(day)) return null;
  return weekOrdered(weekOrdered(days).with(index, day));
}
