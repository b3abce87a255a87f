import { useAnimatedStyle, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';

const SWINGS = [-1, 1, -0.6, 0.6, -0.3, 0];
const SWING_MS = 55;

/** Shakes a view from side to side, by so many points. */
export function useShake(reach: number) {
  const place = useSharedValue(0);
  const style = useAnimatedStyle(() => ({ transform: [{ translateX: place.get() }] }));
  const shake = () =>
    place.set(withSequence(...SWINGS.map((swing) => withTiming(swing * reach, { duration: SWING_MS }))));
  return { style, shake };
}
