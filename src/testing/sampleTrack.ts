import type { FocusStation } from '@/domain/workout/focus/station';
import { buildFocusTrack } from '@/domain/workout/focus/track';
import { buildSessionScreenView } from '@/domain/workout/view/screenView';
import { sampleSet, sampleSlot, sampleWorkout } from '@/testing/sampleWorkout';

interface SampleExercise {
  sets?: number;
  done?: number;
  /** Added ramp-up sets, and how many of them are done. */
  prep?: [sets: number, done: number];
  paired?: boolean;
  skipped?: boolean;
  userAdded?: boolean;
}

/** A workout for tests, of exercises called "a", "b" and so on. */
export const sampleSession = (exercises: readonly SampleExercise[]) =>
  sampleWorkout({
    exercises: exercises.map(({ sets = 3, done = 0, prep = [0, 0], ...exercise }, at) => {
      const id = String.fromCharCode(97 + at);
      const made = (count: number, setKind: 'working' | 'ramp_up') =>
        Array.from({ length: count }, (_, place) =>
          sampleSet({ id: `${id}-${setKind}-${place}`, sessionExerciseId: id, setIndex: place + 1, setKind }),
        );
      return sampleSlot({
        id,
        slotIndex: at + 1,
        plannedName: id,
        performedName: id,
        targetSets: sets,
        addedRampUpSets: prep[0],
        supersetWithNext: exercise.paired ?? null,
        skippedAt: exercise.skipped ? '2026-03-01T16:20:00.000Z' : null,
        userAdded: exercise.userAdded ?? false,
        sets: [...made(prep[1], 'ramp_up'), ...made(done, 'working')],
      });
    }),
  });

export const sampleTrack = (...exercises: SampleExercise[]): FocusStation[] =>
  buildFocusTrack(buildSessionScreenView(sampleSession(exercises), null));
