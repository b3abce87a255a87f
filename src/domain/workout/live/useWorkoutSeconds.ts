import { useElapsedSeconds } from '@/domain/words/elapsedTime';
import { useActiveWorkoutSession } from '../cache/useActiveWorkoutSession';
import { workoutClock } from './workoutClock';

/** What the running workout's clock shows, in whole seconds; the reader renders again at each. */
export function useWorkoutSeconds(): number {
  const session = useActiveWorkoutSession().data?.session;
  const clock = session && workoutClock(session);
  const ticking = useElapsedSeconds(clock?.startedAt ?? '');
  return clock?.stoppedAt ?? ticking;
}
