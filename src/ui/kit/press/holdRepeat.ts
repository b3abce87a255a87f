import { afterWaiting } from '@/platform/afterWaiting';

export const HOLD_REPEAT = { delayMs: 500, intervalMs: 125, fastAfterSteps: 12, fastIntervalMs: 60 };

/** Runs an action at once, then again and again, faster after a while, until it is stopped or no longer enabled. */
export function createHoldRepeat(action: () => void, isEnabled: () => boolean) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let repeats = 0;
  let stopWaiting = () => {};
  const stop = () => {
    stopWaiting();
    clearTimeout(timer);
  };
  const tick = () => {
    if (!isEnabled()) return;
    action();
    repeats += 1;
    const { fastAfterSteps, fastIntervalMs, intervalMs } = HOLD_REPEAT;
    timer = setTimeout(tick, repeats >= fastAfterSteps ? fastIntervalMs : intervalMs);
  };
  const start = () => {
    stop();
    repeats = 0;
    if (!isEnabled()) return;
    action();
    // A busy phone may still have to hear that the finger has gone.
    stopWaiting = afterWaiting(HOLD_REPEAT.delayMs, tick);
  };
  return { start, stop };
}
