import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { isPause, trainedTime } from '@/contracts/workoutSession/trainedTime';

export interface WorkoutClock {
  /** An ISO time, from which the clock counts. */
  startedAt: string;
  /** Whole seconds at which it stands; null while it runs. */
  stoppedAt: number | null;
}

/** The clock of a running workout. One that was left and is taken up again goes on with the next set. */
export function workoutClock(
  session: Pick<WorkoutSessionView, 'startedAt' | 'lastActivityAt' | 'exercises'>,
): WorkoutClock {
  const { trainedMs, until } = trainedTime(session);
  const hasPaused = isPause(Date.parse(session.lastActivityAt) - until);
  return {
    startedAt: new Date(until - trainedMs).toISOString(),
    stoppedAt: hasPaused ? Math.floor(trainedMs / 1000) : null,
  };
}
