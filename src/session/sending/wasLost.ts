import { AUTH_REFRESH_UNAVAILABLE, errorCode, errorStatus, REQUEST_UNANSWERED } from '@/session/failures';

/** The connection broke before any answer was had from the service; what it refused carries a code. */
export function isTransportFailure(error: unknown): boolean {
  if (error instanceof Error && error.name === 'AbortError') return false;
  const code = errorCode(error);
  return code === null || code === AUTH_REFRESH_UNAVAILABLE;
}

/** The request or its answer got lost, or took too long. It may have been carried out. */
export const wasLost = (error: unknown): boolean =>
  isTransportFailure(error) || errorCode(error) === REQUEST_UNANSWERED;

/** The service has answered, but can't serve anybody now, or the request was too slow for it. */
export function isServiceInTrouble(error: unknown): boolean {
  const status = errorStatus(error) ?? 0;
  return status >= 500 || status === 429 || status === 408;
}

/** Nobody has refused it: sent again, now or at another time, it may be taken. */
export const mayStillGoThrough = (error: unknown): boolean => wasLost(error) || isServiceInTrouble(error);
