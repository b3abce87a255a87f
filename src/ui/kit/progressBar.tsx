/*
 * Draws a horizontal bar that either fills to a known share or, without one, shows that something
 * is under way. A known share goes through `toPercent` and becomes the fill's width. An open-ended
 * wait gets a segment that crosses the track again and again, or a fill that stands still under
 * reduced motion. The crossing needs the track's measured width, so it starts only after the first
 * layout.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { AnimatedView } from './animatedViews';
import { cn } from './classList';
import { CONTROL_DIRECTIONS, type Direction } from './controlDirection';
import { LTR_LAYOUT_STYLE } from './direction';
import { useReducedMotionPref } from './motion';
import { progressTraits } from './progressTraits';
import { toPercent } from './text/numberModel';

const PROGRESS_BAR_TRACK_HEIGHT = { sm: 5, md: 8, lg: 9 };
const PROGRESS_BAR_RADIUS = { sm: 3, md: 999, lg: 999 };
const PROGRESS_BAR_FILL_CLASS = { brand: 'bg-brand', ink: 'bg-primary', warning: 'bg-warning' };
/** The share of the track that the moving segment takes. */
const PROGRESS_BAR_INDETERMINATE_FRACTION = 0.4;
const PASS = { duration: 1150, easing: Easing.inOut(Easing.ease) };

interface ProgressBarProps {
  /** From 0 to 1. Without it the wait is open-ended, and something moves. */
  value?: number;
  tone?: keyof typeof PROGRESS_BAR_FILL_CLASS;
  size?: keyof typeof PROGRESS_BAR_TRACK_HEIGHT;
  /** Where it fills to. */
  direction?: Direction;
  /** What it measures. */
  accessibilityLabel?: string;
  className?: string;
  testID?: string;
}

export function ProgressBar({
  value,
  tone = 'brand',
  size = 'sm',
  direction = 'rtl',
  accessibilityLabel,
  className,
  testID,
}: ProgressBarProps) {
  const still = useReducedMotionPref();
  // Only a missing value means open-ended; 0 is a share like others and gives an empty track.
  // `progressTraits` rounds with the same function, so the number read out matches the width.
  const percent = value === undefined ? undefined : toPercent(value);
  const fill = { color: PROGRESS_BAR_FILL_CLASS[tone], radius: PROGRESS_BAR_RADIUS[size] };
  const { style, ...layout } = CONTROL_DIRECTIONS[direction].view;
  return (
    <View
      {...layout}
      {...progressTraits(accessibilityLabel, value)}
      testID={testID}
      className={cn('w-full flex-row overflow-hidden bg-muted', className)}
      style={[style, { height: PROGRESS_BAR_TRACK_HEIGHT[size], borderRadius: fill.radius }]}
    >
      {percent === undefined && !still ? (
        <Sweep {...fill} direction={direction} />
      ) : (
        <View
          className={cn('h-full', fill.color)}
          style={{
            width: `${percent ?? PROGRESS_BAR_INDETERMINATE_FRACTION * 100}%`,
            borderRadius: fill.radius,
          }}
        />
      )}
    </View>
  );
}

interface SweepProps {
  color: string;
  radius: number;
  direction: Direction;
}

/** A segment that crosses the whole track, from outside one edge to outside the other. */
function Sweep({ color, radius, direction }: SweepProps) {
  const [track, setTrack] = useState(0);
  const segment = track * PROGRESS_BAR_INDETERMINATE_FRACTION;
  // Offsets from the track's left edge. A track of 200 has a segment of 80: from right to left it
  // goes from 200 to -80, and halfway it stands at 60.
  const [from, to] = direction === 'rtl' ? [track, -segment] : [-segment, track];
  const progress = useSharedValue(0);
  useEffect(() => {
    if (track === 0) return;
    // A new width starts the pass over: the repeat returns to the value it began with, so
    // beginning midway would cut every later pass short.
    progress.set(0);
    // Repeats without end and without reversing. The jump back to the start isn't seen, as both
    // ends lie outside the clipped track.
    progress.set(withRepeat(withTiming(1, PASS), -1));
    return () => cancelAnimation(progress);
  }, [track, progress]);
  const moving = useAnimatedStyle(() => ({
    transform: [{ translateX: from + progress.get() * (to - from) }],
  }));
  return (
    <View
      className="flex-1"
      style={LTR_LAYOUT_STYLE}
      onLayout={({ nativeEvent }) => setTrack(nativeEvent.layout.width)}
    >
      <AnimatedView
        className={cn('absolute inset-y-0 left-0', color)}
        style={[{ width: segment, borderRadius: radius }, moving]}
      />
    </View>
  );
}
