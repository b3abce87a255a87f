import { useEffect } from 'react';
import { createSharedState, useSharedState } from '@/platform/sharedState';

/** Scenes wait no longer than this for a launch that never reports its end. */
const LANDING_MAX_MS = 30_000;

const landed = createSharedState(false);

/** The launch animation is over: scenes may begin to move. */
export const markAppLanded = (): void => landed.set(true);

export function useAppLanded(): boolean {
  const hasLanded = useSharedState(landed);
  useEffect(() => {
    if (hasLanded) return;
    const timer = setTimeout(markAppLanded, LANDING_MAX_MS);
    return () => clearTimeout(timer);
  }, [hasLanded]);
  return hasLanded;
}
