/*
 * Draws a row of bars and animates each one's fill when `lit` changes. The ladder turns `lit` into
 * a filled flag for each bar, and a bar moves its own level between 0 and 1, which scales the
 * height of its fill.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { useReducedMotionPref } from '@/ui/kit/motion';

/**
 * The heights are also the React keys, so they must differ.
 */
const HEIGHTS = [13, 20, 27, 35, 44];
const STAGGER_MS = 40;
const FILL = { duration: 260, easing: Easing.out(Easing.cubic) };

interface EffortLadderProps {
  /** How many bars are full, from the lowest. */
  lit: number;
  edge: boolean;
}

/** Five bars that rise with the effort. */
export const EffortLadder = ({ lit, edge }: EffortLadderProps) => (
  <View {...DECORATIVE} className="h-11 flex-row items-end gap-1.25">
    {HEIGHTS.map((height, index) => (
      <Bar key={height} height={height} index={index} filled={index < lit} edge={edge} />
    ))}
  </View>
);

interface BarProps {
  height: number;
  index: number;
  filled: boolean;
  edge: boolean;
}

function Bar({ height, index, filled, edge }: BarProps) {
  const still = useReducedMotionPref();
  const level = useSharedValue(filled ? 1 : 0);
  useEffect(() => {
    const target = filled ? 1 : 0;
    // They fill from the lowest up and empty from the highest down.
    const turn = filled ? index : HEIGHTS.length - 1 - index;
    // From 2 lit to 4, bars 2 and 3 wait 80 and 120 ms. Back to 2, bar 3 waits 40 ms and bar 2
    // waits 80. With reduced motion the level jumps to its target.
    level.set(still ? target : withDelay(turn * STAGGER_MS, withTiming(target, FILL)));
  }, [filled, index, still, level]);
  const fill = useAnimatedStyle(() => ({ height: height * level.get() }));
  return (
    <View className="w-1.25 justify-end overflow-hidden rounded-full bg-input-strong" style={{ height }}>
      <AnimatedView className={cn('rounded-full', edge ? 'bg-effort-edge' : 'bg-brand')} style={fill} />
    </View>
  );
}
