import { afterWaiting } from '@/platform/afterWaiting';
import { IS_DEV } from './buildSettings';
import { isRecord } from './isRecord';

/** Codes that the app gives itself; the service never sends them. */
export const REQUEST_UNANSWERED = 'REQUEST_UNANSWERED';
export const AUTH_REFRESH_UNAVAILABLE = 'AUTH_REFRESH_UNAVAILABLE';
export const SESSION_CHANGED = 'SESSION_CHANGED';

/** For the calls that the first screen waits for. */
export const STARTUP_REQUEST_TIMEOUT_MS = 10_000;

/** An error that callers can branch on. */
export const failure = (message: string, code: string, status?: number): Error =>
  Object.assign(new Error(message), status === undefined ? { code } : { code, status });

export const abortError = (message: string): Error =>
  Object.assign(new Error(message), { name: 'AbortError' });

/** A request that was given up after so long. It may have been carried out. */
export const unanswered = (ms: number): Error =>
  failure(`request went unanswered for ${ms}ms`, REQUEST_UNANSWERED);

export function errorCode(error: unknown): string | null {
  const code = isRecord(error) ? error.code : null;
  return typeof code === 'string' ? code : null;
}

export function errorStatus(error: unknown): number | null {
  const status = isRecord(error) ? error.status : null;
  return typeof status === 'number' ? status : null;
}

/** What the service says of a refusal besides its code. */
export const errorData = (error: unknown): Record<string, unknown> =>
  isRecord(error) && isRecord(error.data) ? error.data : {};

/** Gives a call up, and aborts it underneath, when it takes longer than `ms` or when `outer` aborts. */
export async function withRequestDeadline<T>(
  outer: AbortSignal,
  call: (signal: AbortSignal) => Promise<T>,
  ms: number,
): Promise<T> {
  if (outer.aborted) throw abortError('request cancelled');
  const inner = new AbortController();
  let release = () => {};
  const givenUp = new Promise<never>((_, reject) => {
    const giveUp = (error: Error) => {
      reject(error);
      inner.abort();
    };
    const cancel = () => giveUp(abortError('request cancelled'));
    const stopWaiting = afterWaiting(ms, () => giveUp(unanswered(ms)));
    outer.addEventListener('abort', cancel);
    release = () => {
      stopWaiting();
      outer.removeEventListener('abort', cancel);
    };
  });
  const answer = Promise.resolve().then(() => {
    if (inner.signal.aborted) throw abortError('request cancelled');
    return call(inner.signal);
  });
  try {
    return await Promise.race([answer, givenUp]);
  } finally {
    release();
  }
}

export const withStartupDeadline = <T>(
  call: (signal: AbortSignal) => Promise<T>,
  outer: AbortSignal = new AbortController().signal,
): Promise<T> => withRequestDeadline(outer, call, STARTUP_REQUEST_TIMEOUT_MS);

export function logRequestFailure(area: string, operation: string, error: unknown): void {
  if (!IS_DEV) return;
  console.warn(
    `[${area}] ${operation} failed`,
    { status: errorStatus(error), code: errorCode(error) },
    error,
  );
}
