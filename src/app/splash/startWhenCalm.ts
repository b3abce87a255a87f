import { useFrameCallback, useSharedValue } from 'react-native-reanimated';

const CALM_FRAME_MS = 25;
const CALM_FRAMES = 4;
export const CALM_WAIT_MAX_MS = 1200;

/**
 * Runs `start` on the UI thread, once, when the display has settled into smooth frames or has been waited for long
 * enough. It watches every frame: mount it only while there is something to start.
 */
export function StartWhenCalm({ start }: { start: () => void }): null {
  const started = useSharedValue(false);
  const calm = useSharedValue(0);
  const waited = useSharedValue(0);

  useFrameCallback(({ timeSincePreviousFrame }) => {
    if (started.get()) return;
    const interval = timeSincePreviousFrame ?? 0;
    calm.set(interval > 0 && interval < CALM_FRAME_MS ? calm.get() + 1 : 0);
    waited.set(waited.get() + interval);
    if (calm.get() < CALM_FRAMES && waited.get() < CALM_WAIT_MAX_MS) return;
    started.set(true);
    start();
  });
  return null;
}
