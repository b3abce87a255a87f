import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import { slotsByExercise } from '@/contracts/workoutSession/slotsByExercise';
import type { Trainee } from '../../trainee';
import { finishedWorkouts } from './workouts';

/** Until it was lifted for the first time, a load that the trainee has agreed to is proposed instead of last time's. */
export function withNewLoad(trainee: Trainee, slot: WorkoutSessionExercise): WorkoutSessionExercise {
  const { plan, newLoads } = trainee.training;
  const exerciseId = slot.performedExerciseId;
  const prescribed = plan?.program.sessions
    .flatMap(({ exercises }) => exercises)
    .find((line) => line.metadata?.id === exerciseId && line.prescribed?.setKind === 'working')?.prescribed;
  const taken = prescribed && newLoads[prescribed.exerciseKey];
  if (!taken) return slot;
  const isLifted = finishedWorkouts(trainee).some(
    ({ session }) =>
      session.startedAt >= taken.since &&
      slotsByExercise(session.exercises).some(
        ({ performedExerciseId, sets }) => performedExerciseId === exerciseId && sets.length > 0,
      ),
  );
  if (isLifted) return slot;
  const rowDefaults = Array.from({ length: slot.targetSets ?? prescribed.sets }, (_, row) => ({
    kind: 'working' as const,
    ordinal: row + 1,
    // Somebody who lifts more does fewer repetitions at first.
    reps: prescribed.repRange?.min ?? null,
    loadKg: taken.loadKg,
    durationSeconds: null,
    source: 'plan' as const,
    sourceDay: null,
  }));
  return { ...slot, rowDefaults };
}
