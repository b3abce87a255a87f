/*
 * Draws a dot whose opacity swings between full and faint while motion is allowed. One shared
 * value carries the pulse: the effect restarts it when the delay or either rest signal changes,
 * and the animated style reads it.
 */
import { useEffect } from 'react';
import {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { useAmbient } from '@/ui/kit/ambient';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { useMotionRests } from '@/ui/kit/motion';

const FAINT = 0.28;
const HALF = { duration: 800, easing: Easing.inOut(Easing.quad) };

interface LiveDotProps {
  /** In place of its own look. */
  className?: string;
  delayMs?: number;
}

/** Pulses beside what goes on right now. */
export function LiveDot({ className = 'size-2 rounded-full bg-brand', delayMs = 0 }: LiveDotProps) {
  const still = useMotionRests();
  const hushed = useAmbient().still;
  const pulse = useSharedValue(1);
  useEffect(() => {
    // Setting 1 first replaces a pulse already running, so a dot told to rest goes back to full
    // opacity instead of keeping a half-faded one.
    pulse.set(1);
    // The delay lies outside the repeat, so it is waited once; after that each way takes 800 ms,
    // there and back 1.6 s.
    if (!still && !hushed) pulse.set(withDelay(delayMs, withRepeat(withTiming(FAINT, HALF), -1, true)));
  }, [pulse, delayMs, still, hushed]);
  const style = useAnimatedStyle(() => ({ opacity: pulse.get() }));
  return <AnimatedView {...DECORATIVE} className={className} style={style} />;
}
