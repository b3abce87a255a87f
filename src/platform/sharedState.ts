import { useSyncExternalStore } from 'react';

/** One value for the whole app, that code outside of React sets as well. */
export function createSharedState<Value>(initial: Value) {
  let value = initial;
  const listeners = new Set<() => void>();
  return {
    get: (): Value => value,
    set(next: Value): void {
      if (next === value) return;
      value = next;
      for (const listener of listeners) listener();
    },
    /** Calls the listener at every change; answers the function that ends it. */
    subscribe(listener: () => void): () => void {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}

export type SharedState<Value> = ReturnType<typeof createSharedState<Value>>;

/** The value as it stands; the reader renders again when it changes. */
export const useSharedState = <Value>({ subscribe, get }: SharedState<Value>): Value =>
  useSyncExternalStore(subscribe, get);
