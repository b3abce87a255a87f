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
 * All moves apply together, so that two sessions can trade days. Of two that would share a day, the one that stays on it
 * keeps it, or else the earlier session.
 */
function applyMoves(days: SessionDays, moves: readonly SessionMove[]): SessionDays {
  let applied = moves.filter(({ sessionIndex }) => days[sessionIndex]);
  for (;;) {
    const moved = days.map(
      (day, index) => applied.findLast(({ sessionIndex }) => sessionIndex === index)?.weekday ?? day,
    );
    const stays = (index: number) => !applied.some(({ sessionIndex }) => sessionIndex === index);
    const isTaken = ({ sessionIndex, weekday }: SessionMove) =>
      moved.some(
        (day, index) => day === weekday && index !== sessionIndex && (stays(index) || index < sessionIndex),
      );
    const free = applied.filter((move) => !isTaken(move));
    if (free.length === applied.length) return moved;
    applied = free;
  }
}
