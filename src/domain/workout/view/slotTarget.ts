import type { PrescribedExercise } from '@/contracts/exercises/prescription';
import { WORKOUT_SESSION_ADDED_SLOT_DEFAULTS } from '@/contracts/workoutSession/limits';
import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import type { PlanSlot } from '@/domain/program/planSession';
import { ownAim } from '@/domain/program/workoutPlan';
import type { RowTarget } from '../sets/buildRows';

/** Of an exercise that the trainee adds. */
export const USER_ADDED_WORKING_SETS = WORKOUT_SESSION_ADDED_SLOT_DEFAULTS.targetSets;

export interface SlotTarget {
  /** The programme's prescription with today's changes. */
  prescribed: PrescribedExercise | null;
  rows: RowTarget | null;
  workingTarget: number | null;
}

const wasSwapped = ({ swappedAt, performedExerciseId, plannedExerciseId }: WorkoutSessionExercise): boolean =>
  swappedAt !== null && performedExerciseId !== plannedExerciseId;

/**
 * What a line of the programme asks of a slot. Where it names no load, it may suggest one to begin with; the load of
 * another exercise says nothing.
 */
export const rowTargetOf = (slot: WorkoutSessionExercise, asked: PrescribedExercise): RowTarget => ({
  ...asked,
  loadKg: wasSwapped(slot) ? null : (asked.loadKg ?? asked.suggestedStartKg),
});

/** What the working sets of a slot aim at. */
export function slotTarget(
  slot: WorkoutSessionExercise,
  planSlot: Pick<PlanSlot, 'exercise'> | null,
): SlotTarget {
  const planned = planSlot?.exercise.prescribed ?? null;
  const prescribed = planned && withTodaysNumbers(planned, slot);
  return {
    prescribed,
    rows: prescribed ? rowTargetOf(slot, prescribed) : ownTarget(slot),
    workingTarget: slot.targetSets ?? planned?.sets ?? (slot.userAdded ? USER_ADDED_WORKING_SETS : null),
  };
}

function withTodaysNumbers(planned: PrescribedExercise, slot: WorkoutSessionExercise): PrescribedExercise {
  const own = ownAim(slot);
  const sets = slot.targetSets ?? planned.sets;
  // A line that counts repetitions is held only if something else is done in its place.
  const isHeld = planned.holdSeconds !== null || wasSwapped(slot);
  return own?.repRange || isHeld ? { ...planned, sets, ...own } : { ...planned, sets };
}

function ownTarget(slot: WorkoutSessionExercise): RowTarget | null {
  const own = ownAim(slot);
  return own && { ...own, loadKg: null };
}
