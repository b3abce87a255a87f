import { useState } from 'react';
import { swapRefusalCopy } from '@/domain/words/swapRefusal';
import type { SwappedExercise } from '@/domain/workout/cache/provisional';
import { useWorkoutSessionWrites } from '@/domain/workout/cache/useWorkoutSessionWrites';
import { useIsShown } from '@/platform/useIsShown';
import { errorCode } from '@/session/failures';
import { heedFailure } from '@/session/sending/tellFailure';

/** Replaces exercises of the running workout. It shows at once; a refusal may come much later. */
export function useExerciseSwap() {
  const writes = useWorkoutSessionWrites();
  const [refusal, setRefusal] = useState<string | null>(null);
  const isShown = useIsShown();
  return {
    refusal,
    dismissRefusal: () => setRefusal(null),
    async swap(input: SwappedExercise): Promise<void> {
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
