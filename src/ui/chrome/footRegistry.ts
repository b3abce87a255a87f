import { useSyncExternalStore } from 'react';

/** The heights of the footers pinned to the screens in focus: toasts stand above the highest. */
const feet = new Map<symbol, number>();
const listeners = new Set<() => void>();
let highest = 0;

function changed(): void {
  highest = Math.max(0, ...feet.values());
  for (const listener of listeners) listener();
}

/** Answers the function that withdraws the foot. */
export function publishFoot(height: number): () => void {
  const foot = Symbol('foot');
  feet.set(foot, height);
  changed();
  return () => {
    feet.delete(foot);
    changed();
  };
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const useFocusedFoot = (): number => useSyncExternalStore(subscribe, () => highest);
