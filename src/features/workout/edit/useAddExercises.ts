import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { isMuscleGroup } from '@/domain/exercises/muscles';
import { useLiveWorkout } from '@/domain/workout/cache/liveWorkout';
import { provisionalSlotId } from '@/domain/workout/cache/provisional';
import { addRefusalCopy } from '@/domain/workout/cache/refusalCopy';
import { randomUUID } from '@/platform/crypto';
import { tellFailure } from '@/session/sending/tellFailure';

/** For the picker: what the workout trains already. */
export const musclesOf = (session: WorkoutSessionView | null | undefined): ReadonlySet<MuscleGroup> =>
  new Set(
    session?.exercises.flatMap(({ muscleGroup }) =>
      muscleGroup !== null && isMuscleGroup(muscleGroup) ? muscleGroup : [],
    ),
  );

/**
 * Adds exercises to the running workout and answers their slots, which can be worked with at once. One
 * that the service refuses goes again, with a word of why.
 */
export function useAddExercises(): (picked: readonly ExercisePickCandidate[]) => string[] {
  const workout = useLiveWorkout();
  return (picked) => {
    const sessionId = workout.shown.get()?.session?.id;
    if (sessionId === undefined) return [];
    return picked.map(({ exerciseId, nameHe: name, muscles }) => {
      const commandKey = randomUUID();
      const target = { kind: 'catalogue', exerciseId, name } as const;
      const muscleGroup = muscles[0] ?? null;
      workout.writes
        .addExercises([{ sessionId, commandKey, target, muscleGroup }])
        .catch((error: unknown) =>
          tellFailure('focus-map', 'workoutSession.addExercise', error, addRefusalCopy(name, error)),
        );
      return provisionalSlotId(commandKey);
    });
  };
}
