import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { withDraft, withOpenDraftsMoved } from '../kept/localRows';
import type { SessionLocalState } from '../sets/localState';
import { openRowKey, setRowKey } from '../sets/rowKeys';
import { type BringingWrite, findSet, type SetWrite, settles, type WorkoutWrite } from './workoutWrites';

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
}

/** What sends them again, each exercise once and before its sets. */
export const writesOf = (held: readonly HeldFailure[]): WorkoutWrite[] => [
  ...new Set(held.flatMap(({ bringing, write }) => (bringing ? [bringing, write] : [write]))),
];

/** An exercise that was swapped again since isn't brought back by the sets of the one before it. */
export const broughtBy = (swap: BringingWrite, held: HeldFailure): HeldFailure =>
  held.bringing && settles(swap, held.bringing) ? { ...held, bringing: swap } : held;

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
