import type { Training, TrainingToday } from '@/contracts/training/records';
import { liveSessionDisplayTitle, liveSessionIndex } from '@/domain/program/liveSession';
import { sessionTitle } from '@/domain/program/planSession';
import { attemptTitle } from '@/domain/program/trainingAttempts';
import type { RunningWorkout } from '@/domain/workout/cache/liveWorkout';
import { useRunningWorkout } from '@/domain/workout/cache/useActiveWorkoutSession';
import { withTodaysChanges } from '@/domain/workout/flow/sessionOfToday';
import { useStoredTodaysChanges } from '@/domain/workout/flow/todaysChanges';

/**
 * The day's training as every page tells it. A workout that runs is today's, also when the phone knows of it before the
 * service does, when midnight has passed since it began, and when it is the second one of the day.
 */
export function trainingNow(training: Training, running: RunningWorkout | null | undefined): Training {
  const { todayTraining: told, program } = training;
  if (!told) return training;
  const isToldOf = told.state === 'in_progress' || told.sessionId === running?.id;
  if (running && !isToldOf && told.state !== 'unavailable') {
    const todayTraining: TrainingToday = {
      state: 'in_progress',
      sessionIndex: liveSessionIndex(program?.sessions, running),
      sessionId: running.id,
      title: liveSessionDisplayTitle(program, running),
    };
    return { ...training, todayTraining };
  }
  const attempt = training.trainingHistory?.entries.find(({ id }) => id === told.sessionId);
  const session = program?.sessions[told.sessionIndex ?? -1];
  const title = attempt ? attemptTitle(attempt, program) : session ? sessionTitle(session) : told.title;
  return { ...training, todayTraining: { ...told, title } };
}

/** The same with what the trainee has changed of a session for today. Its own page and its start go by the programme. */
export function useTrainingNow<Known extends Training | undefined>(training: Known): Known | Training {
  const running = useRunningWorkout();
  const changes = useStoredTodaysChanges();
  return training && trainingNow(withTodaysChanges(training, changes), running);
}
