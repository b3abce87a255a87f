/*
 * Keeps the drafts, added rows and skipped rows of a single workout in stored state, tagged with
 * its session id. Reads, writes and the hook go through the same check of that id, so another
 * workout sees the empty state.
 */
import { useCallback } from 'react';
import { useFollowedState } from '@/platform/sharedState';
import { isRecord } from '@/session/isRecord';
import { keptState } from '@/session/keptState';
import { EMPTY_LOCAL_STATE, type SessionLocalState } from '../sets/localState';

/** One workout at a time: what is written for another takes its place. */
interface KeptRows extends SessionLocalState {
  sessionId: string;
}

/**
 * The empty id stands for no workout; reads and writes with it stop before they reach the store.
 */
const kept = keptState<KeptRows>('workoutRows', {
  initial: { sessionId: '', ...EMPTY_LOCAL_STATE },
  parse: parseRows,
});

const areLists = (value: unknown, isOne: (one: unknown) => boolean): boolean =>
  isRecord(value) && Object.values(value).every((list) => Array.isArray(list) && list.every(isOne));

function parseRows(stored: unknown): KeptRows | null {
  if (!isRecord(stored) || typeof stored.sessionId !== 'string') return null;
  // Missing drafts are filled in as empty, but both row lists have to be there. One malformed
  // entry rejects the whole value.
  const { drafts = {}, extraRows, skippedRows } = stored;
  const isWhole =
    isRecord(drafts) &&
    Object.values(drafts).every(isRecord) &&
    areLists(extraRows, isRecord) &&
    areLists(skippedRows, (kind) => typeof kind === 'string');
  return isWhole ? ({ ...stored, drafts } as unknown as KeptRows) : null;
}

const rowsOf = (rows: KeptRows, sessionId: string): SessionLocalState =>
  rows.sessionId === sessionId ? rows : EMPTY_LOCAL_STATE;

/** What the phone holds of this workout beside its logged sets. */
export const readSessionDrafts = (sessionId: string): SessionLocalState =>
  sessionId ? rowsOf(kept.get().value, sessionId) : EMPTY_LOCAL_STATE;

export function writeSessionDrafts(
  sessionId: string,
  change: (local: SessionLocalState) => SessionLocalState,
): void {
  const local = readSessionDrafts(sessionId);
  // A change that returns its argument writes nothing. Otherwise it runs a second time, on the
  // rows held at that moment, so it has to be free of side effects.
  if (!sessionId || change(local) === local) return;
  kept.update((rows) => ({ ...change(rowsOf(rows, sessionId)), sessionId }));
}

export function useSessionDrafts(sessionId: string): SessionLocalState {
  const get = useCallback(() => readSessionDrafts(sessionId), [sessionId]);
  return useFollowedState({ subscribe: kept.subscribe, get });
}
