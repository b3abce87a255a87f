import { useState } from 'react';
import type { WorkoutSessionSwapInput } from '@/contracts/workoutSession/inputs';
import { swapRefusalCopy } from '@/domain/words/swapRefusal';
import { useLiveWorkout } from '@/domain/workout/cache/liveWorkout';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { useIsShown } from '@/platform/useIsShown';
import { errorCode } from '@/session/failures';
import { heedFailure } from '@/session/sending/tellFailure';

/** Replaces exercises of the running workout. It shows at once; a refusal may come much later. */
export function useExerciseSwap() {
  const { writes, lastingSlotId } = useLiveWorkout();
  const slots = useActiveWorkoutSession().data?.session?.exercises ?? [];
  const [refused, setRefused] = useState<{ input: WorkoutSessionSwapInput; text: string } | null>(null);
  const isShown = useIsShown();

  // Sent once more with the sets that were done on it, it may have gone through since.
  const isSwapped = slots.some(
    ({ id, performedName }) =>
      lastingSlotId(id) === lastingSlotId(refused?.input.sessionExerciseId ?? '') &&
      performedName === refused?.input.target.name,
  );
  return {
    refusal: isSwapped ? null : (refused?.text ?? null),
    dismissRefusal: () => setRefused(null),
    async swap(input: WorkoutSessionSwapInput): Promise<void> {
      setRefused(null);
      try {
        await writes.swap(input);
      } catch (error) {
        if (isShown() && heedFailure('trainee', 'workout swap', error)) {
          setRefused({ input, text: swapRefusalCopy(errorCode(error)) });
        }
      }
    },
  };
}
