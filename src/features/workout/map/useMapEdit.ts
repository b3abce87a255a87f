/*
 * Keeps the map's editing state and turns moves and removals of stations into writes of slots on
 * the live workout. The session is read when an action runs, not when the hook renders. Writes
 * aren't awaited: a failed one ends in `refusal`, which the next action clears.
 */
import { FOCUS_MAP_COPY } from '@/domain/words/focusCopy';
import { useLiveWorkout } from '@/domain/workout/cache/liveWorkout';
import type { SessionLogging } from '@/domain/workout/flow/useSessionLogging';
import { type FocusStation, type FocusTrack, stationName } from '@/domain/workout/focus/station';
import { isolateName } from '@/session/format';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { useFreshOnOpen } from '@/ui/kit/sheets/useFreshOnOpen';
import { useRefusal } from '../edit/useRefusal';
import { movedOrder } from './movedOrder';

interface MapEditInput {
  open: boolean;
  track: FocusTrack;
  logging: Pick<SessionLogging, 'skipRow'>;
}

/** Changes the order of the running workout and what belongs to it. */
export function useMapEdit({ open, track, logging }: MapEditInput) {
  const workout = useLiveWorkout();
  const [editing, setEditing] = useFreshOnOpen(open, () => false);
  const { refusal, clear, tell } = useRefusal(open);
  const sessionId = () => workout.shown.get()?.session?.id;

  return {
    /** The rows can be moved and removed. */
    editing,
    setEditing(next: boolean) {
      clear();
      setEditing(next);
    },
    refusal,

    // `to` counts without the moved station: from 0 to 2 turns A, B, C, D into B, C, A, D.
    move(from: number, to: number) {
      const id = sessionId();
      if (id === undefined) return;
      clear();
      workout.writes
        .reorderExercises({ sessionId: id, order: movedOrder(track, from, to) })
        .catch(tell('reorderExercises', FOCUS_MAP_COPY.orderFailed));
    },

    async remove(index: number) {
      const station = track[index];
      if (!station || !(await mayGo(station))) return;
      // Read after the answer, since the workout may have changed while the dialog was open.
      const session = workout.shown.get()?.session;
      const slots = slotsOf(station);
      // The first exercise outside the station; it takes over the warm-up.
      const heir = session?.exercises.find(({ id }) => !slots.includes(id));
      // A workout without exercises has no way on.
      if (!session || !heir) return;
      clear();
      // Whoever is warm stays so, although what they warmed up with goes, too.
      const warmedUp = station.members.reduce((sum, member) => sum + member.warmedUp, 0);
      // One call for each warm-up set counted: members with 2 and 1 give three skips on the heir.
      for (let left = warmedUp; left > 0; left--) logging.skipRow(heir.id, 'warmup');
      // The second argument names the slot removed just before: for a, b the calls are a with
      // undefined, then b with a.
      slots.forEach((sessionExerciseId, place) => {
        workout.writes
          .removeExercise({ sessionId: session.id, sessionExerciseId }, slots[place - 1])
          .catch(tell('removeExercise', FOCUS_MAP_COPY.removeFailed));
      });
    },
  };
}

const slotsOf = ({ members }: FocusStation): string[] => members.map(({ exerciseId }) => exerciseId);

/** What was logged goes with the exercise, and can't be brought back. */
async function mayGo(station: FocusStation): Promise<boolean> {
  // Warm-up sets count as logged, too, so they are enough to bring up the question.
  const hasSets = station.prepDoneCount > 0 || station.members.some(({ doneCount }) => doneCount > 0);
  if (!hasSets) return true;
  return askToConfirm({
    title: FOCUS_MAP_COPY.removeAskTitle(isolateName(stationName(station, true))),
    body: FOCUS_MAP_COPY.removeAskBody,
    confirm: FOCUS_MAP_COPY.removeExercise,
  });
}
