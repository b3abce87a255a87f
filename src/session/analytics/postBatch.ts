/*
 * Sends recorded events to the collecting address, grouped so that each request describes a single
 * visit. `postBatch` does the grouping and folds the answers into one outcome, while `post` makes
 * one request under a deadline and sorts its result into sent, retry or refused.
 */
import { afterWaiting } from '@/platform/afterWaiting';
import { type HttpFetch, httpFetch } from '@/platform/http';
import type { DeviceContext } from './deviceContext';
import type { AnalyticsEvent, SendOutcome } from './outbox';

const COLLECT_TIMEOUT_MS = 15_000;

export type CollectTarget = {
  collectUrl: string;
  getAccessToken: () => string | null | undefined;
  fetch?: HttpFetch;
};

type CollectBatch = {
  v: 1;
  source: 'app';
  anonymousId: string;
  sessionId: string;
  context: DeviceContext;
  events: Omit<AnalyticsEvent, 'sessionId'>[];
};

/** Events are collected beside the procedures of the service. */
export const collectUrlFrom = (rpcUrl: string): string => rpcUrl.replace(/\/rpc\/?$/, '/collect');

/** Posts the events, one post a visit. After a "retry" all of them may be posted again: their ids tell. */
export async function postBatch(
  target: CollectTarget,
  anonymousId: string,
  context: DeviceContext,
  events: readonly AnalyticsEvent[],
): Promise<SendOutcome> {
  let outcome: SendOutcome = 'sent';
  // A Set keeps insertion order, so visits go out in the order of their first event; without
  // events the loop doesn't run and the outcome is "sent".
  for (const sessionId of new Set(events.map((event) => event.sessionId))) {
    const visit = events.filter((event) => event.sessionId === sessionId);
    const bare = visit.map(({ sessionId: _, ...event }) => event);
    const posted = await post(target, { v: 1, source: 'app', anonymousId, sessionId, context, events: bare });
    // A retry outranks an earlier refusal: 400 followed by 503 gives "retry".
    if (posted === 'retry') return 'retry';
    if (posted === 'refused') outcome = 'refused';
  }
  return outcome;
}

async function post(target: CollectTarget, batch: CollectBatch): Promise<SendOutcome> {
  const { collectUrl, getAccessToken, fetch = httpFetch } = target;
  const deadline = new AbortController();
  // When the time is up the abort makes fetch reject, which the catch below turns into a retry.
  const stopWaiting = afterWaiting(COLLECT_TIMEOUT_MS, () => deadline.abort());
  const token = getAccessToken();
  const headers: Record<string, string> = { 'content-type': 'application/json' };
  if (token) headers.authorization = `Bearer ${token}`;
  try {
    const body = JSON.stringify(batch);
    const { ok, status } = await fetch(collectUrl, {
      method: 'POST',
      headers,
      body,
      signal: deadline.signal,
    });
    if (ok) return 'sent';
    // Too many requests and server errors may pass with time; another status, such as 400, counts
    // as refused.
    return status === 429 || status >= 500 ? 'retry' : 'refused';
  } catch {
    return 'retry';
  } finally {
    stopWaiting();
  }
}
