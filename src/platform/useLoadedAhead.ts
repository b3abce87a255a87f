import { useEffect } from 'react';
import { onConnectivityChange } from './connectivity';

/** Fetches a screen's code before it is needed, so that it opens without a connection, too. `load` is the same for good. */
export function useLoadedAhead(load: () => Promise<unknown>): void {
  // What has arrived isn't fetched again.
  useEffect(() => onConnectivityChange((connected) => void (connected && load().catch(() => {}))), [load]);
}
