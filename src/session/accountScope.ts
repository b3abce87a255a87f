import { useEffect } from 'react';
import { sha256Hex } from '@/platform/crypto';
import { createSharedState } from '@/platform/sharedState';

/**
 * Names the trainee's account in the keys of device records that outlive a session: a digest of the verified phone
 * number, so that the next trainee on this phone never reads them.
 */
export type AccountScope = string;

export const accountScope = createSharedState<AccountScope | null>(null);

export async function accountScopeOf(verifiedPhone: string | null | undefined): Promise<AccountScope | null> {
  if (!verifiedPhone) return null;
  try {
    return await sha256Hex(verifiedPhone);
  } catch (error) {
    console.error('[account-scope] could not digest the account', error);
    return null;
  }
}

/** Keeps the current scope in step with the signed-in trainee's phone number. */
export function useAccountScope(verifiedPhone: string | null | undefined): void {
  useEffect(() => {
    if (!verifiedPhone) {
      accountScope.set(null);
      return;
    }
    let wanted = true;
    accountScopeOf(verifiedPhone).then((scope) => {
      if (wanted) accountScope.set(scope);
    });
    return () => {
      wanted = false;
    };
  }, [verifiedPhone]);
}
