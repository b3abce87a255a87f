import { useQuery } from '@tanstack/react-query';
import { useSharedState } from '@/platform/sharedState';
import { logRequestFailure } from '@/session/failures';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import { useLiveWorkout } from '../cache/liveWorkout';
import type { WorkoutAnswer } from '../cache/sendWrite';
import { useWorkoutSessionWrites } from '../cache/useWorkoutSessionWrites';
import { isAfterword, paintWrite } from '../cache/workoutWrites';

/**
 * A workout that is over; what is once read of it changes only by what is done here. How the trainee has rated it shows at
 * once, also before the service has heard of it.
 */
export function useFinishedSession(sessionId: string | null) {
  const { api } = useSession();
  const waiting = useSharedState(useLiveWorkout().waiting);
  return useQuery({
    queryKey: queryKeys.workoutSessionById(sessionId ?? ''),
    queryFn: () => api.workoutSession.get({ sessionId: sessionId ?? '' }),
    enabled: sessionId !== null,
    staleTime: Number.POSITIVE_INFINITY,
    select: ({ session }: WorkoutAnswer) => ({
      session: waiting.filter(isAfterword).reduce((now, write) => paintWrite(now, write) ?? now, session),
    }),
  });
}

/** Waits on the device for a connection. A refusal takes it back, and is told wherever the trainee is. */
export function useRateFinishedSession(sessionId: string | null): (effortRating: number) => void {
  const writes = useWorkoutSessionWrites();
  return (effortRating) => {
    if (!sessionId) return;
    writes
      .rate({ sessionId, effortRating, effortRatingSource: 'user' })
      .catch((error) => logRequestFailure('workout-session', 'rate', error));
  };
}
