import type { TraineeWeekday } from '../intake/kyc';
import type { TrainingHistory } from './records';

/** A session that falls on another day this week. */
export type SessionMove = NonNullable<TrainingHistory['sessionMoves']>[number];

/** The day of each session of the programme; null for one without a day of its own. */
export type SessionDays = (TraineeWeekday | null)[];

/**
 * All moves of a week apply together, so that two sessions can trade days. Of two that would share a day, the one that stays
 * on it keeps it, or else the earlier session: the training days may have changed since.
 */
export function daysAfterMoves(days: SessionDays, moves: readonly SessionMove[]): SessionDays {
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
