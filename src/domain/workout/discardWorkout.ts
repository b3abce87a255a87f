import type { TraineeApiClient } from '@/contracts/client';
import { errorCode } from '@/session/failures';
import { sendAgain } from '@/session/sending/sendAgain';

type Which = Parameters<TraineeApiClient['workoutSession']['discard']>[0];

/** Throws a workout away. One that is gone already was thrown away by a request whose answer got lost. */
export const discardWorkout = ({ workoutSession }: TraineeApiClient, which: Which): Promise<unknown> =>
  sendAgain((signal) => workoutSession.discard(which, { signal })).catch((error: unknown) => {
    if (errorCode(error) !== 'SESSION_NOT_FOUND') throw error;
  });
