import { AUTH_REFRESH_UNAVAILABLE, errorCode, errorStatus, REQUEST_UNANSWERED } from '@/session/failures';

const MOST_RETRIES = 1;
const LONGEST_RETRY_AFTER_MS = 10_000;
const RETRY_DELAY_STEP_MS = 1_500;

/** How long the service asks us to wait, when that is short enough to wait for. */
function retryAfterMs(error: unknown): number | null {
  if (errorCode(error) !== 'TOO_MANY_REQUESTS') return null;
  const seconds = (error as { data?: { retryAfterSeconds?: unknown } | null }).data?.retryAfterSeconds;
  if (typeof seconds !== 'number' || !Number.isFinite(seconds) || seconds <= 0) return null;
  const wait = seconds * 1000;
  return wait > LONGEST_RETRY_AFTER_MS ? null : wait;
}

/** No answer was had from the service; what it refused carries a code. */
export function isTransportFailure(error: unknown): boolean {
  if (error instanceof Error && error.name === 'AbortError') return false;
  const code = errorCode(error);
  return code === null || code === AUTH_REFRESH_UNAVAILABLE;
}

/** The request or its answer got lost, or took too long: what does no harm twice may be sent again. */
export const wasLost = (error: unknown): boolean =>
  isTransportFailure(error) || errorCode(error) === REQUEST_UNANSWERED;

/** It has answered, but can't serve anybody now. */
export function isServiceInTrouble(error: unknown): boolean {
  const status = errorStatus(error) ?? 0;
  return status >= 500 || status === 429;
}

export const shouldRetryQuery = (failureCount: number, error: unknown): boolean =>
  failureCount < MOST_RETRIES && (isTransportFailure(error) || retryAfterMs(error) !== null);

export const queryRetryDelay = (failureCount: number, error: unknown): number =>
  retryAfterMs(error) ?? RETRY_DELAY_STEP_MS * (failureCount + 1);
