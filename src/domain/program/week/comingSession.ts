import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import type { SessionDays, SessionMove } from '@/contracts/training/daysAfterMoves';
import type { WorkoutProgram } from '@/contracts/training/records';
import { isDone } from '@/domain/program/planSession';
import { daysAhead, sessionWeekdays } from './sessionWeekdays';

/** The session whose turn comes next, today's among them; null when none has a day. */
export function comingSession(
  { sessions }: Pick<WorkoutProgram, 'sessions'>,
  preferredDays: readonly TraineeWeekday[],
  today: TraineeWeekday,
  moves: readonly SessionMove[] = [],
): { index: number; day: TraineeWeekday; daysLeft: number } | null {
  const onDays = (days: SessionDays, weeksLeft: number) =>
    days.flatMap((day, index) => {
      const session = sessions[index];
      // Done, skipped or moved is for this week.
      const isDue =
        session && (weeksLeft > 0 || !(isDone(session) || session.completion.state === 'skipped'));
      const daysLeft = day ? daysAhead(today, day) + weeksLeft * WEEKDAYS.length : -1;
      return day && isDue && daysLeft >= 0 ? { index, day, daysLeft } : [];
    });
  const [next] = [
    ...onDays(sessionWeekdays(sessions.length, preferredDays, moves), 0),
    ...onDays(sessionWeekdays(sessions.length, preferredDays), 1),
  ].sort((a, b) => a.daysLeft - b.daysLeft);
  return next ?? null;
}
