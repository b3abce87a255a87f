/*
 * Shows three dots that rise and brighten one after the other, round and round. Each runs its own
 * endless animation on one shared value, started at the mount with its own delay and cancelled at
 * the unmount.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';

const DOT_SIZE = 7;
const DOT_STAGGER_MS = 160;
const DOT_LOOP_MS = 1100;
const HALF_BEAT = { duration: 0.3 * DOT_LOOP_MS, easing: Easing.inOut(Easing.ease) };
/**
 * What the two halves leave of the loop: 1100 - 2 × 330 = 440 ms at rest.
 */
const REST = { duration: DOT_LOOP_MS - 2 * HALF_BEAT.duration };
const RISE = 3;

/** Somebody is writing. */
export const TypingDots = ({ color }: { color: string }) => (
  <View className="flex-row gap-1.5">
    <Dot delay={0} color={color} />
    <Dot delay={DOT_STAGGER_MS} color={color} />
    <Dot delay={2 * DOT_STAGGER_MS} color={color} />
  </View>
);

function Dot({ delay, color }: { delay: number; color: string }) {
  const beat = useSharedValue(0);
  useEffect(() => {
    const once = withSequence(withTiming(1, HALF_BEAT), withTiming(0, HALF_BEAT), withTiming(0, REST));
    // The delay is outside the repeat, so it is waited for once and the dots keep their distance
    // of 160 ms in all later rounds.
    beat.set(withDelay(delay, withRepeat(once, -1)));
    return () => cancelAnimation(beat);
  }, [beat, delay]);
  // At a beat of 0 a dot has an opacity of 0.35 and lies low; at 1 it is opaque and 3 higher.
  const bounce = useAnimatedStyle(() => ({
    opacity: 0.35 + 0.65 * beat.get(),
    transform: [{ translateY: -RISE * beat.get() }],
  }));
  const size = { width: DOT_SIZE, height: DOT_SIZE, backgroundColor: color };
  return <AnimatedView className="rounded-full" style={[size, bounce]} />;
}
