import type { TraineeApiClient } from '@/contracts/client';
import { liveWorkout } from './liveWorkout';

/** Without a connection it would take for ever. */
const LONGEST_WAIT_MS = 4000;

/** Settles when the service has heard all that was done in the workout, or after a few seconds without that. */
export async function workoutTold(api: TraineeApiClient): Promise<void> {
  const workout = liveWorkout.made.get(api);
  if (!workout?.waiting.get().length) return;
  const enough = new Promise<void>((goOn) => setTimeout(goOn, LONGEST_WAIT_MS));
  await Promise.race([workout.flush().catch(() => {}), enough]);
}
