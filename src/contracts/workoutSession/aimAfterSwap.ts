import { WORKOUT_SESSION_ADDED_SLOT_DEFAULTS } from './limits';
import type { WorkoutSessionExercise } from './records';

export type SlotAim = Pick<Partial<WorkoutSessionExercise>, 'targetReps' | 'targetHoldSeconds'>;

type Slot = Pick<WorkoutSessionExercise, 'performedExerciseId' | 'plannedExerciseId' | 'userAdded'>;

/**
 * What the sets of a slot aim at once another exercise takes its place. Nobody does knee raises for the seconds of the
 * plank that they replace, or as many planks as knee raises.
 */
export function aimAfterSwap(
  { performedExerciseId, plannedExerciseId, userAdded }: Slot,
  exerciseId: string | null,
  /** How long an exercise is usually held; null for one that counts repetitions. */
  holdOf: (exerciseId: string | null) => number | null,
): SlotAim {
  const isHeld = (id: string | null) => holdOf(id) !== null;
  if (isHeld(performedExerciseId) === isHeld(exerciseId)) return {};
  // The programme's own numbers fit again.
  if (!userAdded && isHeld(plannedExerciseId) === isHeld(exerciseId)) {
    return { targetReps: null, targetHoldSeconds: null };
  }
  const targetHoldSeconds = holdOf(exerciseId);
  const { targetReps } = WORKOUT_SESSION_ADDED_SLOT_DEFAULTS;
  return { targetReps: targetHoldSeconds === null ? targetReps : null, targetHoldSeconds };
}
