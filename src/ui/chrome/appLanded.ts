import { useEffect, useSyncExternalStore } from 'react';

/** Scenes wait no longer than this for a launch that never reports its end. */
const LANDING_MAX_MS = 30_000;

let landed = false;
const listeners = new Set<() => void>();

/** The launch animation is over: scenes may begin to move. */
export function markAppLanded(): void {
  if (landed) return;
  landed = true;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export function useAppLanded(): boolean {
  const hasLanded = useSyncExternalStore(subscribe, () => landed);
  useEffect(() => {
    if (landed) return;
    const timer = setTimeout(markAppLanded, LANDING_MAX_MS);
    return () => clearTimeout(timer);
  }, []);
  return hasLanded;
}
