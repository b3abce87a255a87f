import { useLayoutEffect, useRef, useState } from 'react';
import { errorCode } from '@/session/failures';
import { heedFailure } from '@/session/sending/tellFailure';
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
      if (!heedFailure('focus-edit', `workoutSession.${operation}`, error)) return;
      undo?.();
      // The workout is over, or the exercise was refused along with what was done to it: either is told elsewhere.
      if (errorCode(error) === 'SESSION_NOT_LIVE') return;
      if (watched.current) setRefusal(text);
      else showToast(text, { tone: 'failure' });
    },
  };
}
