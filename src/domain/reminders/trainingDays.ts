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
