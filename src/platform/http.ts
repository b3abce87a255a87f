import { fetch as streamingFetch } from 'expo/fetch';
import { localAddress } from './localService';

export type HttpFetch = (input: string | URL | Request, init?: RequestInit) => Promise<Response>;

const API_ORIGIN = process.env.EXPO_PUBLIC_TRAINEE_API_ORIGIN;
const LOCAL_SERVICE = process.env.EXPO_PUBLIC_LOCAL_SERVICE;

/** The one way by which a request leaves the app. Bodies of answers can be read while they arrive. */
export const httpFetch: HttpFetch = async (input, init) => {
  const target = LOCAL_SERVICE && API_ORIGIN ? redirected(input, API_ORIGIN, LOCAL_SERVICE) : input;
  return (streamingFetch as unknown as HttpFetch)(target, init);
};

function redirected(input: string | URL | Request, apiOrigin: string, localService: string) {
  if (!(input instanceof Request)) return localAddress(String(input), apiOrigin, localService);
  // A new Request made from this one would lose its body here; a copy that names another address keeps it.
  return Object.defineProperty(input.clone(), 'url', {
    value: localAddress(input.url, apiOrigin, localService),
  });
}
