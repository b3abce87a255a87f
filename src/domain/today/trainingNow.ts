import type { WorkoutSession } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { liveSessionIndex } from '@/domain/program/liveSession';

/** The day's training with the workout that has just begun: the phone knows of it before the service tells. */
export function trainingNow(
  training: WorkoutSession | undefined,
  live: WorkoutSessionView | null | undefined,
): WorkoutSession | undefined {
  const today = training?.todayTraining;
  if (!training?.program || !live || today?.state !== 'planned') return training;
  return liveSessionIndex(training.program.sessions, live) === today.sessionIndex
    ? { ...training, todayTraining: { ...today, state: 'in_progress', sessionId: live.id } }
    : training;
}
