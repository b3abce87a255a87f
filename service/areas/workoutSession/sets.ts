import { randomUUID } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';
import {
  WORKOUT_SESSION_MAX_SETS_PER_SLOT,
  WORKOUT_SESSION_MAX_TOTAL_SETS,
} from '@/contracts/workoutSession/limits';
import type { WorkoutSessionView, WorkoutSet } from '@/contracts/workoutSession/records';
import { clock } from '../../clock';
import { procedures, slotOf, workoutToChange } from './procedures';
import { recount } from './workouts';

const setsOf = ({ exercises }: WorkoutSessionView) => exercises.flatMap(({ sets }) => sets);

const logSet = procedures.logSet.handler(({ input, context: { trainee }, errors }) => {
  const { session, logged } = workoutToChange(trainee, input.sessionId, errors);
  const known = setsOf(session).find(({ commandKey }) => commandKey === input.commandKey);
  if (known && !isDeepStrictEqual(logged[input.commandKey], input)) throw errors.SET_COMMAND_KEY_CONFLICT();
  if (known) return { session, setId: known.id };

  const slot = slotOf(session, input.sessionExerciseId, errors);
  const { performedIdentity } = slot;
  const isKnown = performedIdentity.source === 'catalogue' || performedIdentity.source === 'user_text';
  if (!isKnown) throw errors.SLOT_NOT_LOGGABLE({ data: { performedIdentity } });

  const set: WorkoutSet = {
    id: randomUUID(),
    sessionExerciseId: slot.id,
    setIndex: slot.sets.length + 1,
    reps: input.reps,
    durationSeconds: input.durationSeconds ?? null,
    loadKg: input.loadKg ?? null,
    rpe: input.rpe ?? null,
    setKind: input.setKind ?? 'working',
    loggedAt: clock.now().toISOString(),
    notes: input.notes ?? null,
    commandKey: input.commandKey,
  };
  const isFull = setsOf(session).length >= WORKOUT_SESSION_MAX_TOTAL_SETS;
  if (isFull || slot.sets.length >= WORKOUT_SESSION_MAX_SETS_PER_SLOT) throw errors.INVALID_SET();
  slot.sets.push(set);
  logged[input.commandKey] = input;
  recount(session);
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

const deleteSet = procedures.deleteSet.handler(({ input, context: { trainee }, errors }) => {
  const { session } = workoutToChange(trainee, input.sessionId, errors);
  const slot = session.exercises.find(({ sets }) => sets.some(({ id }) => id === input.setId));
  if (!slot) throw errors.SET_NOT_FOUND();
  slot.sets = slot.sets.filter(({ id }) => id !== input.setId);
  recount(session);
  return { session };
});

export const sets = { logSet, editSet, deleteSet };
