/*
 * Reckons the week on the device: the attempt leaves the history first, then its session's
 * completion is judged by that shorter history, and today's training comes last, from the result.
 * An attempt that the history doesn't hold gives back the same object.
 */
import type { Training } from '@/contracts/training/records';
import { completionIn } from '@/domain/program/changes/sessionPatches';
import { withoutSetsOf } from '@/domain/program/week/setsOfDay';
import { todayAfterWorkouts } from '@/domain/program/week/trainingOnDay';

/** A week's training as a discarded workout leaves it: its session counts as done as far as its other attempts went. */
export function trainingWithoutAttempt(training: Training, attemptId: string): Training {
  const { program, trainingHistory: history, todayTraining: today } = training;
  const discarded = history?.entries.find(({ id }) => id === attemptId);
  if (!history || !discarded) return training;
  // ISO dates compare as text. An attempt from before the week's start leaves the completions
  // alone.
  const isOfWeek = discarded.localDate >= history.weekStartLocalDate;
  const trainingHistory = { ...history, entries: history.entries.filter((entry) => entry !== discarded) };
  const without: Training = {
    ...training,
    trainingHistory,
    completedSets: withoutSetsOf(training, discarded),
    program: program && {
      ...program,
      sessions: program.sessions.map((session, index) =>
        isOfWeek && index === discarded.programSessionIndex
          ? { ...session, completion: completionIn(training, trainingHistory, index) }
          : session,
      ),
    },
  };
  // Today is reckoned anew only if it points at this attempt.
  return today?.sessionId === attemptId
    ? { ...without, todayTraining: todayAfterWorkouts(without) }
    : without;
}
