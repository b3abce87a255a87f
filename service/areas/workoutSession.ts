/*
 * Starts, shows and discards the one workout that a trainee can have under way, held in
 * `trainee.liveWorkout`. `start` turns the planned exercises into slots and remembers the command
 * key it was called with. While a workout is there, another start is refused until `discard` has
 * cleared the field.
 */
import { randomUUID } from 'node:crypto';
import type { WorkoutSessionStartInput } from '@/contracts/workoutSession/inputs';
import type { WorkoutSessionExercise, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { CATALOGUE } from '../catalogue';
import { clock } from '../clock';
import { exerciseMetadata } from '../exerciseRecords';
import { signedIn } from '../procedures';

const { workoutSession: procedures } = signedIn;

const active = procedures.active.handler(({ context: { trainee } }) => ({
  session: trainee.liveWorkout?.session ?? null,
}));

const start = procedures.start.handler(({ input, context: { trainee }, errors }) => {
  const { commandKey, exercises } = input;
  const live = trainee.liveWorkout;
  // This has to come before the refusal below: a start that is sent again with the same key gets
  // the session it has already made, not an error.
  if (live?.startedBy === commandKey) return { session: live.session };
  if (live) throw errors.ACTIVE_SESSION_EXISTS({ data: { activeSessionId: live.session.id } });
  const now = clock.now().toISOString();
  const session: WorkoutSessionView = {
    id: randomUUID(),
    status: 'in_progress',
    workoutPlanId: input.workoutPlanId ?? null,
    planVersion: input.planVersion ?? null,
    planSessionTitle: input.planSessionTitle ?? null,
    planSessionIndex: input.planSessionIndex ?? null,
    startedAt: now,
    lastActivityAt: now,
    finalizedAt: null,
    completionReason: null,
    reasonConfirmed: false,
    effortRating: null,
    plannedExercises: exercises.length,
    completedExercises: 0,
    workingSetCount: 0,
    workingVolumeKg: 0,
    exercises: exercises.map(slotOf),
  };
  trainee.liveWorkout = { startedBy: commandKey, session };
  return { session };
});

/**
 * What is performed begins as a copy of what was planned. The two are kept in separate fields, so
 * the plan can still be read when the performed exercise changes.
 */
function slotOf(planned: WorkoutSessionStartInput['exercises'][number]): WorkoutSessionExercise {
  const exerciseId = planned.exerciseId ?? null;
  // An exercise without an id, or with one that the catalogue doesn't have, gets null metadata and
  // an empty equipment list, and the start goes on.
  const metadata = CATALOGUE.map(exerciseMetadata).find(({ id }) => id === exerciseId) ?? null;
  return {
    id: randomUUID(),
    slotIndex: planned.slotIndex,
    plannedExerciseId: exerciseId,
    plannedName: planned.name,
    plannedPrescription: planned.prescription ?? null,
    muscleGroup: planned.muscleGroup ?? null,
    performedExerciseId: exerciseId,
    performedName: planned.name,
    performedIdentity: exerciseId ? { source: 'catalogue', exerciseId } : { source: 'user_text' },
    equipment: metadata?.equipment ?? [],
    metadata,
    userAdded: false,
    swappedAt: null,
    swapReason: null,
    skippedAt: null,
    supersetWithNext: null,
    restSeconds: null,
    targetReps: null,
    targetSets: planned.targetSets ?? null,
    outcome: 'pending',
    sets: [],
  };
}

const discard = procedures.discard.handler(({ input, context: { trainee }, errors }) => {
  // Without a live workout the left side is undefined and matches no id, so that ends in the same
  // error. Comparing the id also keeps a late request from discarding a workout that was started
  // afterwards.
  if (trainee.liveWorkout?.session.id !== input.sessionId) throw errors.SESSION_NOT_FOUND();
  trainee.liveWorkout = null;
  return { discarded: true as const };
});

export const workoutSession = { active, start, discard };
