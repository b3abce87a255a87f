import { useEffect } from 'react';
import { Easing, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { PRESS_SPRING } from './motion';

const PAINT = { duration: 200, easing: Easing.out(Easing.quad) };

/** How far a tick has come, from 0 to 1: `size` springs, `paint` is for its colours. */
export function useTickMotion(ticked: boolean) {
  const target = ticked ? 1 : 0;
  const size = useSharedValue(target);
  const paint = useSharedValue(target);
  useEffect(() => {
    size.set(withSpring(target, PRESS_SPRING));
    paint.set(withTiming(target, PAINT));
  }, [target, size, paint]);
  return { size, paint };
}
