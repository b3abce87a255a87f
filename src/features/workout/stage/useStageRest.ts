import { useCallback, useEffect } from 'react';
import { redirectRest } from '@/domain/workout/cache/restBinding';
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import type { FocusAction } from '@/domain/workout/focus/cursorReducer';
import { nextAfter } from '@/domain/workout/focus/restPlace';
import type { FocusTrack } from '@/domain/workout/focus/station';
import { useRestActions, useSessionRest } from '../screen/useSessionRest';

/** The rest that the stage shows. Once there is none, nobody stands resting. */
export function useStageRest(
  track: FocusTrack,
  { phase }: FocusCursor,
  dispatch: (action: FocusAction) => void,
) {
  const rest = useSessionRest();
  const isOver = phase === 'rest' && rest === null;
  const end = useCallback(() => dispatch({ type: 'END_REST' }), [dispatch]);
  useEffect(() => {
    if (isOver) end();
  }, [isOver, end]);
  // Exercises are skipped and swapped during a rest, and sets are added.
  useEffect(() => redirectRest((done) => nextAfter(track, done)), [track]);
  return { rest, actions: useRestActions(end) };
}
