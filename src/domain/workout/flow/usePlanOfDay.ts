import { useEffect, useState } from 'react';
import { useTraining } from '@/domain/program/useTraining';

/** Nobody in the middle of a workout waits longer for its programme. */
const PATIENCE_MS = 3000;

/**
 * Today's training for a workout's screen: what was once read stays, also when the next day begins without a
 * connection. `isMissing` once the workout had better go on without it.
 */
export function usePlanOfDay() {
  const training = useTraining();
  const [last, setLast] = useState(training.data);
  if (training.data && training.data !== last) setLast(training.data);
  const [hasWaited, setHasWaited] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setHasWaited(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);
  const data = training.data ?? last;
  return {
    data,
    isMissing: !data && (training.isError || hasWaited),
    isPending: !data && training.isPending,
    isFetching: training.isFetching,
    refetch: training.refetch,
  };
}
