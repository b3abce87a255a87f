import type { TraineeApiClient } from '@/contracts/client';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { sendAgain } from '@/session/sending/sendAgain';
import { wasLost } from '@/session/sending/wasLost';

/** Erases the trainee's account for good. It hasn't happened for certain where this fails. */
export async function eraseAccount({ account }: Pick<TraineeApiClient, 'account'>): Promise<void> {
  let mayHaveHappened = false;
  try {
    await sendAgain((signal) => account.delete(undefined, { signal }), {
      isWorthMore(error) {
        mayHaveHappened ||= wasLost(error);
        return wasLost(error);
      },
    });
  } catch (error) {
    // Nobody knows an erased trainee any more: asking once again ends the session.
    if (!mayHaveHappened || errorCode(error) !== SESSION_CHANGED) throw error;
  }
}
