import { afterWaiting } from '@/platform/afterWaiting';
import { randomUUID } from '@/platform/crypto';
import { type HttpFetch, httpFetch } from '@/platform/http';
import type { SessionAdapter } from '@/session/adapter';
import {
  AUTH_REFRESH_UNAVAILABLE,
  abortError,
  errorCode,
  failure,
  SESSION_CHANGED,
  unanswered,
} from '@/session/failures';
import { guardResponseBody } from './guardedResponse';
import { isRefusal } from './replies';
import { headersOf, sessionInit } from './requestHeaders';

/** A token this close to its end is renewed before it is sent. */
const EXPIRY_MARGIN_MS = 30_000;
/** For calls whose caller set no deadline of their own. */
export const TRANSPORT_TIMEOUT_MS = 120_000;

export type RefreshOutcome = 'refreshed' | 'unavailable' | 'unauthenticated' | 'revoked';

/** What the transport may ask of the session, and do to it. */
export type SessionAccess = {
  getAccessToken: () => string | null;
  /** Grows whenever the signed-in session ends, is replaced, or can't be restored. */
  getSessionGeneration: () => number;
  /** The one session that calls may belong to; without it, each call belongs to the session in which it begins. */
  boundTo?: number;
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
  /** The end of a fresh token that this phone's fast clock takes for over. The service will say when it is. */
  let trusted: number | null = null;
  return async (input, init) => {
    const options = withTransportDeadline(init);
    const generation = access.boundTo ?? access.getSessionGeneration();
    const checkSession = () => {
      if (access.getSessionGeneration() !== generation) {
        throw failure('session changed while request was in flight', SESSION_CHANGED);
      }
    };
    // A body can be sent once only, so the second attempt needs a copy made before the first.
    const [first, second] = input instanceof Request ? [input.clone(), input.clone()] : [input, input];
    const requestId = randomUUID();
    let sentToken: string | null = null;
    /** A refused token that is no longer the session's tells nothing about the session: another call has renewed it. */
    const isReplaced = () => access.getAccessToken() !== sentToken;

    const send = async (attempt: typeof input) => {
      checkSession();
      sentToken = access.getAccessToken();
      const identity = sessionInit(adapter.kind, sentToken, headersOf(attempt, options));
      identity.headers.set('x-request-id', requestId);
      try {
        return await next(attempt, { ...options, ...identity });
      } catch (error) {
        // Whatever else went wrong: who asked is gone, and nobody may undo anything in the next trainee's data.
        checkSession();
        throw error;
      }
    };
    const refresh = () => unlessAborted(access.refresh(), options.signal);
    const heedForbidden = async (response: Response) => {
      if (!(await isForbidden(response))) return;
      // The words of a refusal can take their time, too.
      checkSession();
      await access.revoke();
    };
    const guarded = (response: Response) => {
      checkSession();
      return guardResponseBody(response, checkSession);
    };

    checkSession();
    const expiring = isExpiring(access) && access.getAccessTokenExpiresAt() !== trusted;
    const earlyOutcome = expiring ? await refresh() : null;
    if (earlyOutcome === 'refreshed') trusted = isExpiring(access) ? access.getAccessTokenExpiresAt() : null;

    const response = await send(first);
    checkSession();
    await heedForbidden(response);
    if (response.status !== 401) return guarded(response);

    const isSettled = earlyOutcome !== null && earlyOutcome !== 'refreshed';
    const outcome = isReplaced() ? 'refreshed' : isSettled ? earlyOutcome : await refresh();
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
    await heedForbidden(resent);
    if (resent.status === 401 && !isReplaced()) await access.clear();
    return guarded(resent);
  };
}

/** A firewall's page on the way says 403 too, but not in the service's words. */
const isForbidden = async (response: Response): Promise<boolean> =>
  response.status === 403 && isRefusal(await response.clone().text());

function isExpiring({ getAccessTokenExpiresAt }: SessionAccess): boolean {
  const expiresAt = getAccessTokenExpiresAt();
  return expiresAt !== null && Date.now() >= expiresAt - EXPIRY_MARGIN_MS;
}

/**
 * Without a caller's signal, gives the whole call up in the end, the reading of its answer included. It then fails as an
 * unanswered request: the service may have carried it out.
 */
export function withTransportDeadline(init: RequestInit = {}): RequestInit & { signal: AbortSignal } {
  const { signal } = init;
  if (signal) return { ...init, signal };
  const deadline = new AbortController();
  afterWaiting(TRANSPORT_TIMEOUT_MS, () => deadline.abort(unanswered(TRANSPORT_TIMEOUT_MS)));
  return { ...init, signal: deadline.signal };
}

/** Stops waiting when the signal aborts. What is waited for goes on: others may wait for it too. */
function unlessAborted<T>(pending: Promise<T>, signal: AbortSignal): Promise<T> {
  return new Promise((resolve, reject) => {
    const abort = () => reject(errorCode(signal.reason) ? signal.reason : abortError('aborted'));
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
