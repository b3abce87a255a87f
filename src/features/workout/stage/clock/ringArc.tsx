import { useEffect } from 'react';
import Animated, {
  Easing,
  useAnimatedProps,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { Circle } from 'react-native-svg';
import { useReducedMotionPref } from '@/ui/kit/motion';

/** A little less than the second after which the next count comes. */
const STEP = { duration: 980, easing: Easing.linear };

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

export interface RingArcProps {
  cx: number;
  cy: number;
  r: number;
  strokeWidth: number;
  stroke: string;
  /** The share of the circle that is drawn. */
  share: number;
}

/** The part of a ring that is left, moving on from one count to the next. */
export function RingArc({ share, ...circle }: RingArcProps) {
  const still = useReducedMotionPref();
  const length = 2 * Math.PI * circle.r;
  const drawn = useSharedValue(share);
  useEffect(() => {
    drawn.set(still ? share : withTiming(share, STEP));
  }, [share, still, drawn]);
  // Each change draws the ring anew, and nobody sees less than half a point.
  const gone = useDerivedValue(() => Math.round(2 * length * (1 - drawn.get())) / 2);
  const arc = useAnimatedProps(() => ({ strokeDashoffset: gone.get() }));
  return (
    <AnimatedCircle
      {...circle}
      fill="none"
      strokeLinecap="round"
      strokeDasharray={[length, length]}
      animatedProps={arc}
    />
  );
}
