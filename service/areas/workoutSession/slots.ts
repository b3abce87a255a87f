import { randomUUID } from 'node:crypto';
import { aimWithoutPlan } from '@/contracts/workoutSession/aimAfterSwap';
import type { WorkoutSessionStartInput, WorkoutSessionSwapTarget } from '@/contracts/workoutSession/inputs';
import { WORKOUT_SESSION_ADDED_SLOT_DEFAULTS } from '@/contracts/workoutSession/limits';
import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import { exerciseMetadata, exerciseOfId } from '../exercises/exerciseRecords';

export type Performed = Pick<
  WorkoutSessionExercise,
  'performedExerciseId' | 'performedName' | 'performedIdentity' | 'equipment' | 'metadata'
>;

/** A slot performed as this exercise; without an id, as whatever the trainee calls so. */
function performedAs(name: string, exerciseId: string | null): Performed {
  const exercise = exerciseId ? exerciseOfId(exerciseId) : undefined;
  const named = { performedExerciseId: exerciseId, performedName: name };
  if (!exerciseId)
    return { ...named, performedIdentity: { source: 'user_text' }, equipment: [], metadata: null };
  if (!exercise) {
    return { ...named, performedIdentity: { source: 'unresolved' }, equipment: [], metadata: null };
  }
  return {
    ...named,
    performedIdentity: { source: 'catalogue', exerciseId },
    equipment: [...exercise.equipment],
    metadata: exerciseMetadata(exercise),
  };
}

export const performedTarget = (target: WorkoutSessionSwapTarget): Performed =>
  performedAs(target.name, target.kind === 'catalogue' ? target.exerciseId : null);

const UNTOUCHED = {
  userAdded: false,
  swappedAt: null,
  swapReason: null,
  skippedAt: null,
  supersetWithNext: null,
  restSeconds: null,
  targetReps: null,
  outcome: 'pending',
  skippedSets: 0,
  addedSets: 0,
  addedWarmupSets: 0,
  addedRampUpSets: 0,
  skippedWarmupSets: 0,
  skippedRampUpSets: 0,
} satisfies Partial<WorkoutSessionExercise>;

type PlannedExercise = WorkoutSessionStartInput['exercises'][number];

export const plannedSlot = (planned: PlannedExercise): WorkoutSessionExercise => ({
  ...UNTOUCHED,
  id: randomUUID(),
  slotIndex: planned.slotIndex,
  plannedExerciseId: planned.exerciseId ?? null,
  plannedName: planned.name,
  plannedPrescription: planned.prescription ?? null,
  muscleGroup: planned.muscleGroup ?? null,
  ...performedAs(planned.name, planned.exerciseId ?? null),
  targetSets: planned.targetSets ?? null,
  sets: [],
});

/** Null for an exercise that counts repetitions. */
export const holdOf = (exerciseId: string | null): number | null =>
  (exerciseId !== null && exerciseOfId(exerciseId)?.holdSeconds) || null;

/** An exercise that the trainee adds during the workout. */
export function addedSlot(planned: PlannedExercise & { exerciseId: string }): WorkoutSessionExercise {
  const { targetSets, restSeconds } = WORKOUT_SESSION_ADDED_SLOT_DEFAULTS;
  return {
    ...plannedSlot(planned),
    userAdded: true,
    targetSets,
    ...aimWithoutPlan(holdOf(planned.exerciseId)),
    restSeconds,
  };
}
