import { useLayoutEffect, useRef, useState } from 'react';
import { errorCode, logRequestFailure, SESSION_CHANGED } from '@/session/failures';
import { showToast } from '@/session/shell/toasts';

/** Tells of refused changes where they were made, or in passing once the trainee has left there. */
export function useRefusal(open: boolean) {
  const [refusal, setRefusal] = useState<string | null>(null);
  if (!open && refusal !== null) setRefusal(null);
  const watched = useRef(open);
  useLayoutEffect(() => {
    watched.current = open;
  }, [open]);
  return {
    refusal,
    clear: () => setRefusal(null),
    /** For the `catch` of a request; `undo` takes back what was done along with it. */
    tell: (operation: string, text: string, undo?: () => void) => (error: unknown) => {
      const code = errorCode(error);
      if (code === SESSION_CHANGED) return;
      logRequestFailure('focus-edit', `workoutSession.${operation}`, error);
      undo?.();
      // The workout is over, or the exercise was refused along with what was done to it: either is told elsewhere.
      if (code === 'SESSION_NOT_LIVE') return;
      if (watched.current) setRefusal(text);
      else showToast(text, { tone: 'failure' });
    },
  };
}
