import type { QueryClient, QueryKey } from '@tanstack/react-query';
import { errorCode, SESSION_CHANGED, withRequestDeadline } from '@/session/failures';

/** Whoever waits for it has saved already: on a bad line the screens follow later. */
const PATIENCE_MS = 4000;

interface Written {
  /** What `writeOptimistically` has painted, and reads anew by itself. */
  painted?: QueryKey;
  /** What follows from it. */
  changed: readonly QueryKey[];
  error?: unknown;
}

/** Waits until screens show what the service makes of a write, whether it was accepted or not. */
export async function refreshAfterWrite(
  queryClient: QueryClient,
  { painted, changed, error }: Written,
): Promise<void> {
  if (errorCode(error) === SESSION_CHANGED) return;
  const followed = Promise.all([
    painted && queryClient.refetchQueries({ queryKey: painted }, { cancelRefetch: false }),
    ...changed.map((queryKey) => queryClient.invalidateQueries({ queryKey })),
  ]);
  await withRequestDeadline(new AbortController().signal, () => followed, PATIENCE_MS).catch(() => {});
}
