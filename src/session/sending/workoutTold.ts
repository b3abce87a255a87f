import type { TraineeApiClient } from '@/contracts/client';
import { errorCode, withRequestDeadline } from '@/session/failures';

/** Without a connection it would take for ever. */
const LONGEST_WAIT_MS = 4000;

const ways = new WeakMap<TraineeApiClient, () => Promise<void>>();

/** The workout brings the way, also for areas that know nothing of it. */
export const tellWorkoutBy = (api: TraineeApiClient, tell: () => Promise<void>): void =>
  void ways.set(api, tell);

/**
 * Settles when the service has heard all that was done in the workout, or after a few seconds without that; answers which.
 * While it takes one that has just ended for a running one, it changes no programme and offers no other session.
 */
export async function workoutTold(api: TraineeApiClient): Promise<boolean> {
  const tell = ways.get(api) ?? (async () => {});
  return withRequestDeadline(new AbortController().signal, tell, LONGEST_WAIT_MS).then(
    () => true,
    () => false,
  );
}

/** Changes the programme. Where the service still took the workout for a running one, it is asked again once it has heard. */
export async function onceWorkoutTold<Answer>(
  api: TraineeApiClient,
  change: () => Promise<Answer>,
): Promise<Answer> {
  const isTold = await workoutTold(api);
  try {
    return await change();
  } catch (error) {
    const isTooEarly = !isTold && errorCode(error) === 'REBUILD_BLOCKED_BY_SESSION';
    if (!isTooEarly || !(await workoutTold(api))) throw error;
    return change();
  }
}
