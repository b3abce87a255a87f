import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import type { Trainee } from '../../trainee';
import { exercisesDone, setsOfPresent } from './doneAs';
import { performancesBefore } from './reading';
import type { Workout } from './records';
import { finishedWorkouts } from './workouts';

/** What the programme asks of an exercise. */
const prescribedFor = ({ training: { plan } }: Trainee, exerciseId: string | null | undefined) =>
  plan?.program.sessions
    .flatMap(({ exercises }) => exercises)
    .find((line) => line.metadata?.id === exerciseId && line.prescribed?.setKind === 'working')?.prescribed;

/** The load of the set before, or what the workout's page proposes for the first one. */
export function usualLoadOf(trainee: Trainee, workout: Workout, slot: WorkoutSessionExercise): number | null {
  const exerciseId = slot.performedExerciseId;
  const told = slot.rowDefaults?.find(({ kind }) => kind === 'working');
  const [before] = exerciseId ? performancesBefore(trainee, workout, exerciseId) : [];
  const known =
    setsOfPresent(workout, slot).findLast(({ setKind }) => setKind === 'working') ?? told ?? before?.[0];
  if (known) return known.loadKg;
  const asked = exerciseId === slot.plannedExerciseId ? prescribedFor(trainee, exerciseId) : undefined;
  return asked?.loadKg ?? asked?.suggestedStartKg ?? null;
}

/** Until it was lifted for the first time, a load that the trainee has agreed to is proposed instead of last time's. */
export function withNewLoad(trainee: Trainee, slot: WorkoutSessionExercise): WorkoutSessionExercise {
  const { newLoads } = trainee.training;
  const exerciseId = slot.performedExerciseId;
  const prescribed = prescribedFor(trainee, exerciseId);
  const taken = prescribed && newLoads[prescribed.exerciseKey];
  if (!taken) return slot;
  const isLifted = finishedWorkouts(trainee).some(
    (workout) =>
      workout.session.startedAt >= taken.since &&
      exercisesDone(workout).some(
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
