import { useCallback } from 'react';
import type { SummaryNoteOption } from '@/contracts/workoutSession/records';
import { keptState, useKeptState } from '@/session/keptState';

/** What the trainee tells of a workout: a reason, the exercise it is about, and words of their own. */
export interface SessionNote {
  option: SummaryNoteOption | null;
  /** The exercise's place in the workout. */
  exerciseId: string | null;
  freeText: string;
}

interface Afterword {
  sessionId: string;
  /** null: taken back. */
  effort?: number | null;
  note?: SessionNote;
}

function asAfterword(stored: unknown): Afterword | null {
  const { sessionId, note } = (stored ?? {}) as Partial<Afterword>;
  const fits = typeof sessionId === 'string' && (!note || typeof note.freeText === 'string');
  return fits ? (stored as Afterword) : null;
}

const lastAfterword = keptState<Afterword | null>('workoutAfterword', { initial: null, parse: asAfterword });

/**
 * What has been said at the end of a workout. The device keeps it: when the end isn't saved, the trainee goes back to
 * the workout and ends it again, and doesn't say everything twice.
 */
export function useAfterword(sessionId: string | null) {
  const [last, update] = useKeptState(lastAfterword);
  const say = useCallback(
    (said: Omit<Afterword, 'sessionId'>) => {
      if (sessionId) update((now) => ({ ...(now?.sessionId === sessionId ? now : {}), ...said, sessionId }));
    },
    [sessionId, update],
  );
  return { said: last && last.sessionId === sessionId ? last : null, say };
}
