import { useState } from 'react';

/** A refresh shows at least as long, so that it doesn't flash. */
const SHOWN_AT_LEAST_MS = 700;

/** Runs a refresh pulled by the trainee. A failed one ends at once. */
export function useRefresh(onRefresh?: () => Promise<unknown>) {
  const [refreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    if (refreshing) return;
    setRefreshing(true);
    const shown = new Promise((resolve) => setTimeout(resolve, SHOWN_AT_LEAST_MS));
    await Promise.all([onRefresh?.(), shown]).catch(() => undefined);
    setRefreshing(false);
  };
  return { refreshing, refresh };
}
