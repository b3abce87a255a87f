/*
 * Drives two opposite shared values from `expanded`: `progress` for the map and `board` for the
 * opacity of what lies around it. Both start at their targets, so the first render shows no
 * motion.
 */
import { useEffect } from 'react';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useReducedMotionPref } from '@/ui/kit/motion';

const GLIDE = Easing.bezier(0.22, 1, 0.36, 1);
const OPEN = { map: { duration: 620, easing: GLIDE }, board: { duration: 180 } };
const BACK = { map: { duration: 520, easing: GLIDE }, board: { duration: 260 } };

/** Takes the map from its window on the board to the whole screen and back; `progress` goes from 0 to 1. */
export function useLiveMapMotion(expanded: boolean) {
  const still = useReducedMotionPref();
  const progress = useSharedValue(expanded ? 1 : 0);
  const board = useSharedValue(expanded ? 0 : 1);
  useEffect(() => {
    const target = expanded ? 1 : 0;
    const { map, board: fade } = expanded ? OPEN : BACK;
    // With reduced motion both values jump to their targets, so the end state is the same either
    // way.
    progress.set(still ? target : withTiming(target, map));
    board.set(still ? 1 - target : withTiming(1 - target, fade));
  }, [progress, board, expanded, still]);
  return { progress, boardStyle: useAnimatedStyle(() => ({ opacity: board.get() })) };
}
