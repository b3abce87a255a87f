import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { deviceToday, type LocalDate, shiftLocalDate, weekdayOfLocalDate } from '@/session/days/dates';

/** A workout of an earlier day that was neither finished nor given up. */
export interface LeftOpenWorkout {
  sessionId: string;
  /** The day it was started on. */
  weekday: TraineeWeekday;
}

/** Nobody wants to hear of older ones. */
const DAYS_BACK = 6;

export function leftOpenWorkoutOf(
  session: WorkoutSessionView | null | undefined,
  timeZone: string,
  today: LocalDate,
): LeftOpenWorkout | null {
  if (session?.status !== 'completed_partial') return null;
  const startedOn = deviceToday(timeZone, new Date(session.startedAt));
  return startedOn < today && startedOn >= shiftLocalDate(today, -DAYS_BACK)
    ? { sessionId: session.id, weekday: weekdayOfLocalDate(startedOn) }
    : null;
}
