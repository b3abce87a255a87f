import { FOCUS_EDIT_COPY } from '@/domain/words/focusCopy';
import { useLiveWorkout } from '@/domain/workout/cache/liveWorkout';
import type { SessionLogging } from '@/domain/workout/flow/useSessionLogging';
import { stationOf } from '@/domain/workout/focus/cursorMark';
import {
  type EditShape,
  pairShape,
  slotOrder,
  splitShape,
  swappedPairShape,
} from '@/domain/workout/focus/editShapes';
import { canRemoveRound } from '@/domain/workout/focus/progress';
import { type FocusTrack, isBanked } from '@/domain/workout/focus/station';
import { areMixed, repsBySetOf, repsEditName, repsShape } from '@/domain/workout/sets/repsLists';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import { USER_ADDED_WORKING_SETS } from '@/domain/workout/view/slotTarget';
import { useFreshOnOpen } from '@/ui/kit/sheets/useFreshOnOpen';
import { useRefusal } from './useRefusal';

export interface ExerciseEditInput {
  track: FocusTrack;
  /** Whether the trainee looks at the exercise: while not, a refusal is told in passing. */
  open: boolean;
  /** The exercise to change, by its slot; it is found again wherever it goes. */
  slotId: string | null;
  logging: Pick<SessionLogging, 'addRow' | 'unaddRow' | 'removeOpenRow' | 'setDraft'>;
}

/** Changes an exercise of the running workout, or the superset that it belongs to. All of it shows at once. */
export function useExerciseEdit({ open, slotId, track, logging }: ExerciseEditInput) {
  const workout = useLiveWorkout();
  const [half, setHalf] = useFreshOnOpen(open, () => 0);
  const { refusal, clear, tell } = useRefusal(open);

  const index = slotId === null ? -1 : stationOf(track, slotId);
  const station = track[index];
  const members = station?.members ?? [];
  const selected = Math.min(half, Math.max(0, members.length - 1));
  const member = members[selected];

  /** Edits under one name take each other's place while they wait. */
  function send(shape: EditShape, { name, undo }: { name?: string; undo?: () => void } = {}) {
    const session = workout.shown.get()?.session;
    if (!session || shape.slots.length === 0) return;
    clear();
    workout.writes
      .editExercises({ sessionId: session.id, ...shape }, name)
      .catch(tell('editExercises', FOCUS_EDIT_COPY.failed, undo));
  }

  /** What was just chosen for a set is what it proposes, whatever was done last time. */
  function propose(countOf: (row: SessionRow) => number | undefined) {
    for (const row of member?.rows ?? []) {
      const reps = countOf(row);
      if (reps && !isBanked(row) && reps !== row.targetRepsCount) logging.setDraft(row, { reps });
    }
  }

  const sendReps = (exerciseId: string, reps: readonly number[]) =>
    send({ slots: [repsShape(exerciseId, reps)] }, { name: repsEditName(exerciseId) });

  return {
    station,
    /** −1 when the exercise is gone. */
    index,
    /** The half of a superset that is being changed. */
    selected,
    member,
    selectHalf: setHalf,
    refusal,
    clearRefusal: clear,

    setReps(reps: readonly number[]) {
      if (!member) return;
      propose(({ ordinal }) => reps[ordinal - 1]);
      sendReps(member.exerciseId, reps);
    },
    setHold(seconds: number) {
      if (!member) return;
      propose(() => seconds);
      const { exerciseId: sessionExerciseId } = member;
      send(
        { slots: [{ sessionExerciseId, targetHoldSeconds: seconds }] },
        { name: `hold ${sessionExerciseId}` },
      );
    },
    addSet() {
      for (const { exerciseId, rows } of members) {
        const reps = repsBySetOf(rows);
        logging.addRow(exerciseId, 'working');
        // A number that all sets share covers the new one, too.
        if (areMixed(reps)) sendReps(exerciseId, [...reps, ...reps.slice(-1)]);
      }
    },
    /** Rounds count from 0. */
    removeRound(round: number) {
      if (!station || !canRemoveRound(station, round)) return;
      for (const { exerciseId, rows } of members) logging.removeOpenRow(rows, round, exerciseId);
    },

    /** Lets the exercise alternate with another one, each with as many sets as the other. */
    pairWith(partner: string) {
      const session = workout.shown.get()?.session;
      const anchor = members[0]?.exerciseId;
      if (!session || !station || !anchor) return;
      const shape = pairShape(slotOrder(session), anchor, partner);
      if (shape.slots.length === 0) return;
      const partnerRounds = track[stationOf(track, partner)]?.rounds ?? USER_ADDED_WORKING_SETS;
      const rounds = Math.max(station.rounds, partnerRounds);
      const added = [
        ...Array.from({ length: rounds - station.rounds }, () => anchor),
        ...Array.from({ length: rounds - partnerRounds }, () => partner),
      ];
      for (const exerciseId of added) logging.addRow(exerciseId, 'working');
      send(shape, {
        undo() {
          for (const exerciseId of added) logging.unaddRow(exerciseId, 'working');
        },
      });
    },
    swapOrder() {
      const session = workout.shown.get()?.session;
      if (session && station) send(swappedPairShape(slotOrder(session), station));
    },
    split() {
      if (station) send(splitShape(station));
    },
  };
}

export type ExerciseEdit = ReturnType<typeof useExerciseEdit>;
