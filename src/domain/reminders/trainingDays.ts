import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { sessionWeekdays } from '@/domain/program/week/sessionWeekdays';

const SATURDAY = 6;

/** The days of the programme's sessions, from Sunday, 0, on. */
export const workoutReminderDays = (
  sessionCount: number,
  preferredDays: readonly TraineeWeekday[],
): number[] =>
  sessionWeekdays(sessionCount, preferredDays)
    .flatMap((day) => (day ? [WEEKDAYS.indexOf(day)] : []))
    .sort((one, other) => one - other);

/** The days between them, for walks and rides; Saturday stays free. */
export function activityReminderDays(
  sessionCount: number,
  preferredDays: readonly TraineeWeekday[],
): number[] {
  const workoutDays = workoutReminderDays(sessionCount, preferredDays);
  if (workoutDays.length === 0) return [];
  return WEEKDAYS.map((_, day) => day).filter((day) => day !== SATURDAY && !workoutDays.includes(day));
}

/** Where a reminder rings once the programme has other days. One that rings on further days, too, stays. */
export function daysFollowing(
  days: readonly number[],
  { before, now }: Record<'before' | 'now', readonly number[]>,
): readonly number[] {
  if (!days.every((day) => before.includes(day))) return days;
  if (days.length === before.length) return now;
  const added = now.filter((day) => !before.includes(day));
  const gone = before.filter((day) => !now.includes(day));
  const moved = days.flatMap((day) => (gone.includes(day) ? (added[gone.indexOf(day)] ?? []) : day));
  return moved.length > 0 ? moved.sort((one, other) => one - other) : days;
}
