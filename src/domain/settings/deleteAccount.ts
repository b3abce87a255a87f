import type { TraineeApiClient } from '@/contracts/client';
import { accountScope } from '@/session/accountScope';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { sendAgain } from '@/session/sending/sendAgain';
import { mayStillGoThrough, wasLost } from '@/session/sending/wasLost';
import type { Session } from '@/session/useSession';
import { forgetErasedAccount, noteErasure } from './erasureAsked';

/** The sessions, each known by its client, in which an erasure may have happened though nobody said so. */
const mayBeErased = new WeakSet<TraineeApiClient>();

async function erase(api: TraineeApiClient): Promise<void> {
  try {
    await sendAgain((signal) => api.account.delete(undefined, { signal }), {
      isWorthMore(error) {
        if (wasLost(error)) mayBeErased.add(api);
        return mayStillGoThrough(error);
      },
    });
  } catch (error) {
    // Nobody knows an erased trainee any more: asking once again, also by another press, ends the session.
    if (!mayBeErased.has(api) || errorCode(error) !== SESSION_CHANGED) throw error;
  }
}

/**
 * Erases the trainee's account for good, and what this phone keeps of it, and signs out. Where this fails, nothing has
 * been erased as far as we know, and nothing else has happened.
 */
export async function deleteAccount({ api, logout }: Pick<Session, 'api' | 'logout'>): Promise<void> {
  const account = accountScope.get();
  await noteErasure(account);
  await erase(api).catch(async (error: unknown) => {
    if (!mayBeErased.has(api)) await noteErasure(null);
    throw error;
  });
  const signedOut = logout().catch((error: unknown) => {
    console.warn('[settings] the erased account could not be signed out on the server', error);
  });
  await forgetErasedAccount();
  await signedOut;
}
