import type { WorkoutSessionExercise, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { withDraft, withOpenDraftsMoved } from '../kept/localRows';
import type { SessionLocalState } from '../sets/localState';
import { openRowKey, setRowKey } from '../sets/rowKeys';
import { findSet, settles } from './workoutWrites';
import type { BringingWrite, SetWrite, WorkoutWrite } from './writeRecords';

/** A set that the service wouldn't take, and that can be sent again. Its values are back on its row, if it has one. */
export interface HeldFailure {
  /** Of the row. */
  key: string;
  operation: 'log' | 'edit' | 'delete';
  write: SetWrite;
  /** Nobody has refused it: the service may well take the set another time. */
  isLost: boolean;
  /** Goes before it: without that, the set would count for another exercise, or for none. */
  bringing?: BringingWrite;
  /** What has taken the place of its exercise since, and takes it again after the set. */
  since?: BringingWrite;
}

/** What sends them again, each exercise once and before its sets. */
export function writesOf(held: readonly HeldFailure[]): WorkoutWrite[] {
  const inPlace = held.filter(({ since }) => !since);
  const swapped = held.filter(({ since }) => since);
  return [
    ...new Set([
      ...[...inPlace, ...swapped].flatMap(({ bringing, write }) => (bringing ? [bringing, write] : [write])),
      ...swapped.flatMap(({ since }) => since ?? []),
    ]),
  ];
}

/** Another exercise takes the place of the one that a set was done as, which is `slot` before that. */
export function heldThrough(
  swap: Extract<BringingWrite, { kind: 'swap' }>,
  held: HeldFailure,
  slot: WorkoutSessionExercise | undefined,
): HeldFailure {
  // One that was refused isn't brought back by its sets: they count for what was chosen after it.
  if (held.bringing && !held.since) {
    return settles(swap, held.bringing) ? { ...held, bringing: swap } : held;
  }
  if (held.operation !== 'log' || held.write.slotId !== slot?.id) return held;
  const { performedExerciseId: exerciseId, performedName: name } = slot;
  const target = exerciseId
    ? { kind: 'catalogue' as const, exerciseId, name }
    : { kind: 'free_text' as const, name };
  const back: BringingWrite = { ...swap, input: { ...swap.input, target } };
  return { ...held, key: setRowKey(held.write.setId), bringing: held.bringing ?? back, since: swap };
}

export function heldFailure(
  session: WorkoutSessionView | null,
  write: SetWrite,
  error: unknown,
  bringing?: BringingWrite,
): HeldFailure {
  const { slotId, setKind, setId, filed } = write;
  const held = { write, isLost: mayStillGoThrough(error), bringing };
  // No row is there for it.
  if (bringing) return { ...held, key: setRowKey(setId), operation: 'log' };
  const known = findSet(session, write);
  if (known || !write.isNew) return { ...held, key: setRowKey(setId), operation: filed ? 'edit' : 'delete' };
  const sets = session?.exercises.find(({ id }) => id === slotId)?.sets ?? [];
  const logged = sets.filter((set) => set.setKind === setKind).length;
  return { ...held, key: openRowKey(slotId, setKind, logged + 1), operation: 'log' };
}

export function withValuesBack(
  local: SessionLocalState,
  { key, operation, write, bringing }: HeldFailure,
): SessionLocalState {
  if (bringing) return local;
  return operation === 'delete'
    ? // The set is there again, before the open rows.
      withOpenDraftsMoved(local, write.slotId, write.setKind, (ordinal) => ordinal + 1)
    : withDraft(local, key, { reps: write.count, loadKg: write.loadKg || null, sentAs: write.setId });
}
