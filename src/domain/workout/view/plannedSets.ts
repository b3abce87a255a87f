import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import { type PlanExercise, type PlanSession, workingRows } from '@/domain/program/planSession';

type Slot = Pick<
  WorkoutSessionExercise,
  'slotIndex' | 'plannedName' | 'userAdded' | 'targetSets' | 'addedSets' | 'skippedSets' | 'sets'
>;

/** What the programme planned for a slot, also when the trainee has put the exercises in another order. */
export function plannedRow(
  planSession: PlanSession | null | undefined,
  { slotIndex, plannedName, userAdded }: Slot,
): PlanExercise | null {
  if (!planSession || userAdded) return null;
  const rows = workingRows(planSession);
  const inPlace = rows[slotIndex - 1];
  return inPlace?.name === plannedName ? inPlace : (rows.find(({ name }) => name === plannedName) ?? null);
}

/** How many working sets a slot has, with those that were added and without those left out; null while that is open. */
export function slotSets(planSession: PlanSession | null | undefined, slot: Slot): number | null {
  const sets = slot.targetSets ?? plannedRow(planSession, slot)?.sets ?? null;
  const done = slot.sets.filter(({ setKind }) => setKind === 'working').length;
  return sets === null ? null : Math.max(done, sets + (slot.addedSets ?? 0) - (slot.skippedSets ?? 0));
}
