import { type ReactNode, useEffect } from 'react';
import { View } from 'react-native';
import Animated, {
  Easing,
  interpolateColor,
  useAnimatedProps,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { Circle, Svg } from 'react-native-svg';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { useTraineeColor } from '@/ui/kit/theme/useColors';

/** A little less than the second after which the next count comes. */
const STEP = { duration: 980, easing: Easing.linear };
const RECOLOR = { duration: 300, easing: Easing.bezier(0, 0, 0.58, 1) };

const AnimatedCircle = Animated.createAnimatedComponent(Circle);
const FROM_TOP = { transform: [{ rotate: '-90deg' }] };

interface CountdownRingProps {
  size: number;
  stroke: number;
  /** The share of the time that is left; null for a ring that counts nothing. */
  left: number | null;
  tone: 'brand' | 'ink';
  children: ReactNode;
}

/** Time running out around what stands in the middle. */
export function CountdownRing({ size, stroke, left, tone, children }: CountdownRingProps) {
  const still = useReducedMotionPref();
  const brand = useTraineeColor('session-brand');
  const ink = useTraineeColor('session-fg');
  const radius = (size - stroke) / 2;
  const length = 2 * Math.PI * radius;
  const circle = { cx: size / 2, cy: size / 2, r: radius, strokeWidth: stroke, fill: 'none' };

  const drawn = useSharedValue(left ?? 0);
  const inked = useSharedValue(tone === 'ink' ? 1 : 0);
  useEffect(() => {
    const share = left ?? 0;
    drawn.set(still ? share : withTiming(share, STEP));
  }, [left, still, drawn]);
  useEffect(() => {
    const target = tone === 'ink' ? 1 : 0;
    inked.set(still ? target : withTiming(target, RECOLOR));
  }, [tone, still, inked]);
  const arc = useAnimatedProps(() => ({
    strokeDashoffset: length * (1 - drawn.get()),
    stroke: interpolateColor(inked.get(), [0, 1], [brand, ink]),
  }));
  return (
    <View className="items-center justify-center" style={{ width: size, height: size }}>
      <Svg width={size} height={size} style={FROM_TOP}>
        <Circle {...circle} stroke={ink} strokeOpacity={left === null ? 0.28 : 0.14} />
        {left !== null && (
          <AnimatedCircle
            {...circle}
            strokeLinecap="round"
            strokeDasharray={[length, length]}
            animatedProps={arc}
          />
        )}
      </Svg>
      <View className="pointer-events-none absolute inset-0 items-center justify-center">{children}</View>
    </View>
  );
}
