/*
 * Draws a workout as a ring whose arcs are as long as its parts' shares of the total time, once as
 * a large dial and once as a small icon. Minutes become arcs, and arcs become dash patterns on
 * circles of one geometry. In the dial a pale ring shows the parts and a solid arc above it glides
 * to the selected one.
 */
import { PersonSimpleRunIcon } from 'phosphor-react-native/src/icons/PersonSimpleRun';
import { TimerIcon } from 'phosphor-react-native/src/icons/Timer';
import { useEffect } from 'react';
import { View } from 'react-native';
import Animated, { Easing, useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated';
import { Circle, Svg } from 'react-native-svg';
import type { CardioOption } from '@/contracts/training/cardio';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useSemanticColor } from '@/ui/kit/theme/useColors';
import { TONES } from '@/ui/scene/tones';

const SIZE = 112;
/**
 * Half of the stroke lies outside the radius: 49.5 + 6.5 = 56, exactly half of SIZE, so the ring
 * fills its box without being cut off.
 */
const RADIUS = 49.5;
const CIRCUMFERENCE = 2 * Math.PI * RADIUS;
const CIRCLE = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, fill: 'none', strokeWidth: 13 };
const MOVE = { duration: 320, easing: Easing.bezier(0.22, 0.8, 0.24, 1) };

/** A stretch of the ring, as shares of a full turn from the top. */
interface Arc {
  start: number;
  end: number;
}

type Timed = Pick<CardioOption, 'segments' | 'totalMinutes'>;

/** The ring of a workout's parts. Short parts keep smaller gaps, so that something is left of them. */
function segmentArcs({ segments, totalMinutes }: Timed, gap: number): Arc[] {
  let before = 0;
  return segments.map(({ minutes }) => {
    // The arcs close the ring only if the parts' minutes add up to totalMinutes, which must not be
    // 0.
    const start = before / totalMinutes;
    before += minutes;
    const end = before / totalMinutes;
    // Taken off at both ends, and at most a quarter of the part each time, so at least half of it
    // stays. With a gap of 0.008, 10 of 40 minutes lose 0.008 at each end; 1 of 60 loses only
    // about 0.004.
    const left = Math.min(gap, (end - start) / 4);
    return { start: start + left, end: end - left };
  });
}

/** A circle draws an arc as its one dash. */
function dashOf(start: number, end: number) {
  'worklet';
  // Dash and pause add up to one circumference, so the pattern shows once. The negative offset
  // moves it forward: from 0.25 to 0.5 the dash is about 78 of 311 long and starts 78 along. An
  // end before the start gives length 0.
  const length = Math.max(0, end - start) * CIRCUMFERENCE;
  return { strokeDasharray: [length, CIRCUMFERENCE - length], strokeDashoffset: -start * CIRCUMFERENCE };
}

const Ring = ({ arcs, opacity }: { arcs: readonly Arc[]; opacity: number }) => {
  const color = useSemanticColor('info');
  // The start serves as key, so no two arcs may begin at the same place.
  return arcs.map(({ start, end }) => (
    <Circle key={start} {...CIRCLE} {...dashOf(start, end)} stroke={color} strokeOpacity={opacity} />
  ));
};

const AnimatedCircle = Animated.createAnimatedComponent(Circle);
/**
 * SVG starts a circle at three o'clock; a quarter turn back puts share 0 at the top.
 */
const FROM_TOP = { transform: [{ rotate: '-90deg' }] };

interface CardioDialProps {
  option: Timed;
  /** The place of a part. */
  selected: number;
}

export function CardioDial({ option, selected }: CardioDialProps) {
  const color = useSemanticColor('info');
  const still = useReducedMotionPref();
  const arcs = segmentArcs(option, 0.008);
  // A place outside the list gives an arc from 0 to 0, which has no length.
  const { start = 0, end = 0 } = arcs[selected] ?? {};
  const from = useSharedValue(start);
  const to = useSharedValue(end);
  // Both ends move with the same timing, so the arc slides and stretches in one go. A new choice
  // in mid-move starts from where the ends are; with reduced motion they jump.
  useEffect(() => {
    from.set(still ? start : withTiming(start, MOVE));
    to.set(still ? end : withTiming(end, MOVE));
  }, [from, to, start, end, still]);
  const arc = useAnimatedProps(() => dashOf(from.get(), to.get()));
  return (
    <View {...DECORATIVE} className="items-center justify-center" style={{ width: SIZE, height: SIZE }}>
      <Svg width={SIZE} height={SIZE} style={FROM_TOP}>
        <Ring arcs={arcs} opacity={0.35} />
        <AnimatedCircle {...CIRCLE} stroke={color} animatedProps={arc} />
      </Svg>
      <View className="absolute size-20 items-center justify-center rounded-full bg-card">
        <Icon as={TimerIcon} size={14} weight="bold" className={TONES.walk.text} />
        <BidiText className="font-sans-bold text-xl">{option.totalMinutes}</BidiText>
        <Text className="-mt-1 text-muted-foreground text-xs">{SESSION_COPY.minutesUnit}</Text>
      </View>
    </View>
  );
}

/**
 * The view box stays at 112, so the same circle is merely scaled down, and its stroke of 13 comes
 * out at about 4.6. The gap asked for is wider than the dial's, 0.018 against 0.008, to stay
 * visible at this size.
 */
const ICON_SIZE = 40;

/** Tells by its ring how a workout shares out its time. */
export const CardioOptionIcon = ({ option }: { option: Timed }) => (
  <View {...DECORATIVE} className="items-center justify-center">
    <Svg width={ICON_SIZE} height={ICON_SIZE} viewBox={`0 0 ${SIZE} ${SIZE}`} style={FROM_TOP}>
      <Ring arcs={segmentArcs(option, 0.018)} opacity={1} />
    </Svg>
    <View className={cn('absolute size-6 items-center justify-center rounded-full', TONES.walk.solid)}>
      <Icon as={PersonSimpleRunIcon} size={14} weight="bold" className={TONES.walk.ink} />
    </View>
  </View>
);
