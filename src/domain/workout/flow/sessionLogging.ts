import type { WorkoutSetKind } from '@/contracts/exercises/prescription';
import { hapticImpact } from '@/platform/haptics';
import { createSessionCommandKey } from '../cache/commandKey';
import type { LiveWorkout } from '../cache/liveWorkout';
import { endRestOf, startRest } from '../cache/restBinding';
import { findSet } from '../cache/workoutWrites';
import type { NextSet } from '../focus/progress';
import {
  withAddedRow,
  withDraft,
  withOpenDraftsMoved,
  withOpenRowRemoved,
  withoutAddedRow,
  withoutDraft,
  withSkippedRow,
} from '../kept/localRows';
import { readSessionDrafts, writeSessionDrafts } from '../kept/sessionDrafts';
import { changedRow } from '../kept/typedValues';
import type { RowValues, SessionLocalState } from '../sets/localState';
import { areMixed, repsBySetOf, repsEditName, repsShape, withoutRepsAt } from '../sets/repsLists';
import { isPrepKind } from '../sets/rowFields';
import { isProvisionalSetId, lastingIdOf, setRowKey } from '../sets/rowKeys';
import { isLoggable, type SessionRow } from '../sets/sessionRow';

/** What a touch on a row of a running workout does. All of it shows at once, and none of it waits. */
export function createSessionLogging(workout: LiveWorkout, sessionId: string, startedAt: string | null) {
  const { writes } = workout;
  const startTime = Date.parse(startedAt ?? '');
  const sessionStartedAt = Number.isNaN(startTime) ? null : startTime;
  /** Partners of a round are logged in one press, and know each other by their open rows. */
  const loggedAs = new Map<string, string>();

  const update = (change: (local: SessionLocalState) => SessionLocalState) =>
    writeSessionDrafts(sessionId, change);

  const shownSet = (slotId: string, setId: string) =>
    findSet(workout.shown.get()?.session ?? null, { slotId, setId });

  function putSet(row: SessionRow, slotId: string, setId: string, filed: boolean) {
    hapticImpact('light');
    const known = shownSet(slotId, setId);
    workout.putSet({
      kind: 'set',
      sessionId,
      slotId,
      setId,
      isNew: row.setId === null || (known !== undefined && isProvisionalSetId(known.id)),
      filed,
      setKind: row.kind,
      count: row.reps ?? 0,
      hold: row.hold,
      loadKg: row.cardio ? 0 : (row.loadKg ?? 0),
      loggedAt: new Date().toISOString(),
    });
  }

  /** The set that an open row has become before the screen could follow, as for the second of two quick taps. */
  function loggedSince({ kind, ordinal }: SessionRow, slotId: string): string | undefined {
    const slot = workout.shown.get()?.session?.exercises.find(({ id }) => id === slotId);
    const set = slot?.sets.filter(({ setKind }) => setKind === kind)[ordinal - 1];
    return set && lastingIdOf(set);
  }

  function skip(slotId: string, kind: WorkoutSetKind) {
    if (writes.changeRows(sessionId, slotId, kind, 'skip')) return;
    update((local) => withSkippedRow(local, slotId, kind));
    if (isPrepKind(kind)) return;
    const skipped = readSessionDrafts(sessionId).skippedRows[slotId] ?? [];
    const skippedSets = skipped.filter((one) => !isPrepKind(one)).length;
    writes.editExercises({ sessionId, slots: [{ sessionExerciseId: slotId, skippedSets }] });
  }

  return {
    /** Logs a row, or corrects a logged one. Answers false when it has no count yet. */
    confirm(
      row: SessionRow,
      slotId: string,
      restSeconds: number | null,
      context: NextSet,
      /** The keys of the other rows of its round, which the same rest follows. */
      partnerRows: readonly string[] = [],
      commandKey?: string,
    ): boolean {
      if (!isLoggable(row)) return false;
      if (row.setId !== null) {
        update((local) => withoutDraft(local, row.key));
        putSet(row, slotId, row.setId, true);
        return true;
      }
      const earlier = commandKey ? undefined : loggedSince(row, slotId);
      const { sentAs } = readSessionDrafts(sessionId).drafts[row.key] ?? {};
      const setId = commandKey ?? earlier ?? sentAs ?? createSessionCommandKey('set');
      putSet(row, slotId, setId, true);
      if (earlier) return true;

      loggedAs.set(row.key, setRowKey(setId));
      if (!isPrepKind(row.kind) && restSeconds !== null && restSeconds > 0) {
        const rows = [row.key, ...partnerRows].map((key) => loggedAs.get(key) ?? key);
        startRest(rows, restSeconds, { ...context, sessionStartedAt });
      }
      update((local) =>
        // The logged row takes its place before the open ones.
        withOpenDraftsMoved(withoutDraft(local, row.key), slotId, row.kind, (ordinal) =>
          ordinal < row.ordinal ? ordinal + 1 : ordinal,
        ),
      );
      return true;
    },

    /** Takes a logged set back, or an added row. */
    removeRow(row: SessionRow, slotId: string): void {
      if (row.setId !== null) {
        // The second of two quick taps.
        if (!shownSet(slotId, row.setId)) return;
        endRestOf(row.key);
        putSet(row, slotId, row.setId, false);
      } else if (!writes.changeRows(sessionId, slotId, row.kind, 'unadd')) {
        update((local) => withoutAddedRow(local, slotId, row.kind));
      }
      const after = row.setId === null ? row.ordinal : 0;
      update((local) =>
        withOpenDraftsMoved(withoutDraft(local, row.key), slotId, row.kind, (ordinal) =>
          ordinal > after ? ordinal - 1 : ordinal,
        ),
      );
    },

    /** Leaves out one of the planned rows that are still to be done. */
    removeOpenRow(rows: readonly SessionRow[], index: number, slotId: string): void {
      const row = rows[index];
      if (!row || row.setId !== null) return;
      const reps = repsBySetOf(rows);
      update((local) => withOpenRowRemoved(local, rows, index));
      hapticImpact('light');
      skip(slotId, row.kind);
      if (areMixed(reps)) {
        const slots = [repsShape(slotId, withoutRepsAt(reps, row.ordinal))];
        writes.editExercises({ sessionId, slots }, repsEditName(slotId));
      }
    },

    addRow(slotId: string, kind: WorkoutSetKind, seed: RowValues | null = null): void {
      hapticImpact('light');
      if (writes.changeRows(sessionId, slotId, kind, 'add')) return;
      update((local) => withAddedRow(local, slotId, kind, seed));
    },

    unaddRow(slotId: string, kind: WorkoutSetKind): void {
      if (writes.changeRows(sessionId, slotId, kind, 'unadd')) return;
      update((local) => withoutAddedRow(local, slotId, kind));
    },

    skipRow(slotId: string, kind: WorkoutSetKind): void {
      hapticImpact('light');
      skip(slotId, kind);
    },

    /** Keeps values that aren't logged yet. */
    setDraft(row: SessionRow, patch: Partial<RowValues>): void {
      update((local) => {
        const { reps, loadKg } = local.drafts[row.key] ?? row;
        return withDraft(local, row.key, { reps, loadKg, ...patch });
      });
      changedRow.set({ row, values: readSessionDrafts(sessionId).drafts[row.key] ?? row });
    },

    discardDraft(row: SessionRow): void {
      update((local) => withoutDraft(local, row.key));
      changedRow.set({ row, values: row.committed ?? row });
    },

    flush: workout.flush,
    retryFailures: workout.retryFailures,
    dismissFailure: workout.dismissFailures,
  };
}
