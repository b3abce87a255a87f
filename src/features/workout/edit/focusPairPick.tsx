/*
 * Offers partners for one station from two sources: single exercises already in the track, listed
 * as a trail, and catalogue exercises that the workout lacks. Both end in `pair`, the first with
 * an existing slot, the second with the slot that addExercises answers at once, and the drawer is
 * then closed.
 */
import { useExercisePickCandidates } from '@/domain/exercises/exercisePalette';
import { isMuscleGroup } from '@/domain/exercises/muscles';
import { FOCUS_EDIT_COPY } from '@/domain/words/focusCopy';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import type { FocusTrack } from '@/domain/workout/focus/station';
import { ExercisePickDrawer } from '@/features/exercises/pick/exercisePickDrawer';
import type { PickTrail } from '@/features/exercises/pick/exercisePickTrail';
import { musclesOf, useAddExercises } from './useAddExercises';

interface FocusPairPickProps {
  onClose: () => void;
  track: FocusTrack;
  /** The exercise that gets a partner. */
  station: number;
  /** Hears the partner's slot, be it one that was added just now. */
  onPaired: (slotId: string) => void;
}

/** Picks the other half of a superset: an exercise of this workout, or another one of the catalogue. */
export function FocusPairPick({ onClose, track, station, onPaired }: FocusPairPickProps) {
  const session = useActiveWorkoutSession().data?.session;
  const palette = useExercisePickCandidates(true);
  const present = new Set(session?.exercises.map(({ performedExerciseId }) => performedExerciseId));
  const candidates = palette.candidates.filter(({ exerciseId }) => !present.has(exerciseId));
  const addExercises = useAddExercises();
  // addExercises answers an empty list when no session is running, so its first item may be
  // undefined; then nothing is paired and the drawer just closes.
  const pair = (slotId: string | undefined) => {
    if (slotId !== undefined) onPaired(slotId);
    onClose();
  };

  const muscleOf = (slotId: string) => {
    const muscle = session?.exercises.find(({ id }) => id === slotId)?.muscleGroup ?? '';
    return isMuscleGroup(muscle) ? muscle : null;
  };
  const today = (query: string): PickTrail | null => {
    const rows = track.flatMap(({ kind, members: [member] }, index) => {
      // The station itself and supersets are left out, and an empty query matches every name.
      const isFree = index !== station && kind === 'single' && member?.name.includes(query.trim());
      if (!member || !isFree) return [];
      // A member's exerciseId is its slot in the session, not a catalogue id: muscleOf looks it up
      // among the ids of the session's exercises, and `pair` expects a slot.
      const { exerciseId: id, name, guide } = member;
      // Stations count from 0, so the first one is shown as ordinal 1.
      const sub = FOCUS_EDIT_COPY.ordinal(index + 1);
      return { id, name, sub, media: guide.media, muscle: muscleOf(id), label: `${name}. ${sub}` };
    });
    return rows.length > 0 ? { title: FOCUS_EDIT_COPY.today, rows, onPick: pair } : null;
  };
  return (
    <ExercisePickDrawer
      open
      onClose={onClose}
      title={FOCUS_EDIT_COPY.pickTitle}
      subtitle={FOCUS_EDIT_COPY.pickNote}
      candidates={candidates}
      loading={palette.status === 'fetching'}
      groups={musclesOf(session)}
      trail={today}
      pickVerb={FOCUS_EDIT_COPY.pair}
      onPick={(picked) => pair(addExercises(candidates.filter(({ index }) => index === picked))[0])}
    />
  );
}
