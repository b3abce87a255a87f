import { useEffect, useState } from 'react';
import {
  type SharedValue,
  useFrameCallback,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { createFadeFlag } from './fade';

const LEAD_MS = 40;
const OUT_MS = 110;
const IN_MS = 190;
const CALM_FRAME_MS = 25;
const CALM_FRAMES = 3;
const WAIT_MAX_MS = 450;

/** Fades the scene out, sets the position, and fades in once the new station draws in smooth frames. */
export function useCrossFade(progress: SharedValue<number>, veil: SharedValue<number>) {
  const [fading] = useState(createFadeFlag);
  /** Smooth frames in a row, and how long the scene has waited for them; −1 while it isn't waiting. */
  const calm = useSharedValue(0);
  const waited = useSharedValue(-1);

  const cancel = () => {
    waited.set(-1);
    fading.set(false);
  };
  const frames = useFrameCallback(({ timeSincePreviousFrame }) => {
    if (waited.get() < 0) return;
    const passed = timeSincePreviousFrame ?? 0;
    calm.set(passed > 0 && passed < CALM_FRAME_MS ? calm.get() + 1 : 0);
    waited.set(waited.get() + passed);
    if (calm.get() < CALM_FRAMES && waited.get() < WAIT_MAX_MS) return;
    waited.set(-1);
    veil.set(
      withTiming(1, { duration: IN_MS }, (finished) => {
        if (finished) scheduleOnRN(cancel);
      }),
    );
  }, false);
  useEffect(() => fading.subscribe(() => frames.setActive(fading.get())), [fading, frames]);

  const jumpTo = (index: number) => {
    fading.set(true);
    waited.set(-1);
    const land = (finished?: boolean) => {
      'worklet';
      if (!finished) return;
      progress.set(index);
      calm.set(0);
      waited.set(0);
    };
    veil.set(withDelay(LEAD_MS, withTiming(0, { duration: OUT_MS }, land)));
  };

  return { fading, jumpTo, cancel };
}
