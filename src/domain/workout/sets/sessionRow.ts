import type { WorkoutSetKind } from '@/contracts/exercises/prescription';
import type { WorkoutSet } from '@/contracts/workoutSession/records';
import type { RowValues } from './localState';
import { isPrepKind } from './rowFields';
import { openRowKey } from './rowKeys';

/** One line of an exercise: a set that was logged, or one that is still to be done. */
export interface SessionRow {
  /** Names the row for drafts, rests and failures. A logged row keeps its key when the service answers. */
  key: string;
  /** What its set is known by for good; null while the row is open. */
  setId: string | null;
  /** From 1, among the slot's rows of this kind. */
  ordinal: number;
  kind: WorkoutSetKind;
  state: 'committed' | 'draft' | 'planned';
  /** Seconds for a timed row. */
  reps: number | null;
  hold: boolean;
  cardio?: true;
  loadKg: number | null;
  targetReps: string | null;
  targetRepsCount: number | null;
  targetLoadKg: number | null;
  /** Null while the exercise's equipment isn't known. */
  takesLoad: boolean | null;
  source: 'saved' | 'lastTime' | 'previousSet' | 'plan' | 'none';
  /** When the values were done, for those of an earlier workout. */
  sourceDay: string | null;
  /** The logged values under a draft. */
  committed: RowValues | null;
}

export const isLoggable = ({ reps }: Pick<SessionRow, 'reps'>): boolean => reps !== null && reps > 0;

/** The count to log. Preparing rows may be ticked off without one. */
export function repsForLog(row: Pick<SessionRow, 'reps' | 'kind' | 'targetRepsCount'>): number | null {
  if (isLoggable(row)) return row.reps;
  return isPrepKind(row.kind) ? (row.targetRepsCount ?? 1) : null;
}

/** The key of the first open row once this row's set is taken back. */
export const reopenedRowKey = (rows: readonly SessionRow[], { kind }: SessionRow, slotId: string): string =>
  openRowKey(slotId, kind, rows.filter((row) => row.kind === kind && row.setId !== null).length);

/** A count as the service keeps it: a timed set is one repetition of so many seconds. */
export const wireCount = (count: number, hold: boolean): Pick<WorkoutSet, 'reps' | 'durationSeconds'> =>
  hold ? { reps: 1, durationSeconds: count } : { reps: count, durationSeconds: null };

export const rowCountOf = (set: Pick<WorkoutSet, 'reps' | 'durationSeconds'>): number =>
  set.durationSeconds ?? set.reps;
