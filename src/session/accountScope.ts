import { useEffect } from 'react';
import { sha256Hex } from '@/platform/crypto';

/**
 * Names the trainee's account in the keys of device records that outlive a session: a digest of the verified phone
 * number, so that the next trainee on this phone never reads them.
 */
export type AccountScope = string;

let current: AccountScope | null = null;
const listeners = new Set<() => void>();

export async function accountScopeOf(verifiedPhone: string | null | undefined): Promise<AccountScope | null> {
  if (!verifiedPhone) return null;
  try {
    return await sha256Hex(verifiedPhone);
  } catch (error) {
    console.error('[account-scope] could not digest the account', error);
    return null;
  }
}

export const currentAccountScope = (): AccountScope | null => current;

export function publishAccountScope(scope: AccountScope | null): void {
  if (scope === current) return;
  current = scope;
  for (const listener of listeners) listener();
}

export function subscribeAccountScope(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export function resetAccountScope(): void {
  current = null;
  listeners.clear();
}

/** Keeps the current scope in step with the signed-in trainee's phone number. */
export function useAccountScope(verifiedPhone: string | null | undefined): void {
  useEffect(() => {
    if (!verifiedPhone) {
      publishAccountScope(null);
      return;
    }
    let wanted = true;
    accountScopeOf(verifiedPhone).then((scope) => {
      if (wanted) publishAccountScope(scope);
    });
    return () => {
      wanted = false;
    };
  }, [verifiedPhone]);
}
