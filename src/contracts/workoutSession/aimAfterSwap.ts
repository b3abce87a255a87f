import { WORKOUT_SESSION_ADDED_SLOT_DEFAULTS } from './limits';
import type { WorkoutSessionExercise } from './records';

/** How long an exercise is usually held; null for one that counts repetitions. */
type Hold = number | null;

/** What the sets of an exercise aim at in a workout. Where both are null, the programme's numbers count. */
export interface SlotAim {
  targetReps: number | null;
  targetHoldSeconds: Hold;
}

/** The aim of an exercise for which the programme has no numbers. */
export const aimWithoutPlan = (targetHoldSeconds: Hold): SlotAim => ({
  targetReps: targetHoldSeconds === null ? WORKOUT_SESSION_ADDED_SLOT_DEFAULTS.targetReps : null,
  targetHoldSeconds,
});

/** From here on nobody holds still: it is a walk or a ride. */
const SHORTEST_WALK_SECONDS = 120;

function measureOf(hold: Hold): 'repetitions' | 'seconds' | 'minutes' {
  if (hold === null) return 'repetitions';
  return hold < SHORTEST_WALK_SECONDS ? 'seconds' : 'minutes';
}

export const isWalk = (hold: Hold): boolean => measureOf(hold) === 'minutes';

/** Whether the numbers of one exercise suit the other. */
export const isMeasuredAlike = (one: Hold, other: Hold): boolean => measureOf(one) === measureOf(other);

interface Place {
  /** Of the exercise that goes. */
  before: Hold;
  /** Of the programme's, where that has numbers to go back to. */
  planned?: Hold;
}

type Slot = Pick<WorkoutSessionExercise, 'performedExerciseId' | 'plannedExerciseId' | 'userAdded'>;

export const placeIn = (slot: Slot, holdOf: (exerciseId: string | null) => Hold): Place => ({
  before: holdOf(slot.performedExerciseId),
  planned: slot.userAdded ? undefined : holdOf(slot.plannedExerciseId),
});

/**
 * What changes in the aim once another exercise is done. Nobody does knee raises for the seconds of the plank that they
 * replace, or as many planks as knee raises.
 */
export function aimAfterSwap({ before, planned }: Place, next: Hold): Partial<SlotAim> {
  if (isMeasuredAlike(before, next)) return {};
  const isAsPlanned = planned !== undefined && isMeasuredAlike(planned, next);
  return isAsPlanned ? { targetReps: null, targetHoldSeconds: null } : aimWithoutPlan(next);
}
