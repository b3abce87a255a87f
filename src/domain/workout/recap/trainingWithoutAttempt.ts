import type { SessionCompletion, Training } from '@/contracts/training/records';

const NOT_STARTED: SessionCompletion = {
  state: 'not_started',
  lastCompletedAt: null,
  timesThisWeek: 0,
  attemptSessionId: null,
};

/**
 * A week's training as a discarded workout leaves it. One of this week takes the other attempts of its session with it,
 * and the session can begin anew; an older one goes alone.
 */
export function trainingWithoutAttempt<Known extends Pick<Training, 'program' | 'trainingHistory'>>(
  training: Known,
  attemptId: string,
): Known {
  const { program, trainingHistory: history } = training;
  const discarded = history?.entries.find(({ id }) => id === attemptId);
  if (!history || !discarded) return training;
  const { weekStartLocalDate } = history;
  const index = discarded.localDate >= weekStartLocalDate ? discarded.programSessionIndex : null;
  const entries = history.entries.filter(
    ({ id, localDate, programSessionIndex }) =>
      id !== attemptId && (index === null || programSessionIndex !== index || localDate < weekStartLocalDate),
  );
  return {
    ...training,
    trainingHistory: { ...history, entries },
    program: program && {
      ...program,
      sessions: program.sessions.map((session, place) =>
        place === index ? { ...session, completion: NOT_STARTED } : session,
      ),
    },
  };
}
