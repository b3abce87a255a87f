import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { wasLost } from '@/session/sending/wasLost';
import type { LiveWorkout } from '../cache/liveWorkout';
import { loggedDurationSeconds } from './summaryView';

/** Ends the running workout, with all that was done in it. In a cellar the service hears of that later. */
export async function endWorkout(
  workout: LiveWorkout,
  input: { sessionId: string; effortRating: number | null },
): Promise<WorkoutSessionView> {
  try {
    await workout.flush();
    return (await workout.writes.finish(input)).session;
  } catch (error) {
    const running = workout.shown.get()?.session;
    if (!wasLost(error) || running?.id !== input.sessionId) throw error;
    const ended = endedNow(running);
    workout.endUnheard(ended);
    return ended;
  }
}

/** As the service will tell it. */
function endedNow(session: WorkoutSessionView): WorkoutSessionView {
  const isWhole = session.exercises.every(
    ({ skippedAt, sets }) => skippedAt !== null || sets.some(({ setKind }) => setKind === 'working'),
  );
  return {
    ...session,
    status: isWhole ? 'completed' : 'completed_partial',
    completionReason: 'user_finished',
    reasonConfirmed: true,
    finalizedAt: new Date().toISOString(),
    durationSeconds: loggedDurationSeconds(session),
  };
}
