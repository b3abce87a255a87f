import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import {
  makeMutable,
  type SharedValue,
  useAnimatedStyle,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { progressTraits } from '@/ui/kit/progressTraits';
import { changedSegments } from './changedSegments';

const FILL_MS = 260;

/** `fill` runs from 0 to 1. */
export type ProgressSegment = { id: string | number; fill: number };

interface SegmentedProgressBarProps {
  /** Their number stays the same for the life of the bar. */
  segments: readonly ProgressSegment[];
  /** Whose progress it is, for screen readers. */
  accessibilityLabel: string;
}

/** Segments that fill one after another. */
export function SegmentedProgressBar({ segments, accessibilityLabel }: SegmentedProgressBarProps) {
  const [fills] = useState(() => segments.map(() => makeMutable(0)));
  const drawn = useRef(fills.map(() => 0));
  useEffect(() => {
    const next = segments.map(({ fill }) => fill);
    changedSegments(drawn.current, next).forEach(({ index, fill }, place) => {
      fills[index]?.set(withDelay(place * FILL_MS, withTiming(fill, { duration: FILL_MS })));
    });
    drawn.current = next;
  }, [segments, fills]);
  const share = segments.reduce((sum, { fill }) => sum + fill, 0) / segments.length;
  return (
    <View
      {...RTL_ATTRIBUTE}
      {...progressTraits(accessibilityLabel, share)}
      style={RTL_ROOT_STYLE}
      className="flex-row gap-1.5"
    >
      {segments.map(({ id }, index) => (
        <View key={id} className="h-1 flex-1 overflow-hidden rounded-full bg-foreground/10">
          {fills[index] && <Fill share={fills[index]} />}
        </View>
      ))}
    </View>
  );
}

/** Moves in from the right, so that its end stays round. */
function Fill({ share }: { share: SharedValue<number> }) {
  const place = useAnimatedStyle(() => ({
    // Next to the track it would still leave a speck on its edge.
    opacity: share.get() === 0 ? 0 : 1,
    transform: [{ translateX: `${100 * (1 - share.get())}%` }],
  }));
  return <AnimatedView className="flex-1 rounded-full bg-brand" style={place} />;
}
