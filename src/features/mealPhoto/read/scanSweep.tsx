/*
 * Runs a soft band of light from above the photo to below it in an endless loop. One shared value
 * goes from 0 to 1 for each pass, and the style turns it into a distance. With reduced motion, or
 * before the height is known, nothing runs or is drawn.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';

const SWEEP_HEIGHT = 190;
const COLORS = ['rgba(255, 255, 255, 0)', 'rgba(255, 255, 255, 0.24)', 'rgba(255, 255, 255, 0)'] as const;
/**
 * Time for one whole pass, whatever the height, so the band moves faster over a taller photo.
 */
const PASS = { duration: 2100, easing: Easing.inOut(Easing.quad) };

/** A band of light that goes down over the photo, again and again. */
export function MealPhotoScanSweep({ height }: { height: number }) {
  const still = useReducedMotionPref();
  const active = !still && height > 0;
  const travel = useSharedValue(0);
  useEffect(() => {
    if (!active) return;
    // The repeat takes the current value as its start, so a restart has to begin at 0 or the band
    // would set out from midway.
    travel.set(0);
    travel.set(withRepeat(withTiming(1, PASS), -1));
    // An endless animation doesn't stop by itself; it is cancelled on unmount and when the sweep
    // turns inactive.
    return () => cancelAnimation(travel);
  }, [travel, active]);
  // The band starts its own height above the photo and leaves completely: at a height of 800 it
  // travels 990, from -190 to 800.
  const style = useAnimatedStyle(() => ({
    transform: [{ translateY: travel.get() * (height + SWEEP_HEIGHT) }],
  }));
  if (!active) return null;
  return (
    <AnimatedView
      className="pointer-events-none absolute inset-x-0"
      style={[{ top: -SWEEP_HEIGHT, height: SWEEP_HEIGHT }, style]}
    >
      <LinearGradient colors={COLORS} style={StyleSheet.absoluteFill} />
    </AnimatedView>
  );
}
