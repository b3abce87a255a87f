import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { WorkoutSession } from '@/contracts/training/records';
import { type SessionMove, sessionWeekdays, weekMoves } from '@/domain/program/week/sessionWeekdays';
import { type LocalDate, localDateOf, weekdayOfLocalDate, weekStartLocalDate } from '@/session/days/dates';

interface SessionOfDay {
  title: string;
  focus: string | null;
  exercises: number;
  minutes: number | null;
  state: string;
  lastCompletedAt: string | null;
}

/** What reminders need to know of the training; unchanged, its JSON stays the same. */
export interface DayTraining {
  sessions: readonly SessionOfDay[];
  preferredDays: readonly TraineeWeekday[];
  /** This week's. */
  moves: readonly SessionMove[];
  localDate: LocalDate;
  doneToday: boolean;
}

const DONE = ['completed', 'completed_partial'];

export const dayTrainingOf = ({
  program,
  preferredTrainingDays,
  trainingHistory,
  todayTraining,
  localDate,
}: WorkoutSession): DayTraining => ({
  sessions: (program?.sessions ?? []).map(({ title, focus, exercises, estimatedMinutes, completion }) => ({
    title,
    focus,
    exercises: exercises.length,
    minutes: estimatedMinutes ?? null,
    state: completion.state,
    lastCompletedAt: completion.lastCompletedAt,
  })),
  preferredDays: preferredTrainingDays,
  moves: weekMoves(trainingHistory),
  localDate,
  doneToday: todayTraining !== undefined && DONE.includes(todayTraining.state),
});

/** The session that falls on a date, as the week has been rearranged. */
export function sessionOn(training: DayTraining | null, date: LocalDate): SessionOfDay | undefined {
  if (!training) return undefined;
  const { sessions, preferredDays, moves, localDate } = training;
  const isThisWeek = weekStartLocalDate(date) === weekStartLocalDate(localDate);
  const days = sessionWeekdays(sessions.length, preferredDays, isThisWeek ? moves : []);
  return sessions[days.indexOf(weekdayOfLocalDate(date))];
}

/**
 * What becomes of a reminder of today's session: it is named after it, rings as it is because the session was done on an
 * earlier day, or isn't needed any more.
 */
export function outcomeToday(
  { doneToday }: DayTraining,
  { state, lastCompletedAt }: SessionOfDay,
  now: Date,
): 'drop' | 'plain' | 'name' {
  if (doneToday || state === 'skipped') return 'drop';
  if (!DONE.includes(state)) return 'name';
  return lastCompletedAt && localDateOf(new Date(lastCompletedAt)) === localDateOf(now) ? 'drop' : 'plain';
}

/** Whether a session of today is still to be done. */
export function sessionStillAheadToday(training: DayTraining | null, now: Date): boolean {
  const today = localDateOf(now);
  if (training?.localDate !== today) return false;
  const session = sessionOn(training, today);
  return session !== undefined && outcomeToday(training, session, now) === 'name';
}
