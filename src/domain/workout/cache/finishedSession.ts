import type { QueryClient } from '@tanstack/react-query';
import { queryKeys } from '@/session/query/queryKeys';
import type { WorkoutAnswer } from './sendWrite';

/** Hands a workout that has ended to the screens that look back on it. */
export function storeFinishedSession(queryClient: QueryClient, answer: WorkoutAnswer): void {
  const queryKey = queryKeys.workoutSessionById(answer.session.id);
  // A reading under way began before this answer.
  queryClient.cancelQueries({ queryKey });
  queryClient.setQueryData(queryKey, answer);
}
