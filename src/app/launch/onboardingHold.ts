import { useSyncExternalStore } from 'react';

const holds = new Set<symbol>();
const listeners = new Set<() => void>();

const tell = () => {
  for (const listener of listeners) listener();
};

/** Keeps a trainee whose intake is complete in onboarding, until the returned function is called. */
export function holdOnboardingExit(): () => void {
  const hold = Symbol('onboarding-exit-hold');
  holds.add(hold);
  tell();
  return () => {
    if (holds.delete(hold)) tell();
  };
}

export const onboardingExitHeld = (): boolean => holds.size > 0;

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const useOnboardingExitHeld = (): boolean => useSyncExternalStore(subscribe, onboardingExitHeld);
