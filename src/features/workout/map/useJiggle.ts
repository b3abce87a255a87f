/*
 * Swings one shared angle back and forth while `active`, and settles it at zero otherwise or when
 * reduced motion is preferred.
 */
import { useEffect } from 'react';
import {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { useReducedMotionPref } from '@/ui/kit/motion';

const DEGREES = 0.25;
const SETTLE = { duration: 150 };

/** Rows that can be moved swing a little, each out of step with its neighbours. */
export function useJiggle(active: boolean, ordinal: number) {
  const still = useReducedMotionPref();
  const tilt = useSharedValue(0);
  useEffect(() => {
    if (!active || still) {
      tilt.set(withTiming(0, SETTLE));
      return;
    }
    // Half a swing takes 110 to 165 ms; ordinal 2 gives 137.5.
    const swing = { duration: 110 + (ordinal % 5) * 13.75, easing: Easing.inOut(Easing.quad) };
    const swings = withRepeat(withSequence(withTiming(DEGREES, swing), withTiming(-DEGREES, swing)), -1);
    // Starts where each round of the endless repeat ends, so there is no jump between rounds.
    tilt.set(-DEGREES);
    tilt.set(withDelay(((ordinal % 4) * 165) / 4, swings));
    return () => cancelAnimation(tilt);
  }, [active, still, ordinal, tilt]);
  return useAnimatedStyle(() => ({ transform: [{ rotate: `${tilt.get()}deg` }] }));
}
