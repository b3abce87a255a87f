import { useState } from 'react';
import type { WorkoutSessionSwapInput } from '@/contracts/workoutSession/inputs';
import { swapRefusalCopy } from '@/domain/words/swapRefusal';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { useWorkoutSessionWrites } from '@/domain/workout/cache/useWorkoutSessionWrites';
import { errorCode } from '@/session/failures';
import { heedFailure } from '@/session/sending/tellFailure';
import { useIsShown } from '@/session/sending/useIsShown';
import { type SwapTarget, useWorkoutSessionAlternatives } from './swapOffer';

/** Replaces exercises of the running workout. It shows at once; a refusal may come much later. */
export function useExerciseSwap() {
  const writes = useWorkoutSessionWrites();
  const [refusal, setRefusal] = useState<string | null>(null);
  const isShown = useIsShown();
  return {
    refusal,
    dismissRefusal: () => setRefusal(null),
    async swap(input: WorkoutSessionSwapInput): Promise<void> {
      setRefusal(null);
      try {
        await writes.swap(input);
      } catch (error) {
        if (isShown() && heedFailure('trainee', 'workout swap', error)) {
          setRefusal(swapRefusalCopy(errorCode(error)));
        }
      }
    },
  };
}

/** What could take the place of an exercise, by its slot in the running workout. */
export function useSwapOffer(sessionExerciseId: string | null) {
  const session = useActiveWorkoutSession().data?.session;
  const slot = session?.exercises.find(({ id }) => id === sessionExerciseId);
  const target: SwapTarget | null =
    session && slot
      ? {
          sessionId: session.id,
          sessionExerciseId: slot.id,
          performedExerciseId: slot.performedExerciseId,
        }
      : null;
  const { data, isError, error } = useWorkoutSessionAlternatives(target);
  return {
    target,
    /** The service's alternatives, once they are known. */
    alternatives: data,
    readFailure: isError && !data ? (errorCode(error) ?? '') : null,
  };
}
