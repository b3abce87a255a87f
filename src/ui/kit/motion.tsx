import { use, useSyncExternalStore } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';
import { ReducedMotionConfig, ReduceMotion, useReducedMotion } from 'react-native-reanimated';
import { createSharedState, OutOfView, useSharedState } from '@/platform/sharedState';

/** Press feedback: dips, sinking faces, selection marks. */
export const PRESS_SPRING = { dampingRatio: 1, duration: 200 } as const;
/** Snapping into place: thumbs, reveals, things let go. */
export const SNAP_SPRING = { dampingRatio: 1, duration: 400 } as const;

const reducedTransparency =
  Platform.OS === 'web' ? window.matchMedia('(prefers-reduced-transparency: reduce)') : null;

function watchTransparency(onChange: () => void): () => void {
  reducedTransparency?.addEventListener('change', onChange);
  return () => reducedTransparency?.removeEventListener('change', onChange);
}

/**
 * While true, blurs and glass give way to opaque fills. Android has no such setting, and its glass would only tint what
 * lies behind: two texts would stand on each other.
 */
export const useReduceTransparency = (): boolean =>
  useSyncExternalStore(watchTransparency, () => reducedTransparency?.matches ?? true);

/** The animation library knows the setting as it stood when the app started. */
const changedMotion = createSharedState<boolean | undefined>(undefined);
AccessibilityInfo.addEventListener('reduceMotionChanged', changedMotion.set);

/** While true, things appear in their place instead of moving there. */
export function useReducedMotionPref(): boolean {
  const atStart = useReducedMotion();
  return useSharedState(changedMotion) ?? atStart;
}

/** For motion without end, which costs battery: whether it rests, since nobody wants it or nobody sees it. */
export function useMotionRests(): boolean {
  const isUnseen = use(OutOfView);
  return useReducedMotionPref() || isUnseen;
}

/** Lets the animations that don't ask themselves follow the setting too. It stands once, at the root. */
export function MotionPreference() {
  const reduced = useReducedMotionPref();
  if (reduced === useReducedMotion()) return null;
  return <ReducedMotionConfig mode={reduced ? ReduceMotion.Always : ReduceMotion.Never} />;
}
