import { createSharedState, useSharedState } from '@/platform/sharedState';

const holds = new Set<symbol>();
const isHeld = createSharedState(false);

/** Keeps a trainee whose intake is complete in onboarding, until the returned function is called. */
export function holdOnboardingExit(): () => void {
  const hold = Symbol('onboarding-exit-hold');
  holds.add(hold);
  isHeld.set(true);
  return () => {
    holds.delete(hold);
    isHeld.set(holds.size > 0);
  };
}

export const useOnboardingExitHeld = (): boolean => useSharedState(isHeld);
