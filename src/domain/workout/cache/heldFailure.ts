import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { wasLost } from '@/session/sending/wasLost';
import { withDraft, withOpenDraftsMoved } from '../kept/localRows';
import type { SessionLocalState } from '../sets/localState';
import { openRowKey, setRowKey } from '../sets/rowKeys';
import { findSet, type SetWrite } from './workoutWrites';

/** A set that the service wouldn't take; its values are back on a row, and it can be sent again. */
export interface HeldFailure {
  /** Of the row. */
  key: string;
  operation: 'log' | 'edit' | 'delete';
  write: SetWrite;
  /** The service never answered: it may well take the set another time. */
  isLost: boolean;
}

export function heldFailure(
  session: WorkoutSessionView | null,
  write: SetWrite,
  error: unknown,
): HeldFailure {
  const { slotId, setKind, setId, filed } = write;
  const held = { write, isLost: wasLost(error) };
  const known = findSet(session, write);
  if (known || !write.isNew) return { ...held, key: setRowKey(setId), operation: filed ? 'edit' : 'delete' };
  const sets = session?.exercises.find(({ id }) => id === slotId)?.sets ?? [];
  const logged = sets.filter((set) => set.setKind === setKind).length;
  return { ...held, key: openRowKey(slotId, setKind, logged + 1), operation: 'log' };
}

export const withValuesBack = (
  local: SessionLocalState,
  { key, operation, write }: HeldFailure,
): SessionLocalState =>
  operation === 'delete'
    ? // The set is there again, before the open rows.
      withOpenDraftsMoved(local, write.slotId, write.setKind, (ordinal) => ordinal + 1)
    : withDraft(local, key, { reps: write.count, loadKg: write.loadKg || null });
