import { useSyncExternalStore } from 'react';
import { Platform } from 'react-native';

export { useReducedMotion as useReducedMotionPref } from 'react-native-reanimated';

/** Press feedback: dips, sinking faces, selection marks. */
export const PRESS_SPRING = { dampingRatio: 1, duration: 200 } as const;
/** Snapping into place: thumbs, reveals, things let go. */
export const SNAP_SPRING = { dampingRatio: 1, duration: 400 } as const;

// Android has no such setting.
const reducedTransparency =
  Platform.OS === 'web' ? window.matchMedia('(prefers-reduced-transparency: reduce)') : null;

function watchTransparency(onChange: () => void): () => void {
  reducedTransparency?.addEventListener('change', onChange);
  return () => reducedTransparency?.removeEventListener('change', onChange);
}

/** While true, blurs and glass give way to opaque fills. */
export const useReduceTransparency = (): boolean =>
  useSyncExternalStore(watchTransparency, () => reducedTransparency?.matches ?? false);
