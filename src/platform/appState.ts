import { AppState, type AppStateStatus } from 'react-native';

export type { AppStateStatus };

export const currentAppState = () => (AppState.currentState ?? 'active') as AppStateStatus;

/** Calls the listener at every change of the app's state; answers the function that ends it. */
export function onAppStateChange(listener: (state: AppStateStatus) => void): () => void {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}

/** Calls the listener each time somebody comes back to the app; answers the function that ends it. */
export const onAppReturn = (listener: () => void): (() => void) =>
  onAppStateChange((state) => {
    if (state === 'active') listener();
  });

/** Runs now, and each time somebody comes back to the app; answers the function that ends it. */
export function nowAndOnAppReturn(run: () => void): () => void {
  run();
  return onAppReturn(run);
}
