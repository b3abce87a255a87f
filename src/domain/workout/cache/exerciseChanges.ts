/*
 * Works out the session that follows from a change to its exercises, copying what differs and
 * keeping untouched slots as the same objects. Swap and skip go through withSlot, which answers
 * undefined when the slot isn't there; a reorder or edit that doesn't fit the session is undefined
 * too, while removing an unknown slot returns the session as it was. Removing and reordering
 * renumber the slots, so that slotIndex agrees with the position.
 */
import type {
  WorkoutSessionDeclarationInput,
  WorkoutSessionEditExercisesInput,
} from '@/contracts/workoutSession/inputs';
import type { WorkoutSessionExercise, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { swappedAfter } from '@/contracts/workoutSession/swappedAfter';
import { withSlotAdded } from '@/contracts/workoutSession/withSlotAdded';
import { provisionalSlot } from './provisional';
import type { BringingWrite } from './writeRecords';

// What a change of the workout's exercises will make of it, shown before the service has answered.

export type SessionEdit = WorkoutSessionEditExercisesInput;

type Slot = WorkoutSessionExercise;

/** Undefined without such a slot. */
function withSlot(
  session: WorkoutSessionView,
  slotId: string,
  change: (slot: Slot) => Slot,
): WorkoutSessionView | undefined {
  // Keeps a missing slot apart from a change that alters nothing: the map below would return a
  // copy of the session for both.
  if (!session.exercises.some(({ id }) => id === slotId)) return undefined;
  return {
    ...session,
    exercises: session.exercises.map((slot) => (slot.id === slotId ? change(slot) : slot)),
  };
}

export const sessionWithAddedExercise = (
  session: WorkoutSessionView,
  { input, known }: Extract<BringingWrite, { kind: 'add' }>,
): WorkoutSessionView => ({
  ...session,
  plannedExercises: session.plannedExercises + 1,
  exercises: withSlotAdded(session.exercises, provisionalSlot(input, session, known)),
});

export const sessionWithSwappedExercise = (
  session: WorkoutSessionView,
  { input, known, at }: Extract<BringingWrite, { kind: 'swap' }>,
): WorkoutSessionView | undefined =>
  withSlot(session, input.sessionExerciseId, (slot) => {
    const { target, reason = null } = input;
    const metadata = known?.metadata ?? null;
    const exerciseId = target.kind === 'catalogue' ? target.exerciseId : null;
    // A repeated swap to the same target leaves swappedAt, the reason and rowDefaults alone. For
    // free text both ids are null, so the name decides.
    if (slot.performedExerciseId === exerciseId && slot.performedName === target.name) return slot;
    // The order of the spreads matters: the known aim replaces the slot's own, and the fields
    // below win over both. Without metadata the equipment is emptied, but the old muscle group
    // stays.
    return {
      ...slot,
      ...known?.aim,
      performedExerciseId: exerciseId,
      performedName: target.name,
      performedIdentity: exerciseId ? { source: 'catalogue', exerciseId } : { source: 'user_text' },
      equipment: metadata?.equipment ?? [],
      metadata,
      muscleGroup: metadata ? (metadata.primaryMuscles[0] ?? null) : slot.muscleGroup,
      rowDefaults: undefined,
      swappedAt: swappedAfter(slot.sets, at),
      swapReason: reason,
    };
  });

/**
 * Skips when value is true and takes the skip back when it is false. Skipping a skipped slot keeps
 * its first skippedAt.
 */
export const sessionWithSkippedExercise = (
  session: WorkoutSessionView,
  { sessionExerciseId, value }: WorkoutSessionDeclarationInput,
  at: string,
): WorkoutSessionView | undefined =>
  withSlot(session, sessionExerciseId, (slot) =>
    (slot.skippedAt !== null) === value ? slot : { ...slot, skippedAt: value ? at : null },
  );

export function sessionWithoutExercise(session: WorkoutSessionView, slotId: string): WorkoutSessionView {
  const exercises = renumbered(session.exercises.filter(({ id }) => id !== slotId));
  // Filtering can only shorten the list, so an equal length means that no slot had this id.
  if (exercises.length === session.exercises.length) return session;
  // The plan shrinks by one, but never below the slots that are left: 3 planned with 5 slots
  // becomes max(2, 4) = 4.
  const plannedExercises = Math.max(session.plannedExercises - 1, exercises.length);
  return { ...session, plannedExercises, exercises };
}

const renumbered = (exercises: readonly Slot[]): Slot[] =>
  exercises.map((slot, at) => (slot.slotIndex === at + 1 ? slot : { ...slot, slotIndex: at + 1 }));

/** The exercises in this order; undefined when it doesn't name each of them once. */
export function reorderedSession(
  session: WorkoutSessionView,
  order: readonly string[],
): WorkoutSessionView | undefined {
  // Unknown ids drop out here and make the list too short. A repeated id needs the Set: for slots
  // a and b, the order a, a finds two slots but has only one distinct id.
  const slots = order.flatMap((id) => session.exercises.find((slot) => slot.id === id) ?? []);
  const fits = slots.length === session.exercises.length && new Set(order).size === order.length;
  return fits ? { ...session, exercises: renumbered(slots) } : undefined;
}

/** Undefined when the edit names what isn't there. */
export function editedSession(
  session: WorkoutSessionView,
  { order, slots }: SessionEdit,
): WorkoutSessionView | undefined {
  const ordered = order ? reorderedSession(session, order) : session;
  // importLegacyRows is taken out so that it isn't spread onto the slot with the other fields.
  const edits = new Map(
    slots.map(({ sessionExerciseId, importLegacyRows, ...fields }) => [sessionExerciseId, fields]),
  );
  const exercises = ordered?.exercises.map((slot) => {
    const fields = edits.get(slot.id);
    // An edit that finds its slot is struck off. What remains in the map names a slot that isn't
    // there, and makes the whole edit undefined.
    edits.delete(slot.id);
    return fields ? { ...slot, ...fields } : slot;
  });
  return ordered && exercises && edits.size === 0 ? { ...ordered, exercises } : undefined;
}
