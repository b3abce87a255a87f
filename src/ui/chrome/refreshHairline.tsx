/*
 * Runs a glowing segment from left to right across a thin clipped strip, over and over, until it
 * unmounts. One shared value fades it in and another moves it; with reduced motion the segment
 * stays in the middle.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { toTransparent } from '@/ui/kit/theme/colorText';
import { useBrandColor } from '@/ui/kit/theme/useColors';

const SEGMENT_SHARE = 0.55;
const SWEEP = { duration: 1400, easing: Easing.inOut(Easing.cubic) };

/** A light that runs along the header's edge while a screen refreshes by itself. */
export function RefreshHairline({ width }: { width: number }) {
  const brand = useBrandColor('umo-green');
  const still = useReducedMotionPref();
  const segment = width * SEGMENT_SHARE;
  const appear = useSharedValue(0);
  // Half way centres the segment: at a width of 400 it is 220 long and starts at 0.5 * 620 - 220 =
  // 90, leaving 90 on each side.
  const travel = useSharedValue(still ? 0.5 : 0);

  useEffect(() => {
    // The fade runs even under reduced motion; otherwise the resting light would appear at once.
    appear.set(withTiming(0.9, { duration: 220, reduceMotion: ReduceMotion.Never }));
    // Repeats without reversing, so each sweep starts again at the left.
    if (!still) travel.set(withRepeat(withTiming(1, SWEEP), -1));
  }, [appear, travel, still]);

  // At 0 the segment lies just outside the left edge and at 1 just outside the right, so the jump
  // between sweeps is hidden by the clipping.
  const place = useAnimatedStyle(() => ({
    opacity: appear.get(),
    transform: [{ translateX: travel.get() * (width + segment) - segment }],
  }));
  return (
    <View className="h-0.5 w-full overflow-hidden" style={LTR_LAYOUT_STYLE}>
      <AnimatedView className="absolute inset-y-0 left-0" style={[{ width: segment }, place]}>
        <LinearGradient
          colors={[toTransparent(brand), brand, toTransparent(brand)]}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={StyleSheet.absoluteFill}
        />
      </AnimatedView>
    </View>
  );
}
