import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { SessionMove } from '@/contracts/training/daysAfterMoves';
import type { Training } from '@/contracts/training/records';
import { sessionAmounts, sessionTitle } from '@/domain/program/planSession';
import { sessionWeekdays, weekMoves } from '@/domain/program/week/sessionWeekdays';
import { type LocalDate, localDateOf, weekdayOfLocalDate, weekStartLocalDate } from '@/session/days/dates';

interface SessionOfDay {
  title: string;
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
  /** Today's training is done, or under way, whichever session it is. */
  trainedToday: boolean;
}

const DONE = ['completed', 'completed_partial'];

export const dayTrainingOf = ({
  program,
  preferredTrainingDays,
  trainingHistory,
  todayTraining,
  localDate,
}: Training): DayTraining => ({
  sessions: (program?.sessions ?? []).map((session) => {
    const { exercises, minutes } = sessionAmounts(session);
    const { state, lastCompletedAt } = session.completion;
    return { title: sessionTitle(session), exercises, minutes, state, lastCompletedAt };
  }),
  preferredDays: preferredTrainingDays,
  moves: weekMoves(trainingHistory),
  localDate,
  trainedToday: [...DONE, 'in_progress'].includes(todayTraining?.state ?? ''),
});

const areOfOneWeek = (date: LocalDate, other: LocalDate): boolean =>
  weekStartLocalDate(date) === weekStartLocalDate(other);

/** The session that falls on a date, as the week has been rearranged. */
export function sessionOn(training: DayTraining | null, date: LocalDate): SessionOfDay | undefined {
  if (!training) return undefined;
  const { sessions, preferredDays, moves, localDate } = training;
  const days = sessionWeekdays(sessions.length, preferredDays, areOfOneWeek(date, localDate) ? moves : []);
  return sessions[days.indexOf(weekdayOfLocalDate(date))];
}

/** The day from which the session of a date has been moved there. */
export function movedFrom(training: DayTraining | null, date: LocalDate): TraineeWeekday | null {
  const session = sessionOn(training, date);
  if (!training || !session) return null;
  const { sessions, preferredDays } = training;
  const usual = sessionWeekdays(sessions.length, preferredDays)[sessions.indexOf(session)] ?? null;
  return usual === weekdayOfLocalDate(date) ? null : usual;
}

/** Whether the day is free only because its session has gone to another one. */
export const isMovedAway = (training: DayTraining | null, date: LocalDate): boolean =>
  training !== null && !sessionOn(training, date) && Boolean(sessionOn({ ...training, moves: [] }, date));

/**
 * What becomes of a reminder to train on a date: it is named after the session that falls there, rings as it is because
 * there is none or it was done on an earlier day, or isn't needed any more. Of another week nothing is known yet, nor from
 * yesterday's reading.
 */
export function outcomeOn(
  date: LocalDate,
  { trainedToday, localDate }: DayTraining,
  session: SessionOfDay | undefined,
  now: Date,
): 'drop' | 'plain' | 'name' {
  const isKnown = localDate === localDateOf(now) && areOfOneWeek(date, localDate);
  if (isKnown && trainedToday && date === localDate) return 'drop';
  if (!session) return 'plain';
  const { state, lastCompletedAt } = session;
  const isDone = DONE.includes(state);
  // Where the trainee is at home it may be tomorrow already.
  if (isDone && lastCompletedAt && localDateOf(new Date(lastCompletedAt)) === date) return 'drop';
  if (!isKnown) return 'name';
  if (state === 'skipped' || state === 'in_progress') return 'drop';
  return isDone ? 'plain' : 'name';
}

/** Whether a session of today is still to be done. */
export function sessionStillAheadToday(training: DayTraining | null, now: Date): boolean {
  const today = localDateOf(now);
  if (training?.localDate !== today) return false;
  return outcomeOn(today, training, sessionOn(training, today), now) === 'name';
}
