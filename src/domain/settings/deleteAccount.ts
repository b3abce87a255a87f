import type { TraineeApiClient } from '@/contracts/client';
import { accountScope } from '@/session/accountScope';
import { forgetAccountRecords } from '@/session/deviceRecords';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { sendAgain } from '@/session/sending/sendAgain';
import { wasLost } from '@/session/sending/wasLost';
import type { Session } from '@/session/useSession';

async function erase({ account }: TraineeApiClient): Promise<void> {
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

/**
 * Erases the trainee's account for good, and what this phone keeps of it, and signs out. Where this fails, nothing has
 * been erased as far as we know, and nothing else has happened.
 */
export async function deleteAccount({ api, logout }: Pick<Session, 'api' | 'logout'>): Promise<void> {
  const account = accountScope.get();
  await erase(api);
  const signedOut = logout().catch((error: unknown) => {
    console.warn('[settings] the erased account could not be signed out on the server', error);
  });
  if (account) await forgetAccountRecords(account);
  await signedOut;
}
