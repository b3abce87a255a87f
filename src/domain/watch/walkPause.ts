import { useWalkFlow } from '@/domain/walks/walkFlow';
import { useElapsedSeconds } from '@/domain/words/elapsedTime';
import { createSharedState, useSharedState } from '@/platform/sharedState';

/** The watch can pause the phone's walk. What it stands still doesn't count: neither now nor before. */
interface WalkPause {
  /** Epoch milliseconds; null while it goes on. */
  since: number | null;
  /** All earlier pauses together. */
  beforeMs: number;
}

export const NO_PAUSE: WalkPause = { since: null, beforeMs: 0 };
export const walkPause = createSharedState(NO_PAUSE);

/** How long the trainee has been walking at a time. */
export const movingSeconds = (
  startedAt: string,
  now: number,
  { since, beforeMs } = walkPause.get(),
): number => Math.max(0, (since ?? now) - Date.parse(startedAt) - beforeMs) / 1000;

export interface WalkClock {
  /** An ISO time, from which the clock counts. */
  startedAt: string;
  /** Whole seconds at which it stands; null while it runs. */
  stoppedAt: number | null;
}

/** The clock of the phone's activity, which leaves its pauses out; null where none is under way. */
export function useWalkClock(): WalkClock | null {
  const flow = useWalkFlow();
  const pause = useSharedState(walkPause);
  if (flow.phase !== 'walking') return null;
  const { startedAt } = flow;
  const { since, beforeMs } = pause;
  return {
    startedAt: beforeMs === 0 ? startedAt : new Date(Date.parse(startedAt) + beforeMs).toISOString(),
    stoppedAt: since === null ? null : Math.floor(movingSeconds(startedAt, since, pause)),
  };
}

/** What the clock shows, in whole seconds; 0 without one. The reader renders again at each. */
export function useClockSeconds(clock: WalkClock | null): number {
  const ticking = useElapsedSeconds(clock?.startedAt ?? '');
  return clock?.stoppedAt ?? ticking;
}
