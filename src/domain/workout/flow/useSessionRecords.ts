/*
 * Reads a workout's records once there is an id, and never counts them as stale by age: new ones
 * show only after an invalidation or an explicit refetch.
 */
import { useQuery } from '@tanstack/react-query';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

/** The personal records of a finished workout. */
export function useSessionRecords(sessionId: string | null) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.sessionRecords(sessionId ?? ''),
    queryFn: () => api.workoutSession.records({ sessionId: sessionId ?? '' }),
    enabled: sessionId !== null,
    staleTime: Number.POSITIVE_INFINITY,
  });
}
