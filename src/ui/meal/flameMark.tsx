/*
 * Draws a small flame with a gradient and makes it flicker by transforming the view around it. Two
 * shared values loop at different lengths: one stretches and narrows the flame, the other leans it
 * over and back. An effect runs the loops unless motion rests or the caller turned them off, and
 * its cleanup returns both values to rest.
 */
import { useEffect, useId } from 'react';
import {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { useMotionRests } from '@/ui/kit/motion';
import { useTraineeColor } from '@/ui/kit/theme/useColors';

/** In a box of 16 by 16: a flame, and a smaller one cut out of its foot. */
const FLAME =
  'M8.5.6c.4 2.6 4.7 4.7 4.7 9.3 0 3.2-2.2 5.5-5.2 5.5s-5.2-2.2-5.2-5.2c0-2.1 1-3.6 2.1-4.8.3 1.2.9 1.9 1.7 2.2C6.3 4.9 7 2.4 8.5.6Z' +
  'M8.1 13.9c1.3 0 2.2-.9 2.2-2.1 0-1.5-1.3-2.2-2.3-3.5-.9 1.4-2.2 2.1-2.2 3.6 0 1.1.9 2 2.3 2Z';

const EASING = Easing.inOut(Easing.sin);
const to = (value: number, duration: number) => withTiming(value, { duration, easing: EASING });

/**
 * The most each may change: 8% taller, 3% narrower, 3 degrees of lean.
 */
const FLICKER = { stretch: 0.08, pinch: 0.03, leanDegrees: 3 };

interface FlameMarkProps {
  /** In points. */
  size: number;
  animated?: boolean;
}

/** The mark of calories: a small flame, which flickers. */
export function FlameMark({ size, animated = true }: FlameMarkProps) {
  const still = useMotionRests() || !animated;
  // Several marks can be on screen at once, so each needs a gradient id of its own.
  const fill = `flame-${useId()}`;
  const [from, end] = [useTraineeColor('flame-from'), useTraineeColor('flame-to')];
  const lick = useSharedValue(0);
  // 0.5 stands upright: (0.5 - 0.5) * 2 * 3 is 0 degrees, and 1 gives 3.
  const sway = useSharedValue(0.5);
  useEffect(() => {
    if (still) return;
    // The four steps take 1560 ms and end at 0, where they began, so the repeat has no jump.
    lick.set(withRepeat(withSequence(to(1, 420), to(0.35, 300), to(0.8, 380), to(0, 460)), -1));
    // Reversing runs it between its start of 0.5 and 1, 1300 ms each way.
    sway.set(withRepeat(to(1, 1300), -1, true));
    return () => {
      cancelAnimation(lick);
      cancelAnimation(sway);
      // Cancelling alone would leave the flame bent at the point where it stopped.
      lick.set(0);
      sway.set(0.5);
    };
  }, [lick, sway, still]);
  const style = useAnimatedStyle(() => ({
    transform: [
      { rotate: `${(sway.get() - 0.5) * 2 * FLICKER.leanDegrees}deg` },
      { scaleY: 1 + lick.get() * FLICKER.stretch },
      { scaleX: 1 - lick.get() * FLICKER.pinch },
    ],
  }));
  return (
    <AnimatedView
      {...DECORATIVE}
      className="shrink-0"
      style={[{ width: size, height: size, transformOrigin: 'bottom' }, style]}
    >
      <Svg width={size} height={size} viewBox="0 0 16 16">
        <Defs>
          <LinearGradient id={fill} x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={from} />
            <Stop offset="1" stopColor={end} />
          </LinearGradient>
        </Defs>
        <Path d={FLAME} fill={`url(#${fill})`} fillRule="evenodd" />
      </Svg>
    </AnimatedView>
  );
}
