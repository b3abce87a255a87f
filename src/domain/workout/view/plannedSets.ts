import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import { type PlanExercise, type PlanSession, workingRows } from '@/domain/program/planSession';

/** What the programme planned in a slot's place. */
export const plannedRow = (
  planSession: PlanSession | null | undefined,
  slotIndex: number,
): PlanExercise | null => (planSession && workingRows(planSession)[slotIndex - 1]) ?? null;

export const plannedSets = (planSession: PlanSession | null | undefined, slotIndex: number): number | null =>
  plannedRow(planSession, slotIndex)?.sets ?? null;

/** How many working sets a slot has; null while that is open. */
export const slotSets = (
  planSession: PlanSession | null | undefined,
  { targetSets, slotIndex }: Pick<WorkoutSessionExercise, 'targetSets' | 'slotIndex'>,
): number | null => targetSets ?? plannedSets(planSession, slotIndex);
