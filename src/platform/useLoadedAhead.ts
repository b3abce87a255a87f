import { useEffect } from 'react';
import { onConnectivityChange } from './connectivity';

/**
 * Fetches a screen's code before it is needed, so that it opens without a connection, too. `load` is the same for good.
 * It can wait until the screen that comes first stands.
 */
export function useLoadedAhead(load: () => Promise<unknown>, isDue = true): void {
  useEffect(() => {
    if (!isDue) return;
    // What has arrived isn't fetched again.
    return onConnectivityChange((connected) => void (connected && load().catch(() => {})));
  }, [load, isDue]);
}
