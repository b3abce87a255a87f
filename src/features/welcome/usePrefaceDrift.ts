import { useEffect } from 'react';
import { clamp, useFrameCallback, useSharedValue } from 'react-native-reanimated';
import { TILT_REST } from '@/ui/chrome/useTilt';

const FRAME_MS = 1000 / 60;
/** The share of its way that the lean covers in one such frame. */
const EASE_PER_FRAME = 0.07;
/** A phone leaning this far has taken the scene over from its idle wandering. */
const TILT_TAKEOVER = 0.35;
const WANDER_X = { speed: 0.36, phase: 0, reach: 0.6 };
const WANDER_Y = { speed: 0.25, phase: 1.3, reach: 0.45 };

/** Sways the scene slowly by itself and leans it with the phone; `tilt` is the sensor's to write. */
export function usePrefaceDrift({ off, paused }: { off: boolean; paused: boolean }) {
  const clock = useSharedValue(0);
  const leanX = useSharedValue(0);
  const leanY = useSharedValue(0);
  const tilt = useSharedValue(TILT_REST);

  const frames = useFrameCallback(({ timeSincePreviousFrame }) => {
    const passed = timeSincePreviousFrame ?? FRAME_MS;
    const seconds = clock.get() + passed / 1000;
    clock.set(seconds);
    const { x, y } = tilt.get();
    const idle = 1 - Math.min(1, Math.max(Math.abs(x), Math.abs(y)) / TILT_TAKEOVER);
    const goal = (lean: number, { speed, phase, reach }: typeof WANDER_X) =>
      clamp(lean + idle * reach * Math.sin(speed * seconds + phase), -1, 1);
    const pull = 1 - (1 - EASE_PER_FRAME) ** (passed / FRAME_MS);
    leanX.set(leanX.get() + (goal(x, WANDER_X) - leanX.get()) * pull);
    leanY.set(leanY.get() + (goal(y, WANDER_Y) - leanY.get()) * pull);
  }, false);

  useEffect(() => {
    frames.setActive(!off && !paused);
    if (!off) return;
    leanX.set(0);
    leanY.set(0);
  }, [frames, off, paused, leanX, leanY]);

  return { clock, leanX, leanY, tilt };
}
