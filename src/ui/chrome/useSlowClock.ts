import { useEffect } from 'react';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';

/** Nobody tells these steps of a slow sway from a move with every frame, which would keep the phone awake. */
const STEP_MS = 100;

/** Milliseconds, in steps, for what sways slowly. It stands still while not active, and goes on from there. */
export function useSlowClock(active: boolean): SharedValue<number> {
  const elapsed = useSharedValue(0);
  useEffect(() => {
    if (!active) return;
    const steps = setInterval(() => elapsed.set(elapsed.get() + STEP_MS), STEP_MS);
    return () => clearInterval(steps);
  }, [elapsed, active]);
  return elapsed;
}
