import { healthActivityType } from '@/domain/walks/activityModes';
import { getActiveWalkMode } from '@/domain/walks/walkFlow';
import {
  canStartWalkInPast,
  isWalkSessionRunning,
  isWalkSessionSupported,
  startWalkSession,
} from '@/platform/walkSession';

/** Lets the phone count on from the start of a walk over which the app was closed. Answers whether it does. */
export async function reviveWalkSession(startedAt: string): Promise<boolean> {
  if (isWalkSessionRunning()) return true;
  const start = new Date(startedAt);
  if (!isWalkSessionSupported() || !canStartWalkInPast() || Number.isNaN(start.getTime())) return false;
  try {
    await startWalkSession(healthActivityType(getActiveWalkMode()), start);
    return true;
  } catch (error) {
    console.warn('[walk-session] could not revive the walk after a relaunch', error);
    return false;
  }
}
