import { queryOptions, skipToken, useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import type { TraineeApiClient } from '@/contracts/client';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { errorCode, withRequestDeadline } from '@/session/failures';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

const OFFER_DEADLINE_MS = 15_000;
const WARM_MS = 120_000;

/** An exercise of a running workout, with what is done in its place now: after a swap it has other alternatives. */
export type SwapTarget = {
  sessionId: string;
  sessionExerciseId: string;
  performedExerciseId: string | null;
};

/** Null for what the workout doesn't hold. */
export function swapTargetOf(
  session: WorkoutSessionView | null | undefined,
  sessionExerciseId: string | null,
): SwapTarget | null {
  const slot = session?.exercises.find(({ id }) => id === sessionExerciseId);
  return session && slot
    ? { sessionId: session.id, sessionExerciseId: slot.id, performedExerciseId: slot.performedExerciseId }
    : null;
}

const offerQuery = ({ workoutSession }: TraineeApiClient, target: SwapTarget | null) =>
  queryOptions({
    queryKey: queryKeys.swapAlternatives(target?.sessionExerciseId, target?.performedExerciseId),
    queryFn: target
      ? () => {
          const { sessionId, sessionExerciseId } = target;
          return withRequestDeadline(
            new AbortController().signal,
            (signal) => workoutSession.alternatives({ sessionId, sessionExerciseId }, { signal }),
            OFFER_DEADLINE_MS,
          );
        }
      : skipToken,
    staleTime: 0,
  });

/** What could be done instead. It is read anew whenever a picker opens, and shows what was known before meanwhile. */
export function useWorkoutSessionAlternatives(target: SwapTarget | null) {
  const { api } = useSession();
  return useQuery({ ...offerQuery(api, target), gcTime: 0 });
}

/** What could take the place of an exercise, by its slot in the running workout. */
export function useSwapOffer(sessionExerciseId: string | null) {
  const target = swapTargetOf(useActiveWorkoutSession().data?.session, sessionExerciseId);
  const { data, isError, error } = useWorkoutSessionAlternatives(target);
  return {
    target,
    /** The service's alternatives, once they are known. */
    alternatives: data,
    readFailure: isError && !data ? (errorCode(error) ?? '') : null,
  };
}

/** Reads the alternatives ahead, so that the picker opens with them. */
export function useWarmSessionAlternatives(target: SwapTarget | null): void {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const { sessionId, sessionExerciseId, performedExerciseId = null } = target ?? {};
  useEffect(() => {
    if (!sessionId || !sessionExerciseId) return;
    const slot = { sessionId, sessionExerciseId, performedExerciseId };
    queryClient.prefetchQuery({ ...offerQuery(api, slot), gcTime: WARM_MS });
  }, [api, queryClient, sessionId, sessionExerciseId, performedExerciseId]);
}
