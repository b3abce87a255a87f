import { useEffect, useSyncExternalStore } from 'react';
import { useFollowedState } from '@/platform/sharedState';
import { useHasWaited } from '@/platform/useHasWaited';
import { keptState } from '@/session/keptState';
import type { FocusCursor } from './cursor';
import { type FocusCursorMark, markOf, recalledCursor } from './cursorMark';
import type { FocusTrack } from './station';

/** Nobody waits longer for the place where they left off. */
const READ_BOUND_MS = 1000;

const isMark = (stored: unknown): stored is FocusCursorMark => {
  const { sessionId, exerciseId, lane, round, rounds } = (stored ?? {}) as Record<string, unknown>;
  return (
    typeof sessionId === 'string' &&
    typeof exerciseId === 'string' &&
    (lane === 'prep' || lane === 'working') &&
    Number.isInteger(round) &&
    Number.isInteger(rounds)
  );
};

/** The place in the last workout, for whoever leaves the screen or the app in the middle of it. */
const memory = keptState<FocusCursorMark | null>('focusCursor', {
  initial: null,
  parse: (stored) => (isMark(stored) ? stored : null),
});

const ofSession = (mark: FocusCursorMark | null, sessionId: string | null | undefined) =>
  mark && mark.sessionId === sessionId ? mark : null;

export const recallFocusCursor = (sessionId: string | null | undefined): FocusCursorMark | null =>
  ofSession(memory.get().value, sessionId);

export const useFocusCursorMark = (sessionId: string | null | undefined): FocusCursorMark | null =>
  ofSession(useFollowedState(memory).value, sessionId);

const FIELDS = ['sessionId', 'exerciseId', 'lane', 'round', 'rounds'] as const;

export function rememberFocusCursor(mark: FocusCursorMark): void {
  const known = memory.get().value;
  if (!known || FIELDS.some((field) => known[field] !== mark[field])) memory.update(() => mark);
}

/** Whether the remembered place was read, or has kept the trainee waiting for long enough. */
export function useFocusCursorReady(): boolean {
  const read = useSyncExternalStore(memory.subscribe, () => memory.get().ready);
  const hasWaited = useHasWaited(READ_BOUND_MS);
  return read || hasWaited;
}

/** The place to come back to: that of the cursor, or where the work goes on while the trainee looks back. */
export function resumeMark(
  sessionId: string,
  track: FocusTrack,
  cursor: FocusCursor,
): FocusCursorMark | null {
  const mark = markOf(sessionId, track, cursor);
  const recalled = recalledCursor(track, mark);
  return recalled ? markOf(sessionId, track, recalled) : mark;
}

export function useRememberFocusCursor(
  sessionId: string | null,
  track: FocusTrack,
  cursor: FocusCursor,
): void {
  useEffect(() => {
    const mark = sessionId === null ? null : resumeMark(sessionId, track, cursor);
    if (mark) rememberFocusCursor(mark);
  }, [sessionId, track, cursor]);
}
