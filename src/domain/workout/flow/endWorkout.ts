import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { abortError, withRequestDeadline } from '@/session/failures';
import { wasLost } from '@/session/sending/wasLost';
import { statusAtEnd } from '../cache/finishedSession';
import type { LiveWorkout } from '../cache/liveWorkout';
import { loggedDurationSeconds } from './summaryView';

/** In a cellar a request rather hangs than fails, and the trainee wants to go. */
const PATIENCE_MS = 5000;

/** Ends the running workout, with all that was done in it. In a cellar the service hears of that later. */
export async function endWorkout(
  workout: LiveWorkout,
  input: { sessionId: string; effortRating: number | null },
): Promise<WorkoutSessionView> {
  try {
    return await withRequestDeadline(
      new AbortController().signal,
      async (signal) => {
        await workout.flush();
        if (signal.aborted) throw abortError('the workout is over already');
        return (await workout.writes.finish(input)).session;
      },
      PATIENCE_MS,
    );
  } catch (error) {
    const running = workout.shown.get()?.session;
    if (!wasLost(error) || running?.id !== input.sessionId) throw error;
    const ended = endedNow(running);
    workout.endUnheard(ended);
    return ended;
  }
}

/** As the service will tell it. */
const endedNow = (session: WorkoutSessionView): WorkoutSessionView => ({
  ...session,
  status: statusAtEnd(session),
  completionReason: 'user_finished',
  reasonConfirmed: true,
  finalizedAt: new Date().toISOString(),
  durationSeconds: loggedDurationSeconds(session),
});
