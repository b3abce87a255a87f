/*
 * Draws a line of text whose colour swings from the given one towards the background and back
 * while `active` holds. An effect drives a single shared value between 0 and 1, and the animated
 * style turns that value into a colour. When the line is inactive, or reduced motion is preferred,
 * the value eases to 0, which is the plain colour.
 */
import { useEffect } from 'react';
import {
  Easing,
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { AnimatedText } from '../animatedViews';
import { cn } from '../classList';
import { RTL_TEXT_STYLE } from '../direction';
import { useReducedMotionPref } from '../motion';
import { useSemanticColor } from '../theme/useColors';
import { maxFontScale } from './fontScale';
import { useTextScaleSurface } from './textScale';

const HALF_BREATH_MS = 1150;
/** How far the dim colour lies on the way to the background. */
const DIM = 0.45;
/**
 * One half only: the repeat plays it backwards too, so a full breath takes 2300 ms.
 */
const BREATH = { duration: HALF_BREATH_MS, easing: Easing.inOut(Easing.quad) };

interface ShimmerTextProps {
  children: string;
  /** "#rrggbb". */
  color: string;
  className?: string;
  active?: boolean;
}

/** A line that breathes while something goes on. */
export function ShimmerText({ children, color, className, active = true }: ShimmerTextProps) {
  const still = useReducedMotionPref();
  const background = useSemanticColor('background');
  const surface = useTextScaleSurface();
  const dimmed = useSharedValue(0);
  const moving = active && !still;
  useEffect(() => {
    // -1 repeats without end, and `true` reverses each second pass; without it the colour would
    // jump from dim to full.
    dimmed.set(
      moving ? withRepeat(withTiming(1, BREATH), -1, true) : withTiming(0, { duration: HALF_BREATH_MS / 2 }),
    );
  }, [dimmed, moving]);
  const style = useAnimatedStyle(() => ({
    color: interpolateColor(DIM * dimmed.get(), [0, 1], [color, background]),
  }));
  return (
    <AnimatedText
      maxFontSizeMultiplier={maxFontScale(surface)}
      className={cn('font-sans text-base', className)}
      style={[RTL_TEXT_STYLE, style]}
    >
      {children}
    </AnimatedText>
  );
}
