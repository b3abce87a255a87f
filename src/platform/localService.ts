const LOOPBACK_HOSTS = /^(localhost|.+\.localhost|127\.0\.0\.1|\[::1\])$/;

/**
 * Where a request really goes in a local build: what is meant for the API origin is sent to the local service
 * instead, which must be on this machine.
 */
export function localAddress(url: string, apiOrigin: string, localService: string): string {
  const { origin, pathname, search } = new URL(url);
  if (origin !== apiOrigin) return url;
  const service = new URL(localService);
  if (!LOOPBACK_HOSTS.test(service.hostname)) {
    throw new Error(`The local service must be on this machine, not on ${service.hostname}`);
  }
  return service.origin + pathname + search;
}
