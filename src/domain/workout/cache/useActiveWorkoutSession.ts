import { type UseQueryResult, useQuery } from '@tanstack/react-query';
import { useFollowedState } from '@/platform/sharedState';
import { queryKeys } from '@/session/query/queryKeys';
import { type LiveWorkout, type RunningWorkout, useLiveWorkout } from './liveWorkout';

/** A workout may go on, or end, on the trainee's other devices. */
const LIVE_SESSION_REFETCH_MS = 20_000;

const reading = ({ read, shown }: LiveWorkout, isRunning: boolean) => ({
  queryKey: queryKeys.workoutSession,
  queryFn: read,
  // Something may have been done since the reading began.
  structuralSharing: () => shown.get(),
  refetchInterval: isRunning && LIVE_SESSION_REFETCH_MS,
});

/** Its state is read one by one: whoever doesn't ask for it isn't drawn again at every reading. */
const answerOf = (data: ReturnType<LiveWorkout['shown']['get']>, query: UseQueryResult) => ({
  data,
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
});

/** The workout that runs now, with all that the trainee did to it; `data.session` is null while none does. */
export function useActiveWorkoutSession(enabled = true) {
  const workout = useLiveWorkout();
  const data = useFollowedState(workout.shown);
  const query = useQuery({ ...reading(workout, Boolean(data?.session)), enabled });
  return answerOf(data, query);
}

/** For pages that lie under the workout: they aren't drawn again after every set. Null while none runs. */
export function useRunningWorkout(): RunningWorkout | null | undefined {
  const workout = useLiveWorkout();
  const running = useFollowedState(workout.running);
  useQuery({ ...reading(workout, Boolean(running)), notifyOnChangeProps: [] });
  return running;
}
