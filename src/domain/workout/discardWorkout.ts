import type { TraineeApiClient } from '@/contracts/client';
import { errorCode } from '@/session/failures';
import { sendAgain } from '@/session/sending/sendAgain';

/**
 * Throws a workout away, and no other one of its session. One that is gone already was thrown away by a request whose answer
 * got lost.
 */
export const discardWorkout = ({ workoutSession }: TraineeApiClient, sessionId: string): Promise<unknown> =>
  sendAgain<unknown>((signal) => workoutSession.discard({ sessionId, onlyThisAttempt: true }, { signal }), {
    whatHappened: () =>
      workoutSession.get({ sessionId }).then(
        () => undefined,
        (error: unknown) => errorCode(error) === 'SESSION_NOT_FOUND' || undefined,
      ),
  });
