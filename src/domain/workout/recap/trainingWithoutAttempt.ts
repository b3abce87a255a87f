import type { Training } from '@/contracts/training/records';
import { completionByAttempts } from '@/domain/program/trainingAttempts';

/** A week's training as a discarded workout leaves it: its session counts as done as far as its other attempts went. */
export function trainingWithoutAttempt<Known extends Pick<Training, 'program' | 'trainingHistory'>>(
  training: Known,
  attemptId: string,
): Known {
  const { program, trainingHistory: history } = training;
  const discarded = history?.entries.find(({ id }) => id === attemptId);
  if (!history || !discarded) return training;
  const isOfWeek = discarded.localDate >= history.weekStartLocalDate;
  const trainingHistory = { ...history, entries: history.entries.filter((entry) => entry !== discarded) };
  return {
    ...training,
    trainingHistory,
    program: program && {
      ...program,
      sessions: program.sessions.map((session, index) =>
        isOfWeek && index === discarded.programSessionIndex
          ? { ...session, completion: completionByAttempts(trainingHistory, index) }
          : session,
      ),
    },
  };
}
