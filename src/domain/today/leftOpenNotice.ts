import type { TrainingHistory } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { isPerformedAttempt } from '@/domain/program/trainingAttempts';

/** What becomes of its session of the programme when a workout is discarded. */
export type ResetEffect =
  /** Nothing worth a word. */
  | 'plain'
  /** Another workout of it stays. */
  | 'kept'
  /** It waits again this week. */
  | 'again';

/** How much was done in a workout that was left open, and what it would mean to discard it. */
export function leftOpenNotice(
  { id, workingSetCount }: Pick<WorkoutSessionView, 'id' | 'workingSetCount'>,
  history: TrainingHistory | null | undefined,
): { workingSets: number; resetEffect: ResetEffect } {
  const entry = history?.entries.find((one) => one.id === id);
  const workingSets = Math.max(workingSetCount, entry?.workingSetCount ?? 0);
  const index = entry?.programSessionIndex ?? null;
  if (!history || !entry || index === null || entry.localDate < history.weekStartLocalDate) {
    return { workingSets, resetEffect: 'plain' };
  }
  const ofSession = history.entries.filter(({ programSessionIndex }) => programSessionIndex === index);
  const isKept = ofSession.some(
    (one) => one.id !== id && one.localDate >= history.weekStartLocalDate && isPerformedAttempt(one),
  );
  if (isKept) return { workingSets, resetEffect: 'kept' };
  const isRunning = ofSession.some(({ status }) => status === 'in_progress');
  return { workingSets, resetEffect: isRunning || workingSets === 0 ? 'plain' : 'again' };
}
