import { TRAINEE_DEVELOPMENT_LOGIN_CODE } from '@/contracts/auth/limits';
import type { TraineeApiClient } from '@/contracts/client';
import { type RefreshOutcome, TRANSPORT_TIMEOUT_MS } from '@/session/transport/sessionFetch';
import type { RefreshCredentials, SessionAdapter } from './adapter';
import { developmentOtpIsForbidden } from './developmentLogin';
import {
  errorCode,
  errorStatus,
  failure,
  REQUEST_UNANSWERED,
  SESSION_CHANGED,
  STARTUP_REQUEST_TIMEOUT_MS,
  withRequestDeadline,
} from './failures';
import { oneAtATime } from './oneAtATime';
import { sendAgain } from './sending/sendAgain';

/** Replaced whole at every change. */
export type SessionState =
  | { status: 'restoring' }
  /** The stored credentials stay: it was the connection, the device or the service that failed. */
  | { status: 'restore-unavailable' }
  /** A cookie session holds no token. */
  | { status: 'authenticated'; accessToken: string | null; expiresAt: number | null }
  | { status: 'anonymous' }
  | { status: 'revoked' };

/** Whose data the end of a session leaves to purge. */
export type CleanupTarget = { kind: 'session'; sessionId: string } | { kind: 'all' } | null;

export type RestoreFailure = { code: string; status?: number };

type AuthClient = Pick<TraineeApiClient['auth'], 'request' | 'verify' | 'refresh' | 'logout'>;
type SessionResult = Awaited<ReturnType<AuthClient['verify']>>;
type RestorePhase = 'storage' | 'refresh';

const RESTORE_RETRY_DELAY_MS = 500;
export const KEYCHAIN_READ_FAILED = 'KEYCHAIN_READ_FAILED';
export const NETWORK_FAILED = 'NETWORK_FAILED';

/**
 * Owns the signed-in session. Everything that waits remembers the generation it began in and drops its result when
 * that has moved on, so that nothing of one session ends up in another.
 */
export function createSessionController(adapter: SessionAdapter, auth: AuthClient) {
  let state: SessionState = { status: 'restoring' };
  let sessionId: string | null = null;
  let cleanupTarget: CleanupTarget = null;
  let generation = 0;
  let pendingRefresh: Promise<RefreshOutcome> | null = null;
  let restoreFailure: RestoreFailure | null = null;
  /** Cuts off the codes that are on their way. */
  let codes = new AbortController();
  const listeners = new Set<(state: SessionState) => void>();
  /** For all that reads, writes or deletes the credentials. */
  const inTurn = oneAtATime();

  function setState(next: SessionState) {
    state = next;
    for (const listener of listeners) listener(next);
  }

  async function readCredentials(): Promise<RefreshCredentials | null> {
    return adapter.kind === 'native' ? inTurn(() => adapter.readRefreshCredentials()) : null;
  }

  async function deleteCredentials() {
    if (adapter.kind === 'native') await inTurn(() => adapter.deleteRefreshCredentials()).catch(() => {});
  }

  const ownTarget = (): CleanupTarget => (sessionId === null ? null : { kind: 'session', sessionId });

  function end(status: 'anonymous' | 'revoked', target: CleanupTarget) {
    const unchanged =
      state.status === status && sessionId === null && cleanupKey(cleanupTarget) === cleanupKey(target);
    if (unchanged) return;
    generation += 1;
    cleanupTarget = target;
    sessionId = null;
    // Whoever signs in next doesn't wait for it.
    pendingRefresh = null;
    setState({ status });
  }

  async function clear(target = ownTarget()) {
    end('anonymous', target);
    await deleteCredentials();
  }

  async function revoke(target = ownTarget()) {
    end('revoked', target);
    await deleteCredentials();
  }

  /** Answers whether the result still belonged to the session in which it was asked for. */
  async function applyResult(result: SessionResult, captured: number): Promise<boolean> {
    if (generation !== captured) return false;
    if (adapter.kind === 'web' && result.kind === 'web') {
      sessionId = null;
      cleanupTarget = null;
      setState({ status: 'authenticated', accessToken: null, expiresAt: null });
      return true;
    }
    if (adapter.kind !== 'native' || result.kind !== 'native') throw new Error('session transport mismatch');

    const credentials = { refreshToken: result.refreshToken, sessionId: result.sessionId };
    await inTurn(async () => {
      if (generation === captured) await adapter.writeRefreshCredentials(credentials);
    });
    if (generation !== captured) return false;
    if (sessionId !== null && sessionId !== result.sessionId) generation += 1;
    sessionId = result.sessionId;
    cleanupTarget = null;
    setState({
      status: 'authenticated',
      accessToken: result.accessToken,
      expiresAt: result.expiresAt * 1000,
    });
    return true;
  }

  function refresh(): Promise<RefreshOutcome> {
    if (pendingRefresh) return pendingRefresh;
    // Signed out there is nothing to renew, and looking for it would end the session once more, dropping a sign-in
    // under way.
    if (state.status === 'anonymous' || state.status === 'revoked') return Promise.resolve('unauthenticated');
    if (state.status === 'restore-unavailable') setState({ status: 'restoring' });
    const begun = performRefresh().finally(() => {
      if (pendingRefresh === begun) pendingRefresh = null;
    });
    pendingRefresh = begun;
    return begun;
  }

  async function performRefresh(): Promise<RefreshOutcome> {
    const captured = generation;
    const wanted = () => generation === captured;
    const restoring = state.status === 'restoring';
    let phase: RestorePhase = 'storage';
    let stored: RefreshCredentials | null = null;
    try {
      const deviceId = await adapter.getDeviceId();
      if (!wanted()) return 'unavailable';
      stored = await readCredentials();
      if (!wanted()) return 'unavailable';
      if (adapter.kind === 'native' && !stored) {
        end('anonymous', { kind: 'all' });
        return 'unauthenticated';
      }
      phase = 'refresh';
      const input = stored
        ? ({ kind: 'native', deviceId, ...stored } as const)
        : ({ kind: 'web', deviceId } as const);
      const result = await sendRefresh(async (signal) => {
        if (!wanted()) throw failure('nobody waits for this refresh any more', SESSION_CHANGED);
        return auth.refresh(input, { signal });
      }, restoring);
      return (await applyResult(result, captured)) ? 'refreshed' : 'unavailable';
    } catch (error) {
      if (!wanted()) return 'unavailable';
      const target: CleanupTarget = stored ? { kind: 'session', sessionId: stored.sessionId } : ownTarget();
      if (isRefusal(error)) {
        await revoke(target);
        return 'revoked';
      }
      if (errorCode(error) === 'UNAUTHENTICATED') {
        await clear(target);
        return 'unauthenticated';
      }
      if (state.status === 'restoring') {
        generation += 1;
        restoreFailure = describeRestoreFailure(error, phase);
        setState({ status: 'restore-unavailable' });
      }
      return 'unavailable';
    }
  }

  async function verify(input: Omit<Parameters<AuthClient['verify']>[0], 'kind'>, captured: number) {
    const before = sessionId;
    // One that the trainee gave up may still be answered, after they signed in by another.
    const wanted = () => generation === captured && sessionId === before;
    try {
      const call = (signal: AbortSignal) => auth.verify({ ...input, kind: adapter.kind }, { signal });
      const result = await withRequestDeadline(codes.signal, call, TRANSPORT_TIMEOUT_MS);
      if (wanted() && (await applyResult(result, captured))) return;
    } catch (error) {
      if (wanted() && isRefusal(error)) await revoke();
      throw error;
    }
    throw failure('nobody waits for this sign-in any more', SESSION_CHANGED);
  }

  return {
    getState: () => state,
    getSessionId: () => sessionId,
    getGeneration: () => generation,
    getCleanupTarget: () => cleanupTarget,
    getRestoreFailure: () => (state.status === 'restore-unavailable' ? restoreFailure : null),
    subscribe(listener: (state: SessionState) => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    refresh,
    clear,
    revoke,

    async restore() {
      await refresh();
    },

    async requestCode(phone: string) {
      if (developmentOtpIsForbidden(phone)) {
        throw failure('development login required', 'DEVELOPMENT_LOGIN_REQUIRED');
      }
      await auth.request({ phone, deviceId: await adapter.getDeviceId() });
    },

    async verifyCode(phone: string, code: string) {
      const captured = generation;
      const deviceId = await adapter.getDeviceId();
      if (generation === captured) await verify({ phone, code, deviceId }, captured);
    },

    async loginForDevelopment(phone: string, proof: string) {
      const captured = generation;
      const deviceId = await adapter.getDeviceId();
      if (generation !== captured) return;
      const developmentLogin = { proof };
      await auth.request({ phone, deviceId, developmentLogin });
      if (generation !== captured) return;
      await verify({ phone, code: TRAINEE_DEVELOPMENT_LOGIN_CODE, deviceId, developmentLogin }, captured);
    },

    /** For whoever has gone back from the code before it was answered: a late answer signs nobody in. */
    async dropSignIn() {
      generation += 1;
      // A browser would still take the cookie of the answer.
      codes.abort();
      codes = new AbortController();
      setState(state);
      await deleteCredentials();
    },

    /** Signed out here before anything is waited for; fails when the service couldn't be told. */
    async logout() {
      const device = adapter.getDeviceId();
      const stored = readCredentials();
      end('anonymous', ownTarget());
      const deleted = deleteCredentials();
      try {
        const [deviceId, credentials] = await Promise.all([device, stored]);
        // Never sent again: the cookie may be the next trainee's by then.
        if (adapter.kind === 'web') await auth.logout({ kind: 'web', deviceId });
        else if (credentials) {
          const input = { kind: 'native', deviceId, ...credentials } as const;
          await sendAgain((signal) => auth.logout(input, { signal }));
        }
      } finally {
        await deleted;
      }
    },
  };
}

const cleanupKey = (target: CleanupTarget): string =>
  target?.kind === 'session' ? `session:${target.sessionId}` : (target?.kind ?? '');

/** The service won't have this trainee, as opposed to this token. */
function isRefusal(error: unknown): boolean {
  const code = errorCode(error);
  return code === 'ACCESS_REVOKED' || code === 'USER_NOT_ELIGIBLE';
}

/** The launch waits for a restore, so one that a bad connection or the service failed is tried once more. */
async function sendRefresh<T>(call: (signal: AbortSignal) => Promise<T>, restoring: boolean): Promise<T> {
  let unanswered: unknown = null;
  try {
    return await sendAgain(call, {
      tries: restoring ? 2 : 1,
      deadline: STARTUP_REQUEST_TIMEOUT_MS,
      pause: () => (unanswered ? 0 : RESTORE_RETRY_DELAY_MS),
      isWorthMore(error) {
        if (errorCode(error) === REQUEST_UNANSWERED) unanswered = error;
        return isWorthRetrying(error);
      },
    });
  } catch (error) {
    // The unanswered attempt may have used the stored token up; that is no reason to sign the trainee out.
    throw unanswered && errorCode(error) === 'UNAUTHENTICATED' ? unanswered : error;
  }
}

function isWorthRetrying(error: unknown): boolean {
  const status = errorStatus(error) ?? 0;
  if (status > 0) return status >= 500;
  const code = errorCode(error);
  return code === null || code === REQUEST_UNANSWERED;
}

function describeRestoreFailure(error: unknown, phase: RestorePhase): RestoreFailure {
  if (phase === 'storage') return { code: KEYCHAIN_READ_FAILED };
  const code = errorCode(error);
  const status = errorStatus(error) ?? 0;
  return status > 0 ? { code: code ?? `http_${status}`, status } : { code: code ?? NETWORK_FAILED };
}
