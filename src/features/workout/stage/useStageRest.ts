import { useCallback, useEffect } from 'react';
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import type { FocusAction } from '@/domain/workout/focus/cursorReducer';
import { useRestActions, useSessionRest } from '../screen/useSessionRest';

/** The rest that the stage shows. Once there is none, nobody stands resting. */
export function useStageRest({ phase }: FocusCursor, dispatch: (action: FocusAction) => void) {
  const rest = useSessionRest();
  const isOver = phase === 'rest' && rest === null;
  const end = useCallback(() => dispatch({ type: 'END_REST' }), [dispatch]);
  useEffect(() => {
    if (isOver) end();
  }, [isOver, end]);
  return { rest, actions: useRestActions(end) };
}
