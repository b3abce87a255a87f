/*
 * Asks the service how the exercises of the workout went before, and hands the screen a map from
 * slot to earlier sets. The signature of the slots is part of the query key, so a swap leads to a
 * new question and a new order doesn't. The answer is then checked against the workout as it is
 * now.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import type { PriorPerformance, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import { isProvisionalSession, isProvisionalSlotId } from '../cache/provisional';
import { NO_PRIOR_SETS, type PriorSetsIndex } from '../view/screenView';

/** Changes with the exercises that the slots hold, and not with their order. */
const priorSetsSignature = (session: WorkoutSessionView | null): string =>
  (session?.exercises ?? [])
    .filter(({ id }) => !isProvisionalSlotId(id))
    .map(({ id, performedExerciseId }) => `${id}:${performedExerciseId ?? ''}`)
    .sort()
    .join(',');

/**
 * If a slot was asked about with exercise A and holds B by now, its entry falls out, so A's sets
 * aren't shown for B.
 */
function priorSetsIndex(
  entries: readonly PriorPerformance[] | undefined,
  session: WorkoutSessionView | null,
): PriorSetsIndex {
  const exercises = new Map(session?.exercises.map((slot) => [slot.id, slot.performedExerciseId]));
  // A slot may hold another exercise since.
  const valid = entries?.filter((entry) => exercises.get(entry.sessionExerciseId) === entry.exerciseId);
  return valid?.length
    ? new Map(
        valid.map(({ sessionExerciseId, sets, performedAt }) => [sessionExerciseId, { sets, performedAt }]),
      )
    : NO_PRIOR_SETS;
}

/** How the exercises of the running workout went the last time. */
export function usePriorSets(session: WorkoutSessionView | null): PriorSetsIndex {
  const { api } = useSession();
  const sessionId = session?.id ?? '';
  // An answer doesn't grow stale, so a changed key is what brings a new request. Until that is
  // answered the earlier data stays in place, which keeps the other exercises filled and makes the
  // check in priorSetsIndex() necessary.
  const { data } = useQuery({
    queryKey: queryKeys.priorSets(sessionId, priorSetsSignature(session)),
    queryFn: () => api.workoutSession.priorSets({ sessionId }),
    enabled: session !== null && !isProvisionalSession(session),
    staleTime: Number.POSITIVE_INFINITY,
    placeholderData: keepPreviousData,
  });
  return useMemo(() => priorSetsIndex(data?.entries, session), [data, session]);
}
