import { useQuery } from '@tanstack/react-query';
import { useFollowedState } from '@/platform/sharedState';
import { queryKeys } from '@/session/query/queryKeys';
import { useLiveWorkout } from './liveWorkout';

/** A workout may go on, or end, on the trainee's other devices. */
const LIVE_SESSION_REFETCH_MS = 20_000;

/** The workout that runs now, with all that the trainee did to it; `data.session` is null while none does. */
export function useActiveWorkoutSession(enabled = true) {
  const workout = useLiveWorkout();
  const data = useFollowedState(workout.shown);
  const query = useQuery({
    queryKey: queryKeys.workoutSession,
    queryFn: workout.read,
    // Something may have been done since the reading began.
    structuralSharing: () => workout.shown.get(),
    refetchInterval: data?.session ? LIVE_SESSION_REFETCH_MS : false,
    enabled,
  });
  return {
    data,
    // Read one by one: whoever doesn't ask for them isn't drawn again at every reading.
    get isPending() {
      return data === undefined && !query.isError;
    },
    get isFetching() {
      return query.isFetching;
    },
    get isError() {
      return query.isError;
    },
    refetch: query.refetch,
  };
}
