import { useExercisePickCandidates } from '@/domain/exercises/exercisePalette';
import { FOCUS_MAP_COPY } from '@/domain/words/focusCopy';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { ExercisePickDrawer } from '@/features/exercises/pick/exercisePickDrawer';
import { musclesOf, useAddExercises } from './useAddExercises';

interface FocusMapAddProps {
  open: boolean;
  onClose: () => void;
}

/** Picks exercises of the catalogue for the running workout. */
export function FocusMapAdd({ open, onClose }: FocusMapAddProps) {
  const session = useActiveWorkoutSession().data?.session;
  const palette = useExercisePickCandidates(open);
  const candidates = palette.status === 'available' ? palette.candidates : [];
  const addExercises = useAddExercises();
  return (
    <ExercisePickDrawer
      open={open}
      onClose={onClose}
      title={FOCUS_MAP_COPY.addTitle}
      subtitle={FOCUS_MAP_COPY.addSubtitle}
      candidates={candidates}
      loading={palette.status === 'fetching'}
      groups={musclesOf(session)}
      placed={[]}
      onCommit={({ add }) =>
        addExercises(add.flatMap((picked) => candidates.find(({ index }) => index === picked) ?? []))
      }
    />
  );
}
