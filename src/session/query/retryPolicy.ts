/*
 * Decides whether a failed query is tried once more and how long to wait first. Lost transports
 * and short rate limits qualify; the wait is the service's own where it names one, otherwise a
 * fixed step.
 */
import { errorCode, errorData } from '@/session/failures';
import { isTransportFailure } from '@/session/sending/wasLost';

const MOST_RETRIES = 1;
const LONGEST_RETRY_AFTER_MS = 10_000;
const RETRY_DELAY_STEP_MS = 1_500;

/** How long the service asks us to wait, when that is short enough to wait for. */
function retryAfterMs(error: unknown): number | null {
  if (errorCode(error) !== 'TOO_MANY_REQUESTS') return null;
  const { retryAfterSeconds: seconds } = errorData(error);
  // The value is checked because it comes with an error of unknown type: text, NaN, zero or a
  // negative number counts as no time given.
  if (typeof seconds !== 'number' || !Number.isFinite(seconds) || seconds <= 0) return null;
  const wait = seconds * 1000;
  // The limit itself is still waited for: 10 seconds gives 10,000 ms, 11 seconds gives null.
  return wait > LONGEST_RETRY_AFTER_MS ? null : wait;
}

export const shouldRetryQuery = (failureCount: number, error: unknown): boolean =>
  failureCount < MOST_RETRIES && (isTransportFailure(error) || retryAfterMs(error) !== null);

export const queryRetryDelay = (failureCount: number, error: unknown): number =>
  retryAfterMs(error) ?? RETRY_DELAY_STEP_MS * (failureCount + 1);
