import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import type { WorkoutProgram } from '@/contracts/training/records';
import { aimAfterSwap, aimWithoutPlan, placeIn } from '@/contracts/workoutSession/aimAfterSwap';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { metadataOf } from '@/domain/exercises/exercisePalette';
import type { WorkoutWrite } from './writeRecords';

/** Without it nobody could enter a weight, or hold a plank for its seconds, until the service has answered. */
export function withKnownExercise(
  write: WorkoutWrite,
  session: WorkoutSessionView | null,
  exercises: readonly ExercisePickCandidate[],
  program: WorkoutProgram | null | undefined,
): WorkoutWrite {
  if (write.kind !== 'add' && write.kind !== 'swap') return write;
  const find = (id: string | null) => exercises.find(({ exerciseId }) => exerciseId === id);
  // What harms the trainee by now can't be picked, but an older programme still holds it.
  const plannedAs = (id: string | null) =>
    program?.sessions
      .flatMap((planned) => planned.exercises)
      .find(({ metadata, prescribed }) => metadata?.id === id && prescribed?.setKind === 'working')
      ?.prescribed;
  const holdOf = (id: string | null) => (find(id) ?? plannedAs(id))?.holdSeconds ?? null;
  const { target } = write.input;
  const exerciseId = target.kind === 'catalogue' ? target.exerciseId : null;
  const candidate = find(exerciseId);
  const metadata = candidate ? metadataOf(candidate) : null;
  const next = holdOf(exerciseId);
  if (write.kind === 'add') return { ...write, known: { metadata, aim: aimWithoutPlan(next) } };

  const slot = session?.exercises.find(({ id }) => id === write.input.sessionExerciseId);
  const aim = slot ? aimAfterSwap(placeIn(slot, holdOf), next) : {};
  return { ...write, known: { metadata, aim } };
}
