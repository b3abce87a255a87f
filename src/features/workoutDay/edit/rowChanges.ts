/*
 * Translates between a row of the plan and the change stored for it today, in both directions. A
 * working row is known by its slot, a preparing row by its place among the prescriptions, and an
 * addition by its exercise. Lookup and creation must use the same key, or a change could no longer
 * be found and taken back.
 */
import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import type { WorkoutPlanRow } from '@/domain/program/workoutPlan';
import type { TodaysChange } from '@/domain/workout/flow/storedChanges';

// How the lines of a day and the changes that hold for today know each other.

/** What was changed of this line for today, if anything. */
export const changeOfRow = (
  changes: readonly TodaysChange[],
  { pending, prepKind, prescriptionIndex, slotIndex }: WorkoutPlanRow,
): TodaysChange | undefined =>
  changes.find((change) => {
    // This comes first because an addition has no place of its own: both its indexes are -1.
    if (pending) return change.kind === 'add' && change.exerciseId === pending.exerciseId;
    if ('prescriptionIndex' in change)
      return prepKind !== null && change.prescriptionIndex === prescriptionIndex;
    // A warm-up can carry the slot of the exercise it prepares for, so the slot alone isn't
    // enough.
    return 'slotIndex' in change && prepKind === null && change.slotIndex === slotIndex;
  });

/** Whether the line is left out today. */
export const isRemoval = (change: TodaysChange | undefined): boolean =>
  change?.kind === 'remove' || change?.kind === 'remove_prep';

export const removalOf = ({ prepKind, prescriptionIndex, slotIndex }: WorkoutPlanRow): TodaysChange =>
  prepKind === null ? { kind: 'remove', slotIndex } : { kind: 'remove_prep', prescriptionIndex };

export function swapOf(
  { prepKind, prescriptionIndex, slotIndex }: WorkoutPlanRow,
  { exerciseId, nameHe, muscles, holdSeconds }: ExercisePickCandidate,
): TodaysChange {
  return prepKind === null
    ? { kind: 'swap', slotIndex, exerciseId, nameHe, muscleGroup: muscles[0] ?? null, holdSeconds }
    : { kind: 'swap_prep', prescriptionIndex, exerciseId, nameHe };
}

/**
 * The instructions are copied, so the change doesn't share the palette's array.
 */
export const additionOf = ({
  exerciseId,
  nameHe,
  muscles,
  instructions,
  holdSeconds,
}: ExercisePickCandidate): TodaysChange => ({
  kind: 'add',
  exerciseId,
  nameHe,
  muscleGroup: muscles[0] ?? null,
  instructions: [...instructions],
  holdSeconds,
});
