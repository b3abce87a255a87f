import { queryOptions, useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import type { TraineeApiClient } from '@/contracts/client';
import { withRequestDeadline } from '@/session/failures';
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

const offerQuery = (api: TraineeApiClient, target: SwapTarget | null) =>
  queryOptions({
    queryKey: queryKeys.swapAlternatives(target?.sessionExerciseId, target?.performedExerciseId),
    queryFn: () =>
      withRequestDeadline(
        new AbortController().signal,
        (signal) => {
          const { sessionId, sessionExerciseId } = target as SwapTarget;
          return api.workoutSession.alternatives({ sessionId, sessionExerciseId }, { signal });
        },
        OFFER_DEADLINE_MS,
      ),
    staleTime: 0,
  });

/** What could be done instead. It is read anew whenever a picker opens, and shows what was known before meanwhile. */
export function useWorkoutSessionAlternatives(target: SwapTarget | null) {
  const { api } = useSession();
  return useQuery({ ...offerQuery(api, target), gcTime: 0, enabled: target !== null });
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
