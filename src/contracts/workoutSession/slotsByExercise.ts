import type { WorkoutSessionExercise, WorkoutSet } from './records';

/** The sets that were done as the exercise that the slot holds now. */
export const setsSince = (sets: readonly WorkoutSet[], swappedAt: string | null): WorkoutSet[] =>
  sets.filter(({ loggedAt }) => swappedAt === null || Date.parse(loggedAt) >= Date.parse(swappedAt));

const hasWorking = (sets: readonly WorkoutSet[]) => sets.some(({ setKind }) => setKind === 'working');

/**
 * The slots of a workout by what was lifted: one whose exercise was swapped after some sets stands there for each of the
 * two. A slot knows only the planned exercise and the present one, so what lies between two swaps counts for the planned.
 */
export const slotsByExercise = (slots: readonly WorkoutSessionExercise[]): WorkoutSessionExercise[] =>
  slots.flatMap((slot) => {
    const { plannedExerciseId, plannedName, performedExerciseId, performedName, swappedAt } = slot;
    const now = setsSince(slot.sets, swappedAt);
    const before = slot.sets.filter((set) => !now.includes(set));
    const isBack = plannedExerciseId === performedExerciseId && plannedName === performedName;
    if (isBack || !hasWorking(before)) return slot;
    const planned = {
      ...slot,
      performedExerciseId: plannedExerciseId,
      performedName: plannedName,
      metadata: null,
      sets: before,
    };
    return hasWorking(now) ? [planned, { ...slot, sets: now }] : planned;
  });
