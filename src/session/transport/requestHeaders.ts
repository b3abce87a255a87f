import {
  TRAINEE_CAPABILITIES_HEADER,
  TRAINEE_NATIVE_TRANSPORT,
  TRAINEE_PROGRAM_PROPOSAL_CAPABILITY,
  TRAINEE_TRANSPORT_HEADER,
} from '@/contracts/client';
import type { SessionAdapter } from '@/session/adapter';

/** What every request says of its sender: what the app can handle, how it holds its session, and its token. */
export function sessionInit(
  kind: SessionAdapter['kind'],
  accessToken: string | null,
  from?: HeadersInit,
): { headers: Headers; credentials?: RequestCredentials } {
  const headers = new Headers(from);
  headers.set(TRAINEE_CAPABILITIES_HEADER, TRAINEE_PROGRAM_PROPOSAL_CAPABILITY);
  if (kind === 'web') return { headers, credentials: 'include' };
  headers.set(TRAINEE_TRANSPORT_HEADER, TRAINEE_NATIVE_TRANSPORT);
  if (accessToken) headers.set('authorization', `Bearer ${accessToken}`);
  else headers.delete('authorization');
  return { headers };
}

export const headersOf = (input: string | URL | Request, init?: RequestInit): HeadersInit | undefined =>
  init?.headers ?? (input instanceof Request ? input.headers : undefined);
