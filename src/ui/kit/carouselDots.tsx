/*
 * Draws a row of dots in which the current page's dot is wide and coloured. Each dot is driven by
 * one number, from 0 at rest to 1 when lit, which the last component turns into width and colour.
 * That number follows the pages' position if the caller shares it, and otherwise runs to its new
 * end when the active index changes.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import {
  interpolateColor,
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { AnimatedView } from './animatedViews';
import { choiceState } from './choiceState';
import { cn } from './classList';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from './direction';
import { useReducedMotionPref } from './motion';
import { Pressable } from './press/pressable';
import { pfPrimitives } from './theme/tokens';
import { useBrandColor } from './theme/useColors';

const CAROUSEL_DOT = { height: 7, width: 7, activeWidth: 20, gap: 6 };
const CAROUSEL_DOT_RADIUS = 99;
const CAROUSEL_DOT_DURATION_MS = 250;

/**
 * The part of a dot that doesn't move, kept out of the animated style.
 */
const DOT_STYLE = { height: CAROUSEL_DOT.height, borderRadius: CAROUSEL_DOT_RADIUS };
const RESTING_COLOR = pfPrimitives['neutral-300'];
/** Dots to be touched reach to their neighbours, and as far up and down, without taking more room. */
const TARGET_STYLE = {
  paddingHorizontal: CAROUSEL_DOT.gap / 2,
  marginHorizontal: -CAROUSEL_DOT.gap / 2,
  paddingVertical: 12,
  marginVertical: -12,
};

/**
 * Indexes count from 0 and the label from 1: the first of three reads "1 / 3".
 */
const defaultDotLabel = (index: number, count: number): string => `${index + 1} / ${count}`;

/** How far a dot is lit while the pages move. The ends meet: past the last page the first dot begins to light. */
export function dotActivation(progress: number, index: number, count: number): number {
  'worklet';
  // With 4 pages at position 3.25, the last dot is 0.25 away and lit to 0.75. The first is 3.25
  // away, but 0.75 the other way round, and lit to 0.25.
  const distance = Math.abs(progress - index);
  return Math.max(0, 1 - Math.min(distance, count - distance));
}

interface CarouselDotsProps {
  count: number;
  /**
   * Where a progress is given, this no longer moves the dots and only tells which button counts as
   * chosen.
   */
  activeIndex: number;
  /** Where the first page stands. */
  direction?: 'rtl' | 'ltr';
  /** Makes the dots buttons. */
  onSelect?: (index: number) => void;
  /**
   * Used only when the dots are buttons.
   */
  getDotLabel?: (index: number, count: number) => string;
  /** The page's position between its neighbours: the dots follow the finger. */
  progress?: SharedValue<number>;
  /**
   * The brand colour stands in when this is left out.
   */
  activeColor?: string;
  testID?: string;
  className?: string;
}

export function CarouselDots({
  count,
  activeIndex,
  direction = 'rtl',
  onSelect,
  getDotLabel = defaultDotLabel,
  progress,
  activeColor,
  testID,
  className,
}: CarouselDotsProps) {
  const brand = useBrandColor('umo-green');
  const pages = Array.from({ length: count }, (_, index) => index);
  // Only left to right is set outright. The default adds nothing, and the row takes the direction
  // around it.
  const isLtr = direction === 'ltr';
  return (
    <View
      {...(isLtr && LTR_ATTRIBUTE)}
      testID={testID}
      className={cn('flex-row items-center', className)}
      style={[isLtr && LTR_LAYOUT_STYLE, { gap: CAROUSEL_DOT.gap }]}
    >
      {pages.map((index) => {
        const active = index === activeIndex;
        const color = activeColor ?? brand;
        const dot = progress ? (
          <MovingDot progress={progress} index={index} count={count} color={color} />
        ) : (
          <SwitchedDot active={active} color={color} />
        );
        // Without a handler the dots are plain views, with no role, label or wider target.
        if (!onSelect) return <View key={index}>{dot}</View>;
        return (
          <Pressable
            key={index}
            role="button"
            aria-label={getDotLabel(index, count)}
            {...choiceState(active)}
            style={TARGET_STYLE}
            onPress={() => onSelect(index)}
          >
            {dot}
          </Pressable>
        );
      })}
    </View>
  );
}

interface MovingDotProps {
  progress: SharedValue<number>;
  index: number;
  count: number;
  color: string;
}

function MovingDot({ progress, index, count, color }: MovingDotProps) {
  // Derived from the shared value, so the dot keeps up with a swipe without a React render for
  // each step.
  const lit = useDerivedValue(() => dotActivation(progress.get(), index, count));
  return <Dot lit={lit} color={color} />;
}

function SwitchedDot({ active, color }: { active: boolean; color: string }) {
  const still = useReducedMotionPref();
  const target = active ? 1 : 0;
  // Starts at its end value, so the dots don't animate when they first appear.
  const lit = useSharedValue(target);
  useEffect(() => {
    // With reduced motion the dot jumps to its new state.
    lit.set(still ? target : withTiming(target, { duration: CAROUSEL_DOT_DURATION_MS }));
  }, [lit, target, still]);
  return <Dot lit={lit} color={color} />;
}

function Dot({ lit, color }: { lit: Readonly<SharedValue<number>>; color: string }) {
  // Half lit, a dot is 7 + 13 × 0.5 = 13.5 wide and has its full colour already, as 3 × 0.5 is
  // capped at 1.
  const style = useAnimatedStyle(() => ({
    width: CAROUSEL_DOT.width + (CAROUSEL_DOT.activeWidth - CAROUSEL_DOT.width) * lit.get(),
    // The colour is there at a third of the way, while the width still grows.
    backgroundColor: interpolateColor(Math.min(1, 3 * lit.get()), [0, 1], [RESTING_COLOR, color]),
  }));
  return <AnimatedView style={[DOT_STYLE, style]} />;
}
