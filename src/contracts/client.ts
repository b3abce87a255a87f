import { createORPCClient } from '@orpc/client';
import { RPCLink } from '@orpc/client/fetch';
import type { ContractRouterClient } from '@orpc/contract';
import type { contract } from './api';

/** Tells the service how the caller holds its session. */
export const TRAINEE_TRANSPORT_HEADER = 'x-zorvik-transport';
/** The phone's way: bearer tokens, not a browser's cookies. */
export const TRAINEE_NATIVE_TRANSPORT = 'native';
/** Names the build that is calling. */
export const TRAINEE_CLIENT_HEADER = 'x-zorvik-client';
/** Lists what the caller can handle. */
export const TRAINEE_CAPABILITIES_HEADER = 'x-zorvik-capabilities';
/** The caller can show a programme that was proposed instead of built. */
export const TRAINEE_PROGRAM_PROPOSAL_CAPABILITY = 'program-time-proposal-v1';

export type UmoApiClient = ContractRouterClient<typeof contract>;
export type TraineeApiClient = UmoApiClient['trainee'];

type HeaderMap = Record<string, string>;

export type UmoApiClientOptions = {
  /** The service's origin followed by "/rpc". */
  url: string;
  fetch?: (request: Request, init: RequestInit) => Promise<Response>;
  /** A function is asked anew for each request. */
  headers?: HeaderMap | (() => HeaderMap | Promise<HeaderMap>);
};

/** The service's procedures as functions. Replies are taken as they come: none is checked here. */
export function createUmoApiClient({ url, fetch, headers }: UmoApiClientOptions): UmoApiClient {
  return createORPCClient(
    new RPCLink({
      url,
      headers,
      // A given fetch finds the caller's signal in the init, beside the prepared request.
      fetch: fetch && ((request, init, { signal }) => fetch(request, signal ? { ...init, signal } : init)),
    }),
  );
}
