import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import type { TrainingHistory } from '@/contracts/training/records';
import { weekOrdered } from './trainingDays';

/** A session that falls on another day this week. */
export type SessionMove = NonNullable<TrainingHistory['sessionMoves']>[number];

/** The day of each session of the programme; null for one without a day of its own. */
export type SessionDays = (TraineeWeekday | null)[];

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
  return applyMoves(days, moves);
}

/**
 * A move waits while another session holds its day, since that one may leave it. Moves that wait to the end don't
 * apply: two sessions that trade days both stay.
 */
function applyMoves(days: SessionDays, moves: readonly SessionMove[]): SessionDays {
  const moved = [...days];
  let pending = moves
    .filter(({ sessionIndex }) => days[sessionIndex])
    .sort((a, b) => a.sessionIndex - b.sessionIndex);
  let waiting = pending.length + 1;
  while (pending.length > 0 && pending.length < waiting) {
    waiting = pending.length;
    pending = pending.filter(({ sessionIndex, weekday }) => {
      const holder = moved.indexOf(weekday);
      if (holder >= 0 && holder !== sessionIndex) return true;
      moved[sessionIndex] = weekday;
      return false;
    });
  }
  return moved;
}
