import { localAddress } from './localService';

export type HttpFetch = (input: string | URL | Request, init?: RequestInit) => Promise<Response>;

const API_ORIGIN = process.env.EXPO_PUBLIC_TRAINEE_API_ORIGIN;
const LOCAL_SERVICE = process.env.EXPO_PUBLIC_LOCAL_SERVICE;

/** The one way by which a request leaves the app. In a local build the service stands behind the page's own origin. */
export const httpFetch: HttpFetch = async (input, init) => {
  if (!LOCAL_SERVICE || !API_ORIGIN) return fetch(input, init);
  if (!(input instanceof Request))
    return fetch(localAddress(String(input), API_ORIGIN, location.origin), init);
  // A request can't be given another address, and a browser only streams a body out over HTTP/2: send a copy.
  const { method, headers, signal, redirect } = input;
  const body = method === 'GET' || method === 'HEAD' ? undefined : await input.arrayBuffer();
  const url = localAddress(input.url, API_ORIGIN, location.origin);
  return fetch(url, { method, headers, signal, redirect, body, ...init });
};
