import { useQuery } from '@tanstack/react-query';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

/** A session may go on, or end, on the trainee's other devices. */
const LIVE_SESSION_REFETCH_MS = 20_000;

/** The workout that runs now; `data.session` is null while none does. */
export function useActiveWorkoutSession() {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.workoutSession,
    queryFn: () => api.workoutSession.active(),
    refetchInterval: ({ state: { data } }) => (data?.session ? LIVE_SESSION_REFETCH_MS : false),
  });
}
