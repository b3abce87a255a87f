import type { WorkoutSetKind } from '@/contracts/exercises/prescription';
import type { RowDraft, RowValues, SessionLocalState } from '../sets/localState';
import { isOpenRowOf, openRowKey } from '../sets/rowKeys';
import type { SessionRow } from '../sets/sessionRow';

// Changes of what the phone holds of a workout; what they don't touch stays the same object.

type Local = SessionLocalState;

const without = <Value>(record: Readonly<Record<string, Value>>, key: string): Record<string, Value> => {
  const { [key]: _, ...others } = record;
  return others;
};

/** Other values for a set that was sent and refused are still those of that set. */
export const withDraft = (local: Local, key: string, values: RowDraft): Local => ({
  ...local,
  drafts: { ...local.drafts, [key]: { ...local.drafts[key], ...values } },
});

export const withoutDraft = (local: Local, key: string): Local =>
  key in local.drafts ? { ...local, drafts: without(local.drafts, key) } : local;

/** For values that are sent once more, wherever their row is by now. */
export function withoutSentDraft(local: Local, setId: string): Local {
  const key = Object.keys(local.drafts).find((one) => local.drafts[one]?.sentAs === setId);
  return key === undefined ? local : withoutDraft(local, key);
}

/** For an exercise that another one has replaced: its weights and counts say nothing of that. */
export const withoutOpenDrafts = (local: Local, slotId: string): Local => ({
  ...local,
  drafts: Object.fromEntries(Object.entries(local.drafts).filter(([key]) => !isOpenRowOf(slotId, key))),
});

/**
 * Open rows are known by their number. When one is logged, removed or comes back, the others' drafts move along:
 * `move` answers the row's new number.
 */
export function withOpenDraftsMoved(
  local: Local,
  slotId: string,
  kind: WorkoutSetKind,
  move: (ordinal: number) => number,
): Local {
  const prefix = openRowKey(slotId, kind, 0).slice(0, -1);
  const keys = Object.keys(local.drafts);
  const moved = keys.map((key) => {
    const ordinal = key.startsWith(prefix) ? Number(key.slice(prefix.length)) : 0;
    return ordinal ? openRowKey(slotId, kind, move(ordinal)) : key;
  });
  if (moved.every((key, at) => key === keys[at])) return local;
  return {
    ...local,
    drafts: Object.fromEntries(Object.values(local.drafts).map((values, at) => [moved[at], values])),
  };
}

/** Takes an open row out: each later one hands its values up, those that it only proposes too. */
export function withOpenRowRemoved(local: Local, rows: readonly SessionRow[], index: number): Local {
  const drafts = { ...local.drafts };
  const last = rows.length - 1;
  for (let at = index; at < last; at++) {
    const [row, next] = [rows[at], rows[at + 1]] as [SessionRow, SessionRow];
    const [own, its] = [local.drafts[row.key], local.drafts[next.key]];
    const { reps, loadKg } = its ?? next;
    const isSame = !own && !its && row.reps === reps && row.loadKg === loadKg;
    if (isSame) delete drafts[row.key];
    else drafts[row.key] = its ?? { reps, loadKg };
  }
  const lastRow = rows[last];
  if (lastRow) delete drafts[lastRow.key];
  return { ...local, drafts };
}

/** For a slot that got its own id. */
export function withSlotRenamed(local: Local, from: string, to: string): Local {
  const renamed = <Value>(record: Readonly<Record<string, Value>>) =>
    Object.fromEntries(Object.entries(record).map(([key, value]) => [key.replace(from, to), value]));
  return {
    ...local,
    drafts: renamed(local.drafts),
    extraRows: renamed(local.extraRows),
    skippedRows: renamed(local.skippedRows),
  };
}

// For a service that keeps no counts of the rows that were added and left out.

export const withAddedRow = (
  local: Local,
  slotId: string,
  kind: WorkoutSetKind,
  seed: RowValues | null,
): Local => ({
  ...local,
  extraRows: { ...local.extraRows, [slotId]: [...(local.extraRows[slotId] ?? []), { kind, seed }] },
});

export function withoutAddedRow(local: Local, slotId: string, kind: WorkoutSetKind): Local {
  const rows = local.extraRows[slotId] ?? [];
  const newest = rows.findLastIndex((row) => row.kind === kind);
  if (newest < 0) return local;
  return {
    ...local,
    extraRows: { ...local.extraRows, [slotId]: rows.filter((_, at) => at !== newest) },
  };
}

export const withSkippedRow = (local: Local, slotId: string, kind: WorkoutSetKind): Local => ({
  ...local,
  skippedRows: { ...local.skippedRows, [slotId]: [...(local.skippedRows[slotId] ?? []), kind] },
});
