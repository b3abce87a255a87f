import type { TraineeApiClient } from '@/contracts/client';
import { withRequestDeadline } from '@/session/failures';

/** Without a connection it would take for ever. */
const LONGEST_WAIT_MS = 4000;

const ways = new WeakMap<TraineeApiClient, () => Promise<void>>();

/** The workout brings the way, also for areas that know nothing of it. */
export const tellWorkoutBy = (api: TraineeApiClient, tell: () => Promise<void>): void =>
  void ways.set(api, tell);

/**
 * Settles when the service has heard all that was done in the workout, or after a few seconds without that. While it takes
 * one that has just ended for a running one, it changes no programme and offers no other session.
 */
export async function workoutTold(api: TraineeApiClient): Promise<void> {
  const tell = ways.get(api);
  if (tell) await withRequestDeadline(new AbortController().signal, tell, LONGEST_WAIT_MS).catch(() => {});
}
