/*
 * Opens the exercise drawer on the catalogue and adds what is picked to the workout. The drawer
 * speaks in candidate indices, so exercises already present are turned into indices on the way in,
 * and picks are turned back into candidates on the way out, where an index with no candidate is
 * dropped.
 */
import { useExercisePickCandidates } from '@/domain/exercises/exercisePalette';
import { FOCUS_MAP_COPY } from '@/domain/words/focusCopy';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { ExercisePickDrawer } from '@/features/exercises/pick/exercisePickDrawer';
import { musclesOf, useAddExercises } from './useAddExercises';

/** Picks exercises of the catalogue for the running workout. */
export function FocusMapAdd({ onClose }: { onClose: () => void }) {
  const session = useActiveWorkoutSession().data?.session;
  const { status, candidates } = useExercisePickCandidates(true);
  // Until a session is loaded the set is empty, and nothing is marked as present.
  const inWorkout = new Set(session?.exercises.map(({ performedExerciseId }) => performedExerciseId));
  const addExercises = useAddExercises();
  return (
    <ExercisePickDrawer
      open
      onClose={onClose}
      title={FOCUS_MAP_COPY.addTitle}
      subtitle={FOCUS_MAP_COPY.addSubtitle}
      candidates={candidates}
      loading={status === 'fetching'}
      groups={musclesOf(session)}
      placed={[]}
      present={candidates.flatMap(({ exerciseId, index }) => (inWorkout.has(exerciseId) ? index : []))}
      onCommit={({ add }) =>
        addExercises(add.flatMap((picked) => candidates.find(({ index }) => index === picked) ?? []))
      }
    />
  );
}
