import { createSharedState, useSharedState } from '@/platform/sharedState';

/** The heights of the footers pinned to the screens in focus: toasts stand above the highest. */
const feet = new Map<symbol, number>();
const highest = createSharedState(0);

const measure = () => highest.set(Math.max(0, ...feet.values()));

/** Answers the function that withdraws the foot. */
export function publishFoot(height: number): () => void {
  const foot = Symbol('foot');
  feet.set(foot, height);
  measure();
  return () => {
    feet.delete(foot);
    measure();
  };
}

export const useFocusedFoot = (): number => useSharedState(highest);
