import type { SessionLogging } from '@/domain/workout/flow/useSessionLogging';
import { isBanked } from '@/domain/workout/focus/station';
import type { RowValues } from '@/domain/workout/sets/localState';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import {
  focusFigureValue,
  focusShownSpec,
  focusValueSpec,
  fromShownCount,
  toShownCount,
  type ValueField,
} from '@/domain/workout/sets/setValues';

interface ValueChange {
  /** Those of one exercise and lane. */
  rows: readonly SessionRow[];
  at: number;
  /** Whether only this row is meant: a logged set is corrected, or a preparing one has a load of its own. */
  alone: boolean;
}

/** The rows that a change reaches. Who takes another weight for a set takes it for those that follow, too. */
export function rowsToChange({ rows, at, alone }: ValueChange): SessionRow[] {
  const row = rows[at];
  if (!row) return [];
  return alone ? [row] : rows.slice(at).filter((one) => !isBanked(one));
}

/** A value as it is shown, in the words of a row. */
export const patchOf = (field: ValueField, shown: number, row: SessionRow): Partial<RowValues> =>
  field === 'load' ? { loadKg: shown } : { reps: fromShownCount(shown, focusValueSpec(field, row)) };

/** What the row aims at; null for nothing. */
export function shownTarget(field: ValueField, row: SessionRow): number | null {
  const target = field === 'load' ? row.targetLoadKg : row.targetRepsCount;
  if (!target) return null;
  return field === 'load' ? target : toShownCount(target, focusValueSpec(field, row));
}

/** Where choosing a value begins. */
export const firstValue = (field: ValueField, row: SessionRow): number =>
  focusFigureValue(field, row) ?? shownTarget(field, row) ?? focusShownSpec(focusValueSpec(field, row)).min;

/** Puts the rows back to the values that they had, drafts included. */
export function restoreRows(
  rows: readonly SessionRow[],
  { setDraft, discardDraft }: Pick<SessionLogging, 'setDraft' | 'discardDraft'>,
): void {
  for (const row of rows) {
    if (row.state === 'draft') setDraft(row, { reps: row.reps, loadKg: row.loadKg });
    else discardDraft(row);
  }
}
