/*
 * Changes the exercises of a workout: swapping, skipping, adding, removing, reordering and editing
 * them. Each handler gets the workout from `workoutToChange`, makes its checks, changes the slots
 * in place and answers with the whole session. `place` is where a new order or a removal is
 * written, and it renumbers the slots from 1. Swaps and additions also leave notes on the workout,
 * so that sets already done, first proposals and repeated commands stay known.
 */
import { isDeepStrictEqual } from 'node:util';
import { aimAfterSwap, placeIn } from '@/contracts/workoutSession/aimAfterSwap';
import { WORKOUT_SESSION_MAX_SLOTS } from '@/contracts/workoutSession/limits';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { swappedAfter } from '@/contracts/workoutSession/swappedAfter';
import { withSlotAdded } from '@/contracts/workoutSession/withSlotAdded';
import { clock } from '../../clock';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { harms } from '../exercises/circumstances';
import { exerciseOfId } from '../exercises/exerciseRecords';
import { keepWhatWasDone } from './doneAs';
import { addedSlot, holdOf, performedTarget } from './slots';
import { recount, slotOf, workoutToChange } from './workouts';

const { workoutSession: procedures } = signedIn;

/**
 * Just the two errors that the check needs, so that swapping and adding can both pass their own.
 */
type TargetErrors = { SWAP_EXCLUDED: () => Error; SWAP_TARGET_NOT_FOUND: () => Error };

function checkTarget(trainee: Trainee, exerciseId: string, errors: TargetErrors): void {
  const exercise = exerciseOfId(exerciseId);
  if (!exercise) throw errors.SWAP_TARGET_NOT_FOUND();
  if (harms(exercise, trainee)) throw errors.SWAP_EXCLUDED();
}

const swap = procedures.swap.handler(({ input, context: { trainee }, errors }) => {
  const workout = workoutToChange(trainee, input.sessionId, errors);
  const { session } = workout;
  const slot = slotOf(session, input.sessionExerciseId, errors);
  const { target, reason } = input;
  if (target.kind === 'catalogue') checkTarget(trainee, target.exerciseId, errors);
  const performed = performedTarget(target);
  // Swapping to the exercise that is already there changes nothing, so a repeated request keeps
  // the first swap time. The name counts too, as exercises without an id differ only in that.
  const isSame =
    slot.performedExerciseId === performed.performedExerciseId && slot.performedName === target.name;
  if (!isSame) {
    // Must run before the slot is overwritten below, because it reads the present exercise from
    // the slot to attach it to the sets done so far.
    keepWhatWasDone(workout, slot);
    const swappedAt = swappedAfter(slot.sets, clock.now().toISOString());
    // What the trainee has named only works as the exercise before it, as far as anybody knows.
    const { metadata } = performed;
    const muscleGroup = metadata ? (metadata.primaryMuscles[0] ?? null) : slot.muscleGroup;
    const isBack = performed.performedExerciseId === slot.plannedExerciseId;
    // Stores the proposed rows at the first swap and leaves them alone at later ones. Going from A
    // to B to C and back to A therefore brings back the rows of A. B and C get none, as the
    // proposal wasn't made for them.
    workout.proposed[slot.id] ??= slot.rowDefaults;
    const rowDefaults = isBack ? workout.proposed[slot.id] : undefined;
    const fresh = { rowDefaults, swappedAt, swapReason: reason ?? null };
    // Worked out while the slot still holds the former exercise, since the new aim depends on
    // both.
    const aim = aimAfterSwap(placeIn(slot, holdOf), holdOf(performed.performedExerciseId));
    Object.assign(slot, { ...performed, muscleGroup, ...fresh, ...aim });
  }
  return { session };
});

const skipExercise = procedures.skipExercise.handler(({ input, context: { trainee }, errors }) => {
  const { session } = workoutToChange(trainee, input.sessionId, errors);
  const slot = slotOf(session, input.sessionExerciseId, errors);
  // Skipping twice keeps the first time, and a false value takes the skip back.
  slot.skippedAt = input.value ? (slot.skippedAt ?? clock.now().toISOString()) : null;
  return { session };
});

const addExercise = procedures.addExercise.handler(({ input, context: { trainee }, errors }) => {
  const { session, added } = workoutToChange(trainee, input.sessionId, errors);
  const { commandKey, target, prescription, muscleGroup } = input;
  const known = added[commandKey];
  // A key stands for one addition. The same key with the same input is a repetition and gets the
  // session as it is, while other input under that key is a conflict.
  if (known && !isDeepStrictEqual(known, input)) throw errors.ADD_COMMAND_KEY_CONFLICT();
  if (known) return { session };

  checkTarget(trainee, target.exerciseId, errors);
  // One above the highest number in use, and 1 for a workout without slots.
  const slotIndex = 1 + Math.max(0, ...session.exercises.map((slot) => slot.slotIndex));
  if (slotIndex > WORKOUT_SESSION_MAX_SLOTS) throw errors.SESSION_SLOT_LIMIT();
  const { exerciseId, name } = target;
  const slot = addedSlot({ slotIndex, exerciseId, name, prescription, muscleGroup });
  session.exercises = withSlotAdded(session.exercises, slot);
  session.plannedExercises += 1;
  // Noted only after the addition has succeeded, so a refused one can be tried again with the same
  // key.
  added[commandKey] = input;
  return { session };
});

/** The slots in this order; undefined when it doesn't name each of them once. */
function ordered({ exercises }: WorkoutSessionView, order: readonly string[]) {
  const slots = order.flatMap((slotId) => exercises.find(({ id }) => id === slotId) ?? []);
  // Unknown ids find nothing and drop out. For slots a, b and c, the order [a, b] is too short,
  // [a, a, b] finds three but only two different ones, and [a, b, c, x] names more than it finds.
  // All three give undefined.
  return slots.length === exercises.length && new Set(slots).size === order.length ? slots : undefined;
}

function place(session: WorkoutSessionView, slots: WorkoutSessionView['exercises']): void {
  session.exercises = slots;
  slots.forEach((slot, index) => {
    slot.slotIndex = index + 1;
  });
}

const removeExercise = procedures.removeExercise.handler(({ input, context: { trainee }, errors }) => {
  const { session } = workoutToChange(trainee, input.sessionId, errors);
  const removed = slotOf(session, input.sessionExerciseId, errors);
  // `place` closes the gap in the numbers: without the second of 1, 2, 3, the third becomes 2.
  place(
    session,
    session.exercises.filter((slot) => slot !== removed),
  );
  // One less, but never fewer than the slots that are left: 5 planned with 5 slots become 4, and 3
  // planned with 5 slots become 4 as well.
  session.plannedExercises = Math.max(session.plannedExercises - 1, session.exercises.length);
  // Runs once the slot is gone, so that its sets no longer count.
  recount(session);
  return { session };
});

const reorderExercises = procedures.reorderExercises.handler(({ input, context: { trainee }, errors }) => {
  const { session } = workoutToChange(trainee, input.sessionId, errors);
  const slots = ordered(session, input.order);
  if (!slots) throw errors.SESSION_ORDER_STALE();
  place(session, slots);
  return { session };
});

const editExercises = procedures.editExercises.handler(({ input, context: { trainee }, errors }) => {
  const { session } = workoutToChange(trainee, input.sessionId, errors);
  // All of it is checked before any of it is changed.
  const slots = input.order && ordered(session, input.order);
  if (input.order && !slots) throw errors.SESSION_ORDER_STALE();
  // Finding every slot here makes an unknown id fail before the order is touched. The edits hold
  // the slots themselves and not their positions, so the reordering doesn't mix them up.
  const edits = input.slots.map((edit) => ({ edit, slot: slotOf(session, edit.sessionExerciseId, errors) }));
  if (slots) place(session, slots);
  for (const { edit, slot } of edits) {
    const { sessionExerciseId, importLegacyRows, ...values } = edit;
    // Old rows come into a slot once. A second import is passed over with all its values, while an
    // ordinary edit of the same slot still goes through.
    if (importLegacyRows && slot.legacyRowsImported) continue;
    // The id and the import flag were taken out above, so they don't end up on the slot. Without
    // an import the last argument is no object, and `Object.assign` ignores it.
    Object.assign(slot, values, importLegacyRows && { legacyRowsImported: true });
  }
  return { session };
});

export const exercises = {
  swap,
  skipExercise,
  addExercise,
  removeExercise,
  reorderExercises,
  editExercises,
};
