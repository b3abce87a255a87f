/*
 * Works out how a workout differs from its plan: which rows it skips, and which exercises were
 * swapped, added or dropped. Both sides are put in slot order, then each slot that wasn't added
 * claims the first open row with its planned name. A claimed row can yield a skip, a swap or both,
 * and rows left unclaimed at the end become removals.
 */
import type { WorkoutSessionExercise, WorkoutSessionView } from '@/contracts/workoutSession/records';
import type { WorkoutPlanRow, WorkoutPlanSection } from '@/domain/program/workoutPlan';
import type { TodaysChange } from '@/domain/workout/flow/storedChanges';

interface PlanInWorkout {
  /** The rows of the plan that the workout leaves out for now. */
  skipped: ReadonlySet<string>;
  /** What the workout has in place of the plan's exercises and beside them. */
  changes: TodaysChange[];
}

/** Compares the plan with the workout that runs by it. Lines of one name are told apart by their order. */
export function planInWorkout(
  sections: readonly WorkoutPlanSection[],
  { exercises }: Pick<WorkoutSessionView, 'exercises'>,
): PlanInWorkout {
  // Preparation and pending rows stay out, so they are neither matched nor reported as removed.
  // The filtered array is a new one, which the sort and the splices may change.
  const open = sections
    .flatMap(({ rows }) => rows)
    .filter(({ prepKind, pending }) => prepKind === null && !pending)
    .sort((one, other) => one.slotIndex - other.slotIndex);
  const skipped = new Set<string>();
  const changes: TodaysChange[] = [];
  for (const slot of [...exercises].sort((one, other) => one.slotIndex - other.slotIndex)) {
    if (slot.userAdded) {
      changes.push(additionIn(slot));
      continue;
    }
    const at = open.findIndex(({ name }) => name === slot.plannedName);
    // With rows a, b, a the first a uses up slot 1 and leaves slot 3 to the next. The check for -1
    // is needed because splice would then take the last row.
    const [row] = at < 0 ? [] : open.splice(at, 1);
    if (row && slot.skippedAt !== null) skipped.add(row.id);
    const isOther = slot.swappedAt !== null && slot.performedName !== slot.plannedName;
    if (row && isOther) changes.push(swapIn(slot, row));
  }
  return { skipped, changes: [...changes, ...open.map(({ slotIndex }) => removalIn(slotIndex))] };
}

const removalIn = (slotIndex: number): TodaysChange => ({ kind: 'remove', slotIndex });

/**
 * The slot's own hold comes first. Without one, the hold of the plan row counts only if the slot
 * has no rep target either; with a rep target the result is null.
 */
const swapIn = (
  {
    id,
    performedExerciseId,
    performedName,
    muscleGroup,
    targetReps,
    targetHoldSeconds,
  }: WorkoutSessionExercise,
  { slotIndex, aim }: WorkoutPlanRow,
): TodaysChange => ({
  kind: 'swap',
  slotIndex,
  exerciseId: performedExerciseId ?? id,
  nameHe: performedName,
  muscleGroup,
  holdSeconds: targetHoldSeconds ?? (targetReps === null ? aim?.holdSeconds : null),
});

/**
 * A hold of null or 0 leaves holdSeconds out altogether.
 */
const additionIn = ({
  id,
  performedExerciseId,
  performedName,
  muscleGroup,
  metadata,
  targetHoldSeconds,
}: WorkoutSessionExercise): TodaysChange => ({
  kind: 'add',
  exerciseId: performedExerciseId ?? id,
  nameHe: performedName,
  muscleGroup,
  instructions: [...(metadata?.instructions ?? [])],
  ...(targetHoldSeconds && { holdSeconds: targetHoldSeconds }),
});
