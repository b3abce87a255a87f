/*
 * Keeps content mounted for a short fade and shrink after show turns false. While shown, the
 * newest children are remembered; on the way out that copy is drawn, even if the parent has
 * already emptied or changed them. Touches pass through as soon as the exit starts.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';

const FADE_MS = 180;
const EXIT_SCALE = 0.94;
const FADE = { duration: FADE_MS, easing: Easing.in(Easing.quad) };

/** Sees its content off as it last was. */
export function FadeAway({ show, children }: { show: boolean; children: ReactNode }) {
  const still = useReducedMotionPref();
  const [mounted, setMounted] = useState(show);
  const [last, setLast] = useState(children);
  const progress = useSharedValue(0);
  if (show && !mounted) setMounted(true);
  if (show && last !== children) setLast(children);

  useEffect(() => {
    if (show) {
      progress.set(0);
      return;
    }
    if (!still) progress.set(withTiming(1, FADE));
    // Unmounts when the animation ends, or at once with reduced motion. If show returns earlier,
    // the cleanup cancels this.
    const timer = setTimeout(() => setMounted(false), still ? 0 : FADE_MS);
    return () => clearTimeout(timer);
  }, [progress, show, still]);
  // Progress runs from 0 to 1; halfway the scale is 1 - 0.5 * 0.06 = 0.97.
  const style = useAnimatedStyle(() => ({
    opacity: 1 - progress.get(),
    transform: [{ scale: 1 - progress.get() * (1 - EXIT_SCALE) }],
  }));
  if (!mounted) return null;
  return (
    <AnimatedView style={[style, { pointerEvents: show ? 'auto' : 'none' }]}>
      {show ? children : last}
    </AnimatedView>
  );
}
