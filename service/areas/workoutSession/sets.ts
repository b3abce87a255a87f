import { randomUUID } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';
import {
  WORKOUT_SESSION_MAX_SETS_PER_SLOT,
  WORKOUT_SESSION_MAX_TOTAL_SETS,
} from '@/contracts/workoutSession/limits';
import type {
  WorkoutSessionExercise,
  WorkoutSessionView,
  WorkoutSet,
} from '@/contracts/workoutSession/records';
import { clock } from '../../clock';
import { signedIn } from '../../procedures';
import { recount, slotOf, workoutToChange } from './workouts';

const { workoutSession: procedures } = signedIn;

const setsOf = ({ exercises }: WorkoutSessionView) => exercises.flatMap(({ sets }) => sets);

/** Null when there is no room for another one. What has the id of a set that was removed takes its place. */
export function addSet(
  session: WorkoutSessionView,
  slot: WorkoutSessionExercise,
  values: Pick<WorkoutSet, 'reps'> & Partial<WorkoutSet>,
): WorkoutSet | null {
  const isFull = setsOf(session).length >= WORKOUT_SESSION_MAX_TOTAL_SETS;
  if (isFull || slot.sets.length >= WORKOUT_SESSION_MAX_SETS_PER_SLOT) return null;
  const place = values.id && values.setIndex ? values.setIndex - 1 : slot.sets.length;
  const set: WorkoutSet = {
    id: values.id ?? randomUUID(),
    sessionExerciseId: slot.id,
    setIndex: place + 1,
    reps: values.reps,
    durationSeconds: values.durationSeconds ?? null,
    loadKg: values.loadKg ?? null,
    rpe: values.rpe ?? null,
    setKind: values.setKind ?? 'working',
    loggedAt: values.loggedAt ?? clock.now().toISOString(),
    notes: values.notes ?? null,
    commandKey: values.commandKey,
  };
  slot.sets.splice(place, 0, set);
  recount(session);
  return set;
}

const logSet = procedures.logSet.handler(({ input, context: { trainee }, errors }) => {
  const { session, logged } = workoutToChange(trainee, input.sessionId, errors);
  const { commandKey } = input;
  const known = logged[commandKey];
  if (known && !isDeepStrictEqual(known, input)) throw errors.SET_COMMAND_KEY_CONFLICT();
  // One that was taken back since isn't logged again by a late repetition.
  if (known) return { session, setId: setsOf(session).find((set) => set.commandKey === commandKey)?.id };

  const slot = slotOf(session, input.sessionExerciseId, errors);
  const { performedIdentity } = slot;
  const isKnown = performedIdentity.source === 'catalogue' || performedIdentity.source === 'user_text';
  if (!isKnown) throw errors.SLOT_NOT_LOGGABLE({ data: { performedIdentity } });

  const set = addSet(session, slot, input);
  if (!set) throw errors.INVALID_SET();
  logged[commandKey] = input;
  return { session, setId: set.id };
});

const editSet = procedures.editSet.handler(({ input, context: { trainee }, errors }) => {
  const { sessionId, setId, ...values } = input;
  const { session } = workoutToChange(trainee, sessionId, errors);
  const set = setsOf(session).find(({ id }) => id === setId);
  if (!set) throw errors.SET_NOT_FOUND();
  Object.assign(set, values);
  recount(session);
  return { session };
});

/** Answers whether it was there. */
export function removeSet(session: WorkoutSessionView, setId: string): boolean {
  const slot = session.exercises.find(({ sets }) => sets.some(({ id }) => id === setId));
  if (!slot) return false;
  slot.sets = slot.sets.filter(({ id }) => id !== setId);
  recount(session);
  return true;
}

const deleteSet = procedures.deleteSet.handler(({ input, context: { trainee }, errors }) => {
  const { session } = workoutToChange(trainee, input.sessionId, errors);
  if (!removeSet(session, input.setId)) throw errors.SET_NOT_FOUND();
  return { session };
});

export const sets = { logSet, editSet, deleteSet };
