import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import { indexIn } from '@/domain/program/edit/planChange';
import { type PlanSession, planSlots } from '@/domain/program/planSession';
import type { WorkoutPlanRow } from '@/domain/program/workoutPlan';
import type { TodaysChange } from '@/domain/workout/flow/todaysChanges';

// How the lines of a day and the changes that hold for today know each other.

/** What was changed of this line for today, if anything. */
export const changeOfRow = (
  changes: readonly TodaysChange[],
  { pending, prepKind, prescriptionIndex, slotIndex }: WorkoutPlanRow,
): TodaysChange | undefined =>
  changes.find((change) => {
    if (pending) return change.kind === 'add' && change.exerciseId === pending.exerciseId;
    if ('prescriptionIndex' in change)
      return prepKind !== null && change.prescriptionIndex === prescriptionIndex;
    return 'slotIndex' in change && prepKind === null && change.slotIndex === slotIndex;
  });

/** Whether the line is left out today. */
export const isRemoval = (change: TodaysChange | undefined): boolean =>
  change?.kind === 'remove' || change?.kind === 'remove_prep';

export const removalOf = ({ prepKind, prescriptionIndex, slotIndex }: WorkoutPlanRow): TodaysChange =>
  prepKind === null ? { kind: 'remove', slotIndex } : { kind: 'remove_prep', prescriptionIndex };

export function swapOf(
  { prepKind, prescriptionIndex, slotIndex }: WorkoutPlanRow,
  { exerciseId, nameHe }: ExercisePickCandidate,
): TodaysChange {
  return prepKind === null
    ? { kind: 'swap', slotIndex, exerciseId, nameHe }
    : { kind: 'swap_prep', prescriptionIndex, exerciseId, nameHe };
}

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
  ...(holdSeconds !== null && { holdSeconds }),
});

/**
 * The changes for a session whose exercises stand elsewhere now. Those of an exercise that is gone fall away, and so does
 * an addition that the session itself holds.
 */
export const followExercises = (
  changes: readonly TodaysChange[],
  from: PlanSession,
  to: PlanSession,
): TodaysChange[] =>
  changes.flatMap((change): TodaysChange | [] => {
    if (change.kind === 'add') {
      return to.exercises.some(({ metadata }) => metadata?.id === change.exerciseId) ? [] : change;
    }
    if ('prescriptionIndex' in change) {
      const prescriptionIndex = indexIn(to, from, change.prescriptionIndex);
      return prescriptionIndex < 0 ? [] : { ...change, prescriptionIndex };
    }
    const before = planSlots(from)[change.slotIndex - 1]?.exercise;
    const exercise = before && to.exercises[indexIn(to, from, from.exercises.indexOf(before))];
    const slot = planSlots(to).find((one) => one.exercise === exercise);
    return slot ? { ...change, slotIndex: slot.slotIndex } : [];
  });
