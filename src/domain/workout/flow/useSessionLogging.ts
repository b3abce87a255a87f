import { useMemo } from 'react';
import { useSharedState } from '@/platform/sharedState';
import type { HeldFailure } from '../cache/heldFailure';
import { useLiveWorkout } from '../cache/liveWorkout';
import { createSessionLogging } from './sessionLogging';

type SetFailure = Pick<HeldFailure, 'key' | 'operation'>;

/** Changes only with the workout and with what the service refused, so that a touch on a row draws little anew. */
export function useSessionLogging(sessionId: string, startedAt: string | null = null) {
  const workout = useLiveWorkout();
  const held = useSharedState(workout.failures);
  const actions = useMemo(
    () => createSessionLogging(workout, sessionId, startedAt),
    [workout, sessionId, startedAt],
  );
  return useMemo(() => {
    const failures: SetFailure[] = held.filter(({ write }) => write.sessionId === sessionId);
    return { ...actions, failures, failure: failures.at(-1) ?? null };
  }, [actions, held, sessionId]);
}

export type SessionLogging = ReturnType<typeof useSessionLogging>;
