/*
 * Draws three stars that brighten, grow and straighten one after another for as long as the mark
 * is active and motion is allowed. One shared value counts rounds for all of them, and each star
 * reads it shifted by its own turn, so they can't drift apart. When motion stops the value stays
 * where it was, and the next start goes on from there.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import {
  cancelAnimation,
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { useMotionRests } from '@/ui/kit/motion';
import { useBrandColor } from '@/ui/kit/theme/useColors';

/**
 * One full round, in which each star shines once.
 */
const ROUND_MS = 2_600;
const STAR = 'M50 2 Q56 44 98 50 Q56 56 50 98 Q44 56 2 50 Q44 44 50 2Z';
/** Each star's place and size as shares of the mark, and when in a round it shines. */
const STARS = [
  { x: 0.1, y: 0.18, size: 0.62, turn: 0 },
  { x: 0.64, y: 0.06, size: 0.3, turn: 0.33 },
  { x: 0.6, y: 0.62, size: 0.32, turn: 0.66 },
];

interface ThinkingGlintProps {
  /** In points. */
  size: number;
  active?: boolean;
}

/** The one mark of a meal that is being read: stars that shine in turn. */
export function ThinkingGlint({ size, active = true }: ThinkingGlintProps) {
  const still = useMotionRests();
  const round = useSharedValue(0);
  const moving = active && !still;
  useEffect(() => {
    if (!moving) return;
    // Keeps the part within a round, so 1.3 resumes at 0.3 and the stars don't jump, nor does the
    // value grow with each restart.
    const from = round.get() % 1;
    round.set(from);
    // Runs from 0.3 to 1.3, say, and starts over without end. The shine repeats after a whole
    // round, so the leap back can't be seen; linear easing keeps the pace even across it.
    round.set(withRepeat(withTiming(from + 1, { duration: ROUND_MS, easing: Easing.linear }), -1));
    return () => cancelAnimation(round);
  }, [round, moving]);
  return (
    <View
      {...DECORATIVE}
      className="pointer-events-none"
      style={[LTR_LAYOUT_STYLE, { width: size, height: size }]}
    >
      {STARS.map((star) => (
        <Star key={star.turn} {...star} whole={size} round={round} />
      ))}
    </View>
  );
}

/**
 * x, y and size are shares of whole, which is in points.
 */
type StarProps = (typeof STARS)[number] & { whole: number; round: SharedValue<number> };

function Star({ x, y, size, turn, whole, round }: StarProps) {
  const color = useBrandColor('umo-green');
  const style = useAnimatedStyle(() => {
    // A cosine wave between 0 and 1: it is 1 when the round reaches the star's turn and 0 half a
    // round later. There the star has opacity 0.35, scale 0.72 and a tilt of 18 degrees.
    const shine = (1 + Math.cos(2 * Math.PI * (round.get() - turn))) / 2;
    return {
      opacity: 0.35 + 0.65 * shine,
      transform: [{ scale: 0.72 + 0.28 * shine }, { rotate: `${18 * (1 - shine)}deg` }],
    };
  });
  // A share of 0.62 in a mark of 150 points gives a star 93 points wide.
  const side = size * whole;
  return (
    <AnimatedView
      className="absolute"
      style={[{ left: x * whole, top: y * whole, width: side, height: side }, style]}
    >
      <Svg width={side} height={side} viewBox="0 0 100 100">
        <Path d={STAR} fill={color} />
      </Svg>
    </AnimatedView>
  );
}
