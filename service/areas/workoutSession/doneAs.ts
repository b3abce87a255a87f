import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import type { Workout } from './records';

/** Before another exercise takes its place: from then on the slot tells only of that one. */
export function keepWhatWasDone({ doneAs }: Workout, slot: WorkoutSessionExercise): void {
  const { performedExerciseId, performedName, performedIdentity, equipment, metadata } = slot;
  for (const { id } of slot.sets) {
    doneAs[id] ??= { performedExerciseId, performedName, performedIdentity, equipment, metadata };
  }
}

type Exercise = Pick<WorkoutSessionExercise, 'performedExerciseId' | 'performedName'>;
const keyOf = ({ performedExerciseId, performedName }: Exercise) => performedExerciseId ?? performedName;

/** The slots of a workout by what was done: one stands there once for each exercise of which it has sets. */
export const exercisesDone = ({ session, doneAs }: Workout): WorkoutSessionExercise[] =>
  session.exercises.flatMap((slot) =>
    [...Map.groupBy(slot.sets, ({ id }) => keyOf(doneAs[id] ?? slot)).values()].map((sets) => ({
      ...slot,
      ...doneAs[sets[0]?.id ?? ''],
      sets,
    })),
  );

/** The sets of the exercise that the slot holds now. */
export const setsOfPresent = ({ doneAs }: Workout, slot: WorkoutSessionExercise) =>
  slot.sets.filter(({ id }) => keyOf(doneAs[id] ?? slot) === keyOf(slot));
