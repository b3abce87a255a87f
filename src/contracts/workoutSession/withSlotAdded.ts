import type { WorkoutSessionExercise } from './records';

type Slot = WorkoutSessionExercise;

/** A walk at the end that hasn't begun. */
const isFinishToCome = ({ metadata, sets }: Slot): boolean =>
  metadata?.primaryMuscles.length === 0 && sets.length === 0;

/** An exercise that comes during a workout goes before the walk that ends it. */
export function withSlotAdded(slots: readonly Slot[], added: Slot): Slot[] {
  const last = slots.findLastIndex((slot) => !isFinishToCome(slot));
  const finish = last < 0 ? [] : slots.slice(last + 1);
  const slotIndex = finish[0]?.slotIndex ?? added.slotIndex;
  return [
    ...slots.slice(0, slots.length - finish.length),
    { ...added, slotIndex },
    ...finish.map((slot, place) => ({ ...slot, slotIndex: slotIndex + place + 1 })),
  ];
}
