import type { WorkoutSessionExercise, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { setCountOf, workingSets } from './workouts';

/** The exercises that a workout still has, each as often as it has sets left. */
export const setsLeft = ({ exercises }: WorkoutSessionView): WorkoutSessionExercise[] =>
  exercises.flatMap((slot) =>
    Array<typeof slot>(slot.skippedAt ? 0 : (setCountOf(slot) ?? 0))
      .fill(slot)
      .slice(workingSets(slot).length),
  );
