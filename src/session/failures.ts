import { Platform } from 'react-native';
import { DEVELOPMENT_HOST_SUFFIX, IS_DEV } from './buildSettings';

/** Codes that the app gives itself; the service never sends them. */
export const REQUEST_UNANSWERED = 'REQUEST_UNANSWERED';
export const AUTH_REFRESH_UNAVAILABLE = 'AUTH_REFRESH_UNAVAILABLE';
export const SESSION_CHANGED = 'SESSION_CHANGED';

/** For the calls that the first screen waits for. */
const STARTUP_REQUEST_TIMEOUT_MS = 10_000;

const PLAN_EDIT_ERROR_CODES = {
  NO_ACTIVE_PLAN: 'NO_ACTIVE_PLAN',
  PLAN_EDIT_SCOPE_UNSUPPORTED: 'PLAN_EDIT_SCOPE_UNSUPPORTED',
  PLAN_EDIT_TARGET_INVALID: 'PLAN_EDIT_TARGET_INVALID',
} as const;

export const WORKOUT_PROPOSAL_ERROR_CODES = {
  PROPOSAL_NOT_PENDING: 'PROPOSAL_NOT_PENDING',
  PLAN_REVISION_MOVED: 'PLAN_REVISION_MOVED',
  PROPOSAL_EXPIRED: 'PROPOSAL_EXPIRED',
  SESSION_DOOR_MOVED: 'SESSION_DOOR_MOVED',
  NO_TODAY_DOOR: 'NO_TODAY_DOOR',
  VALIDATOR_REJECTED: 'VALIDATOR_REJECTED',
  TODAY_OVERRIDE_UNMET_CONSTRAINT: 'TODAY_OVERRIDE_UNMET_CONSTRAINT',
  GENERATION_THROTTLED: 'GENERATION_THROTTLED',
  TIME_CONFIRMATION_REQUIRED: 'TIME_CONFIRMATION_REQUIRED',
} as const;

/** The service's coaching model can't answer now. */
const MODEL_UNAVAILABLE_ERROR_CODES = { AI_OUT_OF_CREDIT: 'AI_OUT_OF_CREDIT' } as const;

export const isPlanEditErrorCode = (code: string | null): code is keyof typeof PLAN_EDIT_ERROR_CODES =>
  code !== null && Object.hasOwn(PLAN_EDIT_ERROR_CODES, code);

export const isModelUnavailableErrorCode = (
  code: string | null,
): code is keyof typeof MODEL_UNAVAILABLE_ERROR_CODES =>
  code !== null && Object.hasOwn(MODEL_UNAVAILABLE_ERROR_CODES, code);

/** An error that callers can branch on. */
export const failure = (message: string, code: string, status?: number): Error =>
  Object.assign(new Error(message), status === undefined ? { code } : { code, status });

export const abortError = (message: string): Error =>
  Object.assign(new Error(message), { name: 'AbortError' });

export function errorCode(error: unknown): string | null {
  const code = typeof error === 'object' && error !== null && 'code' in error ? error.code : null;
  return typeof code === 'string' ? code : null;
}

export function errorStatus(error: unknown): number | null {
  const status = typeof error === 'object' && error !== null && 'status' in error ? error.status : null;
  return typeof status === 'number' ? status : null;
}

const UNREACHABLE_PHRASES = [
  'protected health data is inaccessible',
  'network connection was lost',
  'network request failed',
  'the internet connection appears to be offline',
  'could not connect to the server',
  'request timed out',
];

export function isTransportUnreachable(error: unknown): boolean {
  const message = error instanceof Error ? error.message : typeof error === 'string' ? error : '';
  const text = message.toLowerCase();
  return UNREACHABLE_PHRASES.some((phrase) => text.includes(phrase));
}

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
    const unanswered = () => giveUp(failure(`request went unanswered for ${ms}ms`, REQUEST_UNANSWERED));
    const timer = setTimeout(unanswered, ms);
    outer.addEventListener('abort', cancel);
    release = () => {
      clearTimeout(timer);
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

/** Whether this page shows the development tools. The phone app never does, whatever its build. */
export function isDevEnvironment(): boolean {
  if (Platform.OS !== 'web' || !DEVELOPMENT_HOST_SUFFIX) return false;
  return location.hostname.endsWith(DEVELOPMENT_HOST_SUFFIX);
}
