/*
 * Puts an exercise into a running workout and renumbers the slots from its place on, as copies;
 * the slots passed in stay unchanged.
 */
import { withExerciseAdded } from '../exercises/withExerciseAdded';
import type { WorkoutSessionExercise } from './records';

type Slot = WorkoutSessionExercise;

/**
 * Without metadata the comparison is with undefined, so such a slot doesn't count.
 */
const isWalkToCome = ({ metadata, sets }: Slot): boolean =>
  metadata?.primaryMuscles.length === 0 && sets.length === 0;

/** A workout's exercises with one that comes during it. */
export function withSlotAdded(slots: readonly Slot[], added: Slot): Slot[] {
  const all = withExerciseAdded(slots, added, isWalkToCome);
  // Found by identity: `withExerciseAdded` has to return this very object, not a copy.
  const place = all.indexOf(added);
  // The newcomer takes over the index of the slot that it displaces, or keeps its own at the end.
  // With indexes 1, 3, 6 and place 1, the result is 1, 3, 4, 5: gaps before the place stay, later
  // ones close.
  const slotIndex = slots[place]?.slotIndex ?? added.slotIndex;
  return all.map((slot, at) => (at < place ? slot : { ...slot, slotIndex: slotIndex + at - place }));
}
