import { useEffect } from 'react';
import { type SharedValue, useFrameCallback, useSharedValue } from 'react-native-reanimated';

/** Milliseconds since the clock's first frame. It stands still while not active, and then shows the whole time. */
export function useFrameClock(active: boolean): SharedValue<number> {
  const startedAt = useSharedValue(-1);
  const elapsed = useSharedValue(0);
  const frames = useFrameCallback(({ timestamp }) => {
    if (startedAt.get() < 0) startedAt.set(timestamp);
    elapsed.set(timestamp - startedAt.get());
  }, false);
  useEffect(() => frames.setActive(active), [frames, active]);
  return elapsed;
}
