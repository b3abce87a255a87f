import { useState } from 'react';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { useWorkoutSessionWrites } from '@/domain/workout/cache/useWorkoutSessionWrites';
import { errorCode, logRequestFailure } from '@/session/failures';
import { swapRefusalCopy } from './swapCopy';
import { useWorkoutSessionAlternatives } from './swapOffer';

interface SwapOptions {
  /** The exercise's place in the running workout. */
  sessionExerciseId: string | null;
  /** Whether a picker is open. */
  open: boolean;
  /** The swap shows already, though the service hasn't answered yet. */
  onSwapped: () => void;
}

/** Replaces an exercise of the running workout. */
export function useExerciseSwap({ sessionExerciseId, open, onSwapped }: SwapOptions) {
  const session = useActiveWorkoutSession().data?.session ?? null;
  const writes = useWorkoutSessionWrites();
  const performed =
    session?.exercises.find(({ id }) => id === sessionExerciseId)?.performedExerciseId ?? null;

  // What the picker opened with stays while it closes, although the swap shows in the workout by then.
  const [held, setHeld] = useState({ open, sessionExerciseId, performed });
  if (held.open !== open || held.sessionExerciseId !== sessionExerciseId) {
    const anew = open || held.sessionExerciseId !== sessionExerciseId;
    setHeld({ open, sessionExerciseId, performed: anew ? performed : held.performed });
  }

  const slot = session && sessionExerciseId ? { sessionId: session.id, sessionExerciseId } : null;
  const { data, isError, error } = useWorkoutSessionAlternatives(
    slot && { ...slot, performedExerciseId: held.performed },
    open,
  );
  const [refusal, setRefusal] = useState<string | null>(null);

  return {
    hasSlot: slot !== null,
    /** The service's alternatives, once they are known. */
    alternatives: data,
    readFailure: isError && !data ? (errorCode(error) ?? '') : null,
    currentExerciseId: held.performed,
    refusal,
    dismissRefusal: () => setRefusal(null),
    async commitTo(exerciseId: string, name: string): Promise<void> {
      if (!slot) return;
      setRefusal(null);
      onSwapped();
      try {
        await writes.swap({ ...slot, target: { kind: 'catalogue', exerciseId, name } });
      } catch (failure) {
        const code = errorCode(failure);
        if (code === 'SESSION_CHANGED') return;
        logRequestFailure('trainee', 'workout swap', failure);
        setRefusal(swapRefusalCopy(code));
      }
    },
  };
}
