import { queryOptions, useQuery } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { withStartupDeadline } from '@/session/failures';
import { useSession } from '@/session/useSession';
import { queryKeys } from './queryKeys';

/** The signed-in trainee's snapshot. The same options serve a one-off read through the cache. */
export const bootstrapQuery = (api: TraineeApiClient) =>
  queryOptions({
    queryKey: queryKeys.bootstrap,
    queryFn: ({ signal }) =>
      withStartupDeadline((deadline) => api.bootstrap(undefined, { signal: deadline }), signal),
  });

/**
 * With `enabled` false the record is only observed, never fetched. Signed out nothing is fetched either: an
 * unauthorised call would end the session once more, and drop a sign-in under way.
 */
export function useBootstrap(enabled = true) {
  const { api, state } = useSession();
  return useQuery({ ...bootstrapQuery(api), enabled: enabled && state.status === 'authenticated' });
}
