import type { QueryClient, QueryKey } from '@tanstack/react-query';
import { errorCode, SESSION_CHANGED } from '@/session/failures';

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
  await Promise.all([
    painted && queryClient.refetchQueries({ queryKey: painted }, { cancelRefetch: false }),
    ...changed.map((queryKey) => queryClient.invalidateQueries({ queryKey })),
  ]);
}
