import { useState } from 'react';
import { useTraining } from '@/domain/program/useTraining';
import { useHasWaited } from '@/platform/useHasWaited';

/** Nobody in the middle of a workout waits longer for its programme. */
const PATIENCE_MS = 3000;

/**
 * Today's training for a workout's screen: a programme that was once read stays, also when the next day begins without
 * a connection, or the service has none to tell. `isMissing` once the workout had better go on without it.
 */
export function usePlanOfDay() {
  const training = useTraining();
  const fresh = training.data?.program ? training.data : undefined;
  const [last, setLast] = useState(fresh);
  if (fresh && fresh !== last) setLast(fresh);
  const hasWaited = useHasWaited(PATIENCE_MS);
  const data = fresh ?? last ?? training.data;
  return {
    data,
    isMissing: !data?.program && (training.isFetched || hasWaited),
    isPending: !data && training.isPending,
    isFetching: training.isFetching,
    refetch: training.refetch,
  };
}
