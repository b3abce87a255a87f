/*
 * Copies a workout with one change to its sets and leaves the session it was given as it was.
 * Adding, removing and altering share one walk over the slots, in which a slot that the change
 * doesn't concern stays the same object. None of these three counts the totals anew, so withTotals
 * has to run on their result where totals matter.
 */
import type { WorkoutSessionView, WorkoutSet } from '@/contracts/workoutSession/records';

type Session = WorkoutSessionView;

function withSets(session: Session, change: (sets: WorkoutSet[], slotId: string) => WorkoutSet[]): Session {
  const exercises = session.exercises.map((slot) => {
    const sets = change(slot.sets, slot.id);
    // The same array coming back is the sign that nothing changed here, so a change must not copy
    // the sets of a slot that isn't its own.
    return sets === slot.sets ? slot : { ...slot, sets };
  });
  return { ...session, exercises };
}

/**
 * One above the highest index, not the number of sets: after 1 and 3 comes 4, where a count would
 * give 3 again. A slot that is empty or not found gives 1.
 */
export const nextSetIndex = ({ exercises }: Session, slotId: string): number =>
  1 + Math.max(0, ...(exercises.find(({ id }) => id === slotId)?.sets ?? []).map((set) => set.setIndex));

export const withSet = (session: Session, set: WorkoutSet): Session =>
  withSets(session, (sets, slotId) =>
    slotId === set.sessionExerciseId
      ? [...sets, set].sort((one, other) => one.setIndex - other.setIndex)
      : sets,
  );

export const withoutSet = (session: Session, setId: string): Session =>
  withSets(session, (sets) =>
    sets.some(({ id }) => id === setId) ? sets.filter(({ id }) => id !== setId) : sets,
  );

export const withSetValues = (session: Session, setId: string, values: Partial<WorkoutSet>): Session =>
  withSets(session, (sets) =>
    sets.some(({ id }) => id === setId)
      ? sets.map((set) => (set.id === setId ? { ...set, ...values } : set))
      : sets,
  );

/** The workout with its totals counted anew from its sets. */
export function withTotals(session: Session): Session {
  const working = session.exercises.map(({ sets }) => sets.filter(({ setKind }) => setKind === 'working'));
  // Timed sets count as sets but add no volume, since their reps is just 1: 8 × 20 kg and a hold
  // of 60 s make two sets and 160 kg.
  const counted = working.flat().filter(({ durationSeconds }) => durationSeconds === null);
  return {
    ...session,
    completedExercises: working.filter((sets) => sets.length > 0).length,
    workingSetCount: working.flat().length,
    workingVolumeKg: counted.reduce((sum, { reps, loadKg }) => sum + reps * (loadKg ?? 0), 0),
  };
}
