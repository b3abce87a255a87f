import { fetch as streamingFetch } from 'expo/fetch';
import { localAddress } from './localService';

export type HttpFetch = (input: string | URL | Request, init?: RequestInit) => Promise<Response>;

const API_ORIGIN = process.env.EXPO_PUBLIC_TRAINEE_API_ORIGIN;
const LOCAL_SERVICE = process.env.EXPO_PUBLIC_LOCAL_SERVICE;

/** The one way by which a request leaves the app. Bodies of answers can be read while they arrive. */
export const httpFetch: HttpFetch = async (input, init) => {
  const target = LOCAL_SERVICE && API_ORIGIN ? redirected(input, API_ORIGIN, LOCAL_SERVICE) : input;
  const fail = (error: unknown) => {
    throw asInBrowser(error, init?.signal);
  };
  const response = await (streamingFetch as unknown as HttpFetch)(target, init).catch(fail);
  // The connection may also break while an answer is read. Its other readers go through these two.
  const text = response.text.bind(response);
  const arrayBuffer = response.arrayBuffer.bind(response);
  return Object.assign(response, {
    text: () => text().catch(fail),
    arrayBuffer: () => arrayBuffer().catch(fail),
  });
};

/**
 * The phone's failures have codes of their own, which callers would take for the service's word, and don't tell an
 * aborted call from a broken connection.
 */
function asInBrowser(error: unknown, signal?: AbortSignal | null): Error {
  const message = error instanceof Error ? error.message : String(error);
  if (signal?.aborted) {
    // Whoever gave the call up may have said why, by an error with a code.
    const reason: unknown = signal.reason;
    if (reason instanceof Error && 'code' in reason && typeof reason.code === 'string') return reason;
    return Object.assign(new Error(message), { name: 'AbortError' });
  }
  return new TypeError(`Network request failed: ${message}`);
}

function redirected(input: string | URL | Request, apiOrigin: string, localService: string) {
  if (!(input instanceof Request)) return localAddress(String(input), apiOrigin, localService);
  // A new Request made from this one would lose its body here; a copy that names another address keeps it.
  return Object.defineProperty(input.clone(), 'url', {
    value: localAddress(input.url, apiOrigin, localService),
  });
}
