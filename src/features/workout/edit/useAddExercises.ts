import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { isMuscleGroup } from '@/domain/exercises/muscles';
import { FOCUS_MAP_COPY } from '@/domain/words/focusCopy';
import { useLiveWorkout } from '@/domain/workout/cache/liveWorkout';
import { provisionalSlotId } from '@/domain/workout/cache/provisional';
import { randomUUID } from '@/platform/crypto';
import { errorCode, logRequestFailure, SESSION_CHANGED } from '@/session/failures';
import { showToast } from '@/session/shell/toasts';

/** For the picker: what the workout trains already. */
export const musclesOf = (session: WorkoutSessionView | null | undefined): ReadonlySet<MuscleGroup> =>
  new Set(
    session?.exercises.flatMap(({ muscleGroup }) =>
      muscleGroup !== null && isMuscleGroup(muscleGroup) ? muscleGroup : [],
    ),
  );

/**
 * Adds exercises to the end of the running workout and answers their slots, which can be worked with at once. One
 * that the service refuses goes again, with a word of why.
 */
export function useAddExercises(): (picked: readonly ExercisePickCandidate[]) => string[] {
  const workout = useLiveWorkout();
  return (picked) => {
    const sessionId = workout.shown.get()?.session?.id;
    if (sessionId === undefined) return [];
    return picked.map(({ exerciseId, nameHe: name, muscles, holdSeconds }) => {
      const commandKey = randomUUID();
      const target = { kind: 'catalogue', exerciseId, name } as const;
      workout.writes
        .addExercises([{ sessionId, commandKey, target, muscleGroup: muscles[0] ?? null, holdSeconds }])
        .catch((error: unknown) => {
          const code = errorCode(error);
          if (code === SESSION_CHANGED) return;
          logRequestFailure('focus-map', 'workoutSession.addExercise', error);
          const { addRefused, addFailed } = FOCUS_MAP_COPY;
          showToast((code === 'SWAP_EXCLUDED' ? addRefused : addFailed)(name), { tone: 'failure' });
        });
      return provisionalSlotId(commandKey);
    });
  };
}
