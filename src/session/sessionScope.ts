import { sha256Hex } from '@/platform/crypto';
import { createSharedState } from '@/platform/sharedState';

/** Names the signed-in session in the keys of its device records: a digest of its id, which no record holds in the clear. */
export const sessionScope = createSharedState<string | null>(null);

export const sessionScopeOf = (sessionId: string): Promise<string> => sha256Hex(sessionId);

let latest: string | null = null;

export function publishSession(sessionId: string | null): void {
  if (sessionId === latest) return;
  latest = sessionId;
  sessionScope.set(null);
  if (!sessionId) return;
  sessionScopeOf(sessionId).then(
    (scope) => {
      if (sessionId === latest) sessionScope.set(scope);
    },
    (error) => console.error('[session] could not digest the session', error),
  );
}
