/*
 * Asks the platform to keep the app running during a workout, and asks again whenever a walk
 * session's end or release, or a return to the app, may have undone it. Starts and ends share one
 * queue, so an end asked for during a start comes after it.
 */
import { onAppReturn } from '@/platform/appState';
import { type KeepAliveModule, keepAliveModule } from '@/platform/strengthKeepAlive';
import { onWalkSessionReleased, onWalkSessionState } from '@/platform/walkSession';
import { oneAtATime } from '@/session/oneAtATime';
import { stopAll } from '@/session/stopAll';
import { liveActivity } from './liveActivity';

const inTurn = oneAtATime();

export const createStrengthKeepAlive = (
  native: KeepAliveModule | null,
  warn: (text: string, error: unknown) => void,
) => ({
  start: (): Promise<boolean> =>
    inTurn(async () => {
      try {
        // The question of support stands inside the try as well: if it throws, the answer is false
        // with a warning, and callers needn't catch.
        return native?.isSupported() ? await native.start() : false;
      } catch (error) {
        warn('[strength-keep-alive] failed to start', error);
        return false;
      }
    }),
  end: (): Promise<void> =>
    inTurn(async () => {
      try {
        if (native?.isSupported()) await native.end();
      } catch (error) {
        warn('[strength-keep-alive] failed to end', error);
      }
    }),
});

const strengthKeepAlive = createStrengthKeepAlive(keepAliveModule, console.warn);

/** Keeps the app alive in the background; answers the function that ends it. A walk that ends would take it along. */
export function keepWorkoutAlive(): () => void {
  // Without live activities nothing is started, so there is nothing to end either.
  if (!liveActivity.isSupported()) return () => {};
  const { start, end } = strengthKeepAlive;
  start();
  return stopAll([
    onWalkSessionState(({ state }) => {
      if (state === 'ended' || state === 'failed') start();
    }),
    onWalkSessionReleased(start),
    onAppReturn(start),
    end,
  ]);
}
