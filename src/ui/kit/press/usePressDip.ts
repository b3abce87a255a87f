import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { PRESS_SPRING, useReducedMotionPref } from '../motion';

interface PressDip {
  /** The share of its size that a fully pressed view loses. */
  scale: number;
  /** The share of its opacity. With it, the view can't have an opacity of its own. */
  opacity?: number;
}

/** Lets a view give way under the finger, on the UI thread. */
export function usePressDip({ scale, opacity }: PressDip) {
  const still = useReducedMotionPref();
  const progress = useSharedValue(0);
  const style = useAnimatedStyle(() => {
    const transform = [{ scale: 1 - scale * progress.get() }];
    return opacity === undefined ? { transform } : { transform, opacity: 1 - opacity * progress.get() };
  });
  const press = (down: boolean) => {
    const target = down ? 1 : 0;
    progress.set(still ? target : withSpring(target, PRESS_SPRING));
  };
  return { style, press };
}
