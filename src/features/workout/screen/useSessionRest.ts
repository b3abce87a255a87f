import { useMemo } from 'react';
import type { LiveRest } from '@/session/shell/rest';
import { dispatchRest, useLiveRest } from '@/session/shell/restTimer';
import { useOwnsRestSurface } from '@/ui/chrome/restSurfaceOwner';

/** The running rest. The live workout takes it from every other surface for as long as it is open. */
export function useSessionRest(): LiveRest | null {
  const owns = useOwnsRestSurface('session', true);
  const rest = useLiveRest();
  return owns ? rest : null;
}

export interface RestActions {
  add: (seconds: number) => void;
  toggle: () => void;
  skip: () => void;
  /** After a rest that has run out. */
  startSet: () => void;
}

/** `onOver` follows once the trainee has ended the rest. */
export const useRestActions = (onOver: () => void): RestActions =>
  useMemo(
    () => ({
      add: (sec) => dispatchRest({ type: 'ADD_REST', sec, at: Date.now() }),
      toggle: () => dispatchRest({ type: 'PAUSE_RESUME_REST', at: Date.now() }),
      skip() {
        dispatchRest({ type: 'END_REST' });
        onOver();
      },
      startSet() {
        dispatchRest({ type: 'CLEAR_REST' });
        onOver();
      },
    }),
    [onOver],
  );
