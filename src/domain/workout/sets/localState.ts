import type { WorkoutSetKind } from '@/contracts/exercises/prescription';

export interface RowValues {
  /** Seconds for a timed row. */
  reps: number | null;
  loadKg: number | null;
}

export interface RowDraft extends RowValues {
  /** The set as which they were sent, and refused: it may arrive all the same, and mustn't count twice then. */
  sentAs?: string;
}

export interface AddedRow {
  kind: WorkoutSetKind;
  /** What the row starts with. */
  seed: RowValues | null;
}

/** What the phone holds of a running workout beside its logged sets. */
export interface SessionLocalState {
  /** Values that were set on a row but not logged, by the row's key. */
  readonly drafts: Readonly<Record<string, RowDraft>>;
  /** Rows added to a slot and left out of it, by its id, for a service that keeps no counts of them; oldest first. */
  readonly extraRows: Readonly<Record<string, readonly AddedRow[]>>;
  readonly skippedRows: Readonly<Record<string, readonly WorkoutSetKind[]>>;
}

export const EMPTY_LOCAL_STATE: SessionLocalState = { drafts: {}, extraRows: {}, skippedRows: {} };
