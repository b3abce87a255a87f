import { useEffect } from 'react';
import { createSharedState, untilState, useSharedState } from '@/platform/sharedState';

/** Scenes wait no longer than this for a launch that never reports its end. */
const LANDING_MAX_MS = 30_000;

const landed = createSharedState(false);

/** The launch animation is over: scenes may begin to move. */
export const markAppLanded = (): void => landed.set(true);

/** For what would lie over the launch animation, such as a question. */
export const whenAppLanded = (): Promise<unknown> => untilState(landed, Boolean);

export function useAppLanded(): boolean {
  const hasLanded = useSharedState(landed);
  useEffect(() => {
    if (hasLanded) return;
    const timer = setTimeout(markAppLanded, LANDING_MAX_MS);
    return () => clearTimeout(timer);
  }, [hasLanded]);
  return hasLanded;
}
