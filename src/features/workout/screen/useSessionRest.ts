import { useMemo } from 'react';
import type { LiveRest } from '@/session/shell/rest';
import { restPresses, useLiveRest } from '@/session/shell/restTimer';
import { useOwnsRestSurface } from '@/ui/chrome/restSurfaceOwner';

/** The running rest. The live workout takes it from every other surface for as long as it is open. */
export function useSessionRest(): LiveRest | null {
  const owns = useOwnsRestSurface('session', true);
  const rest = useLiveRest();
  return owns ? rest : null;
}

export type RestActions = typeof restPresses;

/** `onOver` follows once the trainee has ended the rest. */
export const useRestActions = (onOver: () => void): RestActions =>
  useMemo(
    () => ({
      ...restPresses,
      skip() {
        restPresses.skip();
        onOver();
      },
      startSet() {
        restPresses.startSet();
        onOver();
      },
    }),
    [onOver],
  );
