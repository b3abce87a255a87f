import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import type { SessionDays } from '@/contracts/training/daysAfterMoves';
import type { Training, TrainingToday, WorkoutProgram } from '@/contracts/training/records';
import { isDone } from '@/domain/program/planSession';
import { weekdayOfLocalDate } from '@/session/days/dates';
import { daysAhead, sessionWeekdays, weekMoves } from './sessionWeekdays';

/** Who has trained doesn't train once more today. */
const OVER: readonly (TrainingToday['state'] | undefined)[] = ['rest', 'completed', 'completed_partial'];

/** The session whose day comes next, today's among them until the day's training is over; null when none has a day. */
export function comingSession(
  { sessions }: Pick<WorkoutProgram, 'sessions'>,
  { localDate, preferredTrainingDays, trainingHistory, todayTraining }: Training,
): { index: number; day: TraineeWeekday; daysLeft: number } | null {
  const today = weekdayOfLocalDate(localDate);
  const soonest = OVER.includes(todayTraining?.state) ? 1 : 0;
  const onDays = (days: SessionDays, weeksLeft: number) =>
    days.flatMap((day, index) => {
      const session = sessions[index];
      // Done, skipped or moved is for this week.
      const isDue =
        session && (weeksLeft > 0 || !(isDone(session) || session.completion.state === 'skipped'));
      const daysLeft = day ? daysAhead(today, day) + weeksLeft * WEEKDAYS.length : -1;
      return day && isDue && daysLeft >= soonest ? { index, day, daysLeft } : [];
    });
  const [next] = [
    ...onDays(sessionWeekdays(sessions.length, preferredTrainingDays, weekMoves(trainingHistory)), 0),
    ...onDays(sessionWeekdays(sessions.length, preferredTrainingDays), 1),
  ].sort((a, b) => a.daysLeft - b.daysLeft);
  return next ?? null;
}
