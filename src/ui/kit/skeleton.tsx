/*
 * Draws placeholders for content that is still to come, with two optional animations. Skeleton
 * fades by the value of useBreath and may hold a Glint, which can also be laid over another
 * parent. Both animations run on shared values started in effects, and neither runs while motion
 * is to rest.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import {
  cancelAnimation,
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { AnimatedView } from './animatedViews';
import { cn } from './classList';
import { LTR_LAYOUT_STYLE } from './direction';
import { useMotionRests } from './motion';
import { useScheme } from './theme/useColors';

/**
 * The faintest point of a breath: the opacity runs from 1 to 0.6, and is 0.8 halfway.
 */
const SKELETON_MIN_OPACITY = 0.6;
const SKELETON_BREATH_MS = 1600;
const GLINT_SWEEP_MS = 1500;

/** A value that breathes between 1 and 0, once a period, and rests at 1. */
export function useBreath(breathing: boolean, periodMs: number): SharedValue<number> {
  const moving = !useMotionRests() && breathing;
  const breath = useSharedValue(1);
  useEffect(() => {
    if (!moving) return;
    // Half a period goes down and the reversed repeat brings it back: for 1600 ms, 800 down and
    // 800 up.
    const half = withTiming(0, { duration: periodMs / 2, easing: Easing.inOut(Easing.quad) });
    breath.set(withRepeat(half, -1, true));
    // Replaces the endless repeat with a short way back to 1, so that a block doesn't stay faded
    // or jump when it stops breathing.
    return () => breath.set(withTiming(1, { duration: periodMs / 4 }));
  }, [moving, periodMs, breath]);
  return breath;
}

interface SkeletonProps {
  /** Size and corners. */
  className?: string;
  style?: StyleProp<ViewStyle>;
  /** Light sweeps across: for picture-sized blocks. */
  glint?: boolean;
  /** Breathes. */
  pulse?: boolean;
  testID?: string;
}

/** Stands where a text, a picture or a row will appear. */
export function Skeleton({ className, style, glint = false, pulse = false, testID }: SkeletonProps) {
  const breath = useBreath(pulse, SKELETON_BREATH_MS);
  const breathing = useAnimatedStyle(() => ({
    opacity: SKELETON_MIN_OPACITY + (1 - SKELETON_MIN_OPACITY) * breath.get(),
  }));
  return (
    <AnimatedView
      testID={testID}
      className={cn('overflow-hidden rounded-full bg-skeleton', className)}
      style={[style, breathing]}
    >
      {glint && <Glint />}
    </AnimatedView>
  );
}

const GLINTS = {
  light: {
    edge: 'rgba(255, 255, 255, 0)',
    middle: 'rgba(255, 255, 255, 1)',
    opacity: { light: 1, dark: 0.1 },
  },
  brand: { edge: 'rgba(2, 110, 50, 0)', middle: 'rgba(2, 110, 50, 0.16)', opacity: { light: 1, dark: 1 } },
};

interface GlintProps {
  /**
   * Corners of the parent, as the band is clipped by this layer's own box.
   */
  radius?: number;
  tone?: keyof typeof GLINTS;
}

/** A band of light that sweeps over its parent, from left to right in every layout. */
export function Glint({ radius = 0, tone = 'light' }: GlintProps) {
  const { edge, middle, opacity } = GLINTS[tone];
  const scheme = useScheme();
  const still = useMotionRests();
  // Unknown until the first layout; no band is drawn while it is 0.
  const [width, setWidth] = useState(0);
  const travel = useSharedValue(0);
  const sweeping = width > 0 && !still;

  // A change from one width to another doesn't restart the sweep, since only `sweeping` is
  // watched; the band's style picks up the new width.
  useEffect(() => {
    if (!sweeping) return;
    // A cancelled sweep leaves the value where it was, so each begins from 0 again.
    travel.set(0);
    travel.set(withRepeat(withTiming(1, { duration: GLINT_SWEEP_MS, easing: Easing.linear }), -1));
    return () => cancelAnimation(travel);
  }, [sweeping, travel]);

  // From one width left of the parent to one width right of it: for 200 points, -200 at 0, 0 at
  // 0.5 and 200 at 1. Both ends are clipped, so the jump back to the start can't be seen.
  const band = useAnimatedStyle(() => ({
    transform: [{ translateX: -width + travel.get() * 2 * width }],
  }));
  return (
    <View
      className="pointer-events-none absolute inset-0 overflow-hidden"
      style={[LTR_LAYOUT_STYLE, { borderRadius: radius, opacity: opacity[scheme] }]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {sweeping && (
        <AnimatedView className="absolute inset-y-0 left-0" style={[{ width }, band]}>
          <LinearGradient
            colors={[edge, middle, edge]}
            start={LEFT}
            end={RIGHT}
            style={StyleSheet.absoluteFill}
          />
        </AnimatedView>
      )}
    </View>
  );
}

/**
 * Ends of the gradient as shares of the band's size, level at half its height.
 */
const LEFT = { x: 0, y: 0.5 };
const RIGHT = { x: 1, y: 0.5 };
