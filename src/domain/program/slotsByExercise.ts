import type { WorkoutSessionExercise, WorkoutSet } from '@/contracts/workoutSession/records';

type Slot = WorkoutSessionExercise;

/** The sets that were done as the exercise that the slot holds now. */
export const setsSince = (sets: readonly WorkoutSet[], swappedAt: string | null): WorkoutSet[] =>
  sets.filter(({ loggedAt }) => swappedAt === null || Date.parse(loggedAt) >= Date.parse(swappedAt));

/**
 * The slots of a workout with their working sets, by what was lifted: one whose exercise was swapped after some sets stands
 * there for each of them. A slot knows only the planned exercise and the present one; what lies between two swaps counts
 * for the planned one until the day's list has told better. The muscles that it names are those of the present one.
 */
export const slotsByExercise = (
  slots: readonly Slot[],
  told: readonly { id: string; exerciseName: string }[],
): Slot[] =>
  slots.flatMap((slot) => {
    const now = setsSince(slot.sets, slot.swappedAt);
    const nameOf = (set: WorkoutSet) =>
      told.find(({ id }) => id === set.id)?.exerciseName ??
      (now.includes(set) ? slot.performedName : slot.plannedName);
    const working = slot.sets.filter(({ setKind }) => setKind === 'working');
    const names = [...new Set(working.map(nameOf))];
    if (names.length === 0) return { ...slot, sets: [] };
    return names.map((name) => ({
      ...slot,
      ...(name !== slot.performedName && { performedName: name, muscleGroup: null }),
      sets: working.filter((set) => nameOf(set) === name),
    }));
  });
