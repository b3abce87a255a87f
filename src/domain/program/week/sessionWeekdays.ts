import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { daysAfterMoves, type SessionDays, type SessionMove } from '@/contracts/training/daysAfterMoves';
import type { TrainingHistory } from '@/contracts/training/records';
import { weekOrdered } from './trainingDays';

export const weekMoves = (history: TrainingHistory | null | undefined): readonly SessionMove[] =>
  history?.sessionMoves ?? [];

const placeOf = (weekday: TraineeWeekday): number => WEEKDAYS.indexOf(weekday);

/** How many days after the first weekday the second comes, within one week: negative when it has gone by. */
export const daysAhead = (from: TraineeWeekday, to: TraineeWeekday): number => placeOf(to) - placeOf(from);

export const isWeekdayPast = (weekday: TraineeWeekday | null, today: TraineeWeekday): boolean =>
  weekday !== null && daysAhead(today, weekday) < 0;

/** Sessions take the trainee's days in turn, from Sunday on; then this week's moves apply. */
export function sessionWeekdays(
  sessionCount: number,
  preferredDays: readonly TraineeWeekday[],
  moves: readonly SessionMove[] = [],
): SessionDays {
  const preferred = weekOrdered(preferredDays);
  const days: SessionDays = Array.from({ length: sessionCount }, (_, index) => preferred[index] ?? null);
  return daysAfterMoves(days, moves);
}
