import type { QueryClient } from '@tanstack/react-query';
import type { WorkoutSession } from '@/contracts/training/records';
import { withWorkoutOver } from '@/domain/program/changes/sessionPatches';
import { queryKeys } from '@/session/query/queryKeys';
import type { WorkoutAnswer } from './sendWrite';

/** Hands a workout that has ended to the screens that look back on it, and to those that tell of the day. */
export function storeFinishedSession(queryClient: QueryClient, answer: WorkoutAnswer): void {
  const queryKey = queryKeys.workoutSessionById(answer.session.id);
  // A reading under way began before this answer.
  queryClient.cancelQueries({ queryKey });
  queryClient.setQueryData(queryKey, answer);
  queryClient.setQueriesData<WorkoutSession>(
    { queryKey: queryKeys.training() },
    (training) => training && withWorkoutOver(training, answer.session),
  );
}
