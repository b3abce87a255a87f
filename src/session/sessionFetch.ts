import { randomUUID } from '@/platform/crypto';
import { type HttpFetch, httpFetch } from '@/platform/http';
import type { SessionAdapter } from './adapter';
import { AUTH_REFRESH_UNAVAILABLE, abortError, failure, SESSION_CHANGED } from './failures';
import { guardResponseBody } from './guardedResponse';
import { headersOf, sessionInit } from './requestHeaders';

/** A token this close to its end is renewed before it is sent. */
export const EXPIRY_MARGIN_MS = 30_000;
/** For calls whose caller set no deadline of their own. */
export const TRANSPORT_TIMEOUT_MS = 120_000;

export type RefreshOutcome = 'refreshed' | 'unavailable' | 'unauthenticated' | 'revoked';

/** What the transport may ask of the session, and do to it. */
export type SessionAccess = {
  getAccessToken: () => string | null;
  /** Grows whenever the signed-in session ends, is replaced, or can't be restored. */
  getSessionGeneration: () => number;
  getAccessTokenExpiresAt: () => number | null;
  refresh: () => Promise<RefreshOutcome>;
  clear: () => Promise<void>;
  revoke: () => Promise<void>;
};

/**
 * The fetch of a signed-in trainee: it renews the token, settles a 401 or 403 with the session, and fails with
 * "SESSION_CHANGED" as soon as the session in which the call began is over, even halfway through the answer.
 */
export function createSessionFetch(
  adapter: SessionAdapter,
  access: SessionAccess,
  next: HttpFetch = httpFetch,
): HttpFetch {
  return async (input, init) => {
    const options = withTransportDeadline(init);
    const generation = access.getSessionGeneration();
    const checkSession = () => {
      if (access.getSessionGeneration() !== generation) {
        throw failure('session changed while request was in flight', SESSION_CHANGED);
      }
    };
    // A body can be sent once only, so the second attempt needs a copy made before the first.
    const [first, second] = input instanceof Request ? [input.clone(), input.clone()] : [input, input];
    const requestId = randomUUID();

    const send = (attempt: typeof input) => {
      checkSession();
      const identity = sessionInit(adapter.kind, access.getAccessToken(), headersOf(attempt, options));
      identity.headers.set('x-request-id', requestId);
      return next(attempt, { ...options, ...identity });
    };
    const refresh = () => unlessAborted(access.refresh(), options.signal);
    const guarded = (response: Response) => {
      checkSession();
      return guardResponseBody(response, checkSession);
    };

    const expiresAt = access.getAccessTokenExpiresAt();
    const expiring = expiresAt !== null && Date.now() >= expiresAt - EXPIRY_MARGIN_MS;
    const earlyOutcome = expiring ? await refresh() : null;

    const response = await send(first);
    checkSession();
    if (response.status === 403) await access.revoke();
    if (response.status !== 401) return guarded(response);

    const outcome = earlyOutcome === null || earlyOutcome === 'refreshed' ? await refresh() : earlyOutcome;
    checkSession();
    if (outcome === 'unavailable') {
      const url = input instanceof Request ? input.url : String(input);
      throw failure(
        `session refresh unavailable while arbitrating 401 from ${url}`,
        AUTH_REFRESH_UNAVAILABLE,
        401,
      );
    }
    if (outcome !== 'refreshed') return guarded(response);

    const resent = await send(second);
    // Another trainee may have signed in meanwhile; this refusal isn't theirs.
    checkSession();
    if (resent.status === 403) await access.revoke();
    if (resent.status === 401) await access.clear();
    return guarded(resent);
  };
}

/** Without a caller's signal, gives the whole call up in the end, the reading of its answer included. */
export function withTransportDeadline(init: RequestInit = {}): RequestInit & { signal: AbortSignal } {
  const { signal } = init;
  if (signal) return { ...init, signal };
  const deadline = new AbortController();
  setTimeout(() => deadline.abort(), TRANSPORT_TIMEOUT_MS);
  return { ...init, signal: deadline.signal };
}

/** Stops waiting when the signal aborts. What is waited for goes on: others may wait for it too. */
function unlessAborted<T>(pending: Promise<T>, signal: AbortSignal): Promise<T> {
  return new Promise((resolve, reject) => {
    const abort = () => reject(abortError('aborted'));
    pending.then(resolve, reject).finally(() => signal.removeEventListener('abort', abort));
    if (signal.aborted) abort();
    else signal.addEventListener('abort', abort);
  });
}

export const fetchAvatar = (
  adapter: SessionAdapter,
  access: SessionAccess,
  next: HttpFetch = httpFetch,
): Promise<Response> => createSessionFetch(adapter, access, next)(adapter.avatarUrl);

/** For an image loader that makes its own request. */
export const createAvatarRequest = (adapter: SessionAdapter, accessToken: string | null) => ({
  url: adapter.avatarUrl,
  init: sessionInit(adapter.kind, accessToken),
});
