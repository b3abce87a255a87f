import { useEffect } from 'react';
import { useAnimatedStyle, useSharedValue, type WithTimingConfig, withTiming } from 'react-native-reanimated';

/** The opacity of a piece that comes and goes; at once where nothing may move. */
export function useFade(shown: boolean, still: boolean, timing: WithTimingConfig) {
  const target = shown ? 1 : 0;
  const opacity = useSharedValue(still ? target : 0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a timing written in place is new each time.
  useEffect(() => {
    opacity.set(still ? target : withTiming(target, timing));
  }, [opacity, target, still]);
  return useAnimatedStyle(() => ({ opacity: opacity.get() }));
}
