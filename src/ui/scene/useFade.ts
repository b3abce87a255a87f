import { useEffect } from 'react';
import { useAnimatedStyle, useSharedValue, type WithTimingConfig, withTiming } from 'react-native-reanimated';

/** The opacity of a piece that comes and goes. */
export function useFade(shown: boolean, timing: WithTimingConfig) {
  const opacity = useSharedValue(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a timing written in place is new each time.
  useEffect(() => {
    opacity.set(withTiming(shown ? 1 : 0, timing));
  }, [opacity, shown]);
  return useAnimatedStyle(() => ({ opacity: opacity.get() }));
}
