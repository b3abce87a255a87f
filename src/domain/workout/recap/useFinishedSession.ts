import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { changeHeldTrainings } from '@/domain/program/heldTrainings';
import { logRequestFailure } from '@/session/failures';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { useSession } from '@/session/useSession';
import type { WorkoutAnswer } from '../cache/sendWrite';
import { useWorkoutSessionWrites } from '../cache/useWorkoutSessionWrites';
import { discardWorkout } from '../discardWorkout';
import { trainingWithoutAttempt } from './trainingWithoutAttempt';

/** A workout that is over; what is once read of it changes only by what is done here. */
export function useFinishedSession(sessionId: string | null) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.workoutSessionById(sessionId ?? ''),
    queryFn: () => api.workoutSession.get({ sessionId: sessionId ?? '' }),
    enabled: sessionId !== null,
    staleTime: Number.POSITIVE_INFINITY,
  });
}

/** Shows at once, and waits on the device for a connection. A refusal takes it back, and is told wherever the trainee is. */
export function useRateFinishedSession(sessionId: string | null): (effortRating: number) => void {
  const queryClient = useQueryClient();
  const writes = useWorkoutSessionWrites();
  return (effortRating) => {
    if (!sessionId) return;
    const rating = { effortRating, effortRatingSource: 'user' as const };
    const queryKey = queryKeys.workoutSessionById(sessionId);
    writeOptimistically(queryClient, {
      event: 'rating',
      paint: () =>
        queryClient.setQueryData<WorkoutAnswer>(
          queryKey,
          (known) => known && { session: { ...known.session, ...rating } },
        ),
      send: () => writes.rate({ sessionId, ...rating }),
    }).catch((error) => logRequestFailure('workout-session', 'rate', error));
  };
}

/** Resolves once the workout is gone. */
export function useDiscardFinishedSession(): (sessionId: string) => Promise<unknown> {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const { mutateAsync } = useMutation({
    mutationFn: (sessionId: string) =>
      writeOptimistically(queryClient, {
        event: 'workout',
        paint: () =>
          changeHeldTrainings(queryClient, (training) => trainingWithoutAttempt(training, sessionId)),
        send: () => discardWorkout(api, sessionId),
      }),
    onSuccess(_, sessionId) {
      queryClient.removeQueries({ queryKey: queryKeys.workoutSessionById(sessionId) });
      queryClient.removeQueries({ queryKey: queryKeys.sessionRecords(sessionId) });
    },
  });
  return mutateAsync;
}
