import { createUmoApiClient, TRAINEE_CLIENT_HEADER, type TraineeApiClient } from '@/contracts/client';
import { randomUUID } from '@/platform/crypto';
import { type HttpFetch, httpFetch } from '@/platform/http';
import type { SessionAdapter } from '@/session/adapter';
import { observeApiErrors } from '@/session/analytics/apiErrors';
import { buildClientInfo } from '@/session/clientInfo';
import { onlyReplies } from './replies';
import { headersOf, sessionInit } from './requestHeaders';
import { createSessionFetch, type SessionAccess, withTransportDeadline } from './sessionFetch';

/** Every procedure of the trainee's API, for all features. */
export function createTraineeClient(
  adapter: SessionAdapter,
  access: SessionAccess,
  baseFetch: HttpFetch = httpFetch,
): TraineeApiClient {
  return clientOver(adapter, createSessionFetch(adapter, access, observeApiErrors(onlyReplies(baseFetch))));
}

/** For the session itself, which signs in and renews tokens: nothing here waits for a session. */
export function createTraineeTransportClient(
  adapter: SessionAdapter,
  getAccessToken: () => string | null,
  baseFetch: HttpFetch = httpFetch,
): TraineeApiClient {
  const next = observeApiErrors(onlyReplies(baseFetch));
  return clientOver(adapter, (input, init) => {
    const identity = sessionInit(adapter.kind, getAccessToken(), headersOf(input, init));
    identity.headers.set('x-request-id', randomUUID());
    const clientInfo = adapter.kind === 'native' && buildClientInfo();
    if (clientInfo) identity.headers.set(TRAINEE_CLIENT_HEADER, clientInfo);
    return next(input, { ...withTransportDeadline(init), ...identity });
  });
}

function clientOver(adapter: SessionAdapter, fetch: HttpFetch): TraineeApiClient {
  const client = createUmoApiClient({
    url: endpoint(adapter),
    async fetch(request, init) {
      const response = await fetch(request, init);
      if (!response.headers.get('content-type')?.startsWith('application/json')) return response;
      // Read here: the RPC library would hide why an answer broke off, and callers branch on that.
      const { status, headers } = response;
      return new Response(await response.text(), { status, headers });
    },
  });
  return client.trainee;
}

/** A cookie session's address may be relative to the page. */
const endpoint = ({ kind, rpcUrl }: SessionAdapter): string =>
  kind === 'native' ? rpcUrl : new URL(rpcUrl, globalThis.location?.origin ?? 'http://localhost').href;
