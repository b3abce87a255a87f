import type { Training } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { slotsByExercise } from '@/contracts/workoutSession/slotsByExercise';

type SetOfDay = Training['completedSets'][number];

interface Stretch {
  startedAt?: string;
  /** null while it runs. */
  finalizedAt: string | null;
}

/** The day's sets without those of one workout: they don't name theirs, but only one runs at a time. */
export function withoutSetsOf(told: readonly SetOfDay[], { startedAt, finalizedAt }: Stretch): SetOfDay[] {
  const from = startedAt ? Date.parse(startedAt) : Infinity;
  const until = finalizedAt ? Date.parse(finalizedAt) : Infinity;
  return told.filter(({ completedAt }) => {
    const at = Date.parse(completedAt);
    return at < from || at > until;
  });
}

/** The day's sets with those of a workout as the phone has them: the service may have been asked before they were done. */
export function withSetsOf(told: readonly SetOfDay[], workout: WorkoutSessionView): SetOfDay[] {
  const ofWorkout = slotsByExercise(workout.exercises, told).flatMap(({ performedName, sets }) =>
    sets.map(
      ({ id, loggedAt, reps, durationSeconds, loadKg }): SetOfDay => ({
        id,
        exerciseName: performedName,
        completedAt: loggedAt,
        reps: durationSeconds ? null : reps,
        durationSeconds,
        loadKg,
        ...(workout.kind === 'cardio' && { cardio: true }),
      }),
    ),
  );
  return [...withoutSetsOf(told, workout), ...ofWorkout];
}

/** What was done today, whichever workout it belongs to. */
export const setsOfDay = (
  { completedSets }: Pick<Training, 'completedSets'>,
  running: WorkoutSessionView | null,
): SetOfDay[] => (running ? withSetsOf(completedSets, running) : completedSets);
