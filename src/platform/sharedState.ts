import { createContext, startTransition, use, useLayoutEffect, useState, useSyncExternalStore } from 'react';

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

type Readable<Value> = Pick<SharedState<Value>, 'subscribe' | 'get'>;

/** Waits for a value such as is asked for; one that stands already is answered at once. */
export const untilState = <Value>(
  { subscribe, get }: Readable<Value>,
  isMeant: (value: Value) => boolean,
): Promise<Value> =>
  new Promise((resolve) => {
    const stop = subscribe(check);
    check();
    function check() {
      const value = get();
      if (!isMeant(value)) return;
      stop();
      resolve(value);
    }
  });

/** The value as it stands; the reader renders again when it changes. */
export const useSharedState = <Value>({ subscribe, get }: SharedState<Value>): Value =>
  useSyncExternalStore(subscribe, get);

/** Set to true around a screen that answers presses: what lies under it is drawn a moment later. */
export const DrawnFirst = createContext(false);

/** True around a page that lies out of view, such as a tab behind another. */
export const OutOfView = createContext(false);

/** Like `useSharedState`, for what changes with every press on another screen. A page out of view waits until it is seen. */
export function useFollowedState<Value>({ subscribe, get }: Readable<Value>): Value {
  const isFirst = use(DrawnFirst);
  const isUnseen = use(OutOfView);
  const [value, setValue] = useState(get);
  useLayoutEffect(() => {
    if (isUnseen) return;
    // It may have changed since it was read, and nobody sees it as it was.
    setValue(get());
    return subscribe(() => {
      if (isFirst) setValue(get());
      else startTransition(() => setValue(get()));
    });
  }, [subscribe, get, isFirst, isUnseen]);
  return value;
}
