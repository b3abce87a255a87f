/*
 * Builds a whole session or exercise slot from the input of a write and what is already on hand,
 * without a request or state of its own. Both are recognised later by their id alone, so the
 * functions that make them and those that test for them must keep sharing the two constants. A
 * slot is worked out against the session it is meant for, but that session is left unchanged;
 * putting the slot into it is up to the caller.
 */
import { aimWithoutPlan } from '@/contracts/workoutSession/aimAfterSwap';
import type {
  WorkoutSessionAddExerciseInput,
  WorkoutSessionStartInput,
} from '@/contracts/workoutSession/inputs';
import { WORKOUT_SESSION_ADDED_SLOT_DEFAULTS } from '@/contracts/workoutSession/limits';
import type { WorkoutSessionExercise, WorkoutSessionView } from '@/contracts/workoutSession/records';
import type { KnownExercise } from './writeRecords';

// What stands on the screen while the service hasn't answered yet, and given it no id.

const PROVISIONAL_SESSION = 'provisional-session';
const PROVISIONAL_SLOT = 'provisional-slot:';

export const isProvisionalSession = (session: WorkoutSessionView | null | undefined): boolean =>
  session?.id === PROVISIONAL_SESSION;

/**
 * The list stays empty even when exercises were planned: an input with five gives plannedExercises
 * 5 beside no slots.
 */
export const provisionalSession = (input: WorkoutSessionStartInput, at: string): WorkoutSessionView => ({
  id: PROVISIONAL_SESSION,
  status: 'in_progress',
  workoutPlanId: input.workoutPlanId ?? null,
  planVersion: input.planVersion ?? null,
  planSessionTitle: input.planSessionTitle ?? null,
  planSessionIndex: input.planSessionIndex ?? null,
  startedAt: at,
  lastActivityAt: at,
  finalizedAt: null,
  completionReason: null,
  reasonConfirmed: false,
  effortRating: null,
  plannedExercises: input.exercises.length,
  completedExercises: 0,
  workingSetCount: 0,
  workingVolumeKg: 0,
  exercises: [],
});

/**
 * The same key gives the same id each time, so a slot can be found again from its write.
 */
export const provisionalSlotId = (commandKey: string): string => PROVISIONAL_SLOT + commandKey;

export const isProvisionalSlotId = (id: string): boolean => id.startsWith(PROVISIONAL_SLOT);

/** As the service will make it. */
export function provisionalSlot(
  input: WorkoutSessionAddExerciseInput,
  { exercises }: WorkoutSessionView,
  known?: KnownExercise,
): WorkoutSessionExercise {
  const { exerciseId, name } = input.target;
  const { targetSets, restSeconds } = WORKOUT_SESSION_ADDED_SLOT_DEFAULTS;
  // The first slot speaks for all; in an empty workout the two counts are left out.
  const countsRows = exercises[0]?.addedSets !== undefined;
  // The index is one past the highest, not the number of slots: 1, 2 and 5 give 6, and none gives
  // 1. Order matters around the aim: its targetReps would replace the null above it, while the
  // default targetSets below it wins.
  return {
    id: provisionalSlotId(input.commandKey),
    slotIndex: 1 + Math.max(0, ...exercises.map((slot) => slot.slotIndex)),
    plannedExerciseId: exerciseId,
    plannedName: name,
    plannedPrescription: input.prescription ?? null,
    muscleGroup: input.muscleGroup ?? null,
    performedExerciseId: exerciseId,
    performedName: name,
    performedIdentity: { source: 'catalogue', exerciseId },
    equipment: known?.metadata?.equipment ?? [],
    metadata: known?.metadata ?? null,
    userAdded: true,
    swappedAt: null,
    swapReason: null,
    skippedAt: null,
    supersetWithNext: null,
    restSeconds,
    targetReps: null,
    ...(known?.aim ?? aimWithoutPlan(null)),
    targetSets,
    ...(countsRows && { addedSets: 0, skippedSets: 0 }),
    outcome: 'pending',
    sets: [],
  };
}
