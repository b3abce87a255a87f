import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { loggedDurationSeconds } from '@/contracts/workoutSession/trainedTime';
import { withRequestDeadline } from '@/session/failures';
import { takeRefusal } from '@/session/sending/refusals';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { hasWorked, statusAtEnd } from '../cache/finishedSession';
import type { LiveWorkout } from '../cache/liveWorkout';
import { isProvisionalSession } from '../cache/provisional';

/** In a cellar a request rather hangs than fails, and the trainee wants to go. */
const PATIENCE_MS = 5000;

/** Ends the running workout, with all that was done in it. In a cellar the service hears of that later. */
export async function endWorkout(
  workout: LiveWorkout,
  { sessionId: shownId, effortRating }: { sessionId: string; effortRating: number | null },
): Promise<WorkoutSessionView> {
  const running = () => workout.shown.get()?.session ?? null;
  // Nothing can be ended of which the service may never have heard.
  if (isProvisionalSession(running())) await soon(workout.flush);
  const before = running();
  const sessionId = before?.id ?? shownId;
  try {
    return await soon(async () => {
      workout.sendLostSets();
      // In line behind what was done: there the device keeps it, if the app is closed before its turn.
      const ended = workout.writes.finish({ sessionId, effortRating });
      workout.flush();
      return (await ended).session;
    });
  } catch (error) {
    // Where only the answer got lost, nothing runs any more.
    const session = running() ?? before;
    if (!mayStillGoThrough(error) || session?.id !== sessionId) throw error;
    // That it isn't saved yet is no news.
    takeRefusal(error);
    const ended = endedNow(session);
    workout.endUnheard(ended);
    return ended;
  }
}

const soon = <Answer>(call: () => Promise<Answer>) =>
  withRequestDeadline(new AbortController().signal, call, PATIENCE_MS);

/** As the service will tell it. */
const endedNow = (session: WorkoutSessionView): WorkoutSessionView => ({
  ...session,
  exercises: session.exercises.map((slot) => ({
    ...slot,
    outcome: hasWorked(slot) ? 'completed' : 'not_attempted_due_to_session_end',
  })),
  status: statusAtEnd(session),
  completionReason: 'user_finished',
  reasonConfirmed: true,
  finalizedAt: new Date().toISOString(),
  durationSeconds: loggedDurationSeconds(session),
});
