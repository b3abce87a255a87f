import { focusManager, MutationCache, QueryCache, QueryClient } from '@tanstack/react-query';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { AppStateStatus } from '@/platform/appState';
import { errorCode } from '@/session/failures';
import { queryKeys } from './queryKeys';
import { queryRetryDelay, shouldRetryQuery } from './retryPolicy';

const STALE_TIME_MS = 30_000;

export function createTraineeQueryClient(): QueryClient {
  const onError = (error: unknown) => {
    if (errorCode(error) === 'SAFETY_HOLD') learnOfSafetyHold();
  };
  const client = new QueryClient({
    queryCache: new QueryCache({ onError }),
    mutationCache: new MutationCache({ onError }),
    defaultOptions: {
      queries: {
        // Without a connection a request fails and says so; it isn't held back silently.
        networkMode: 'always',
        staleTime: STALE_TIME_MS,
        retry: shouldRetryQuery,
        retryDelay: queryRetryDelay,
        refetchOnWindowFocus: 'always',
        refetchOnReconnect: true,
      },
      mutations: { networkMode: 'always', retry: false },
    },
  });

  // Without a connection a workout asks it for whatever comes in, however long the app has been open.
  client.setQueryDefaults(queryKeys.exercisePalette, { gcTime: Number.POSITIVE_INFINITY });

  /** The service refused something because of a hold that our bootstrap record doesn't show yet. */
  let learning = false;
  function learnOfSafetyHold() {
    const known = client.getQueryData<TraineeBootstrap>(queryKeys.bootstrap)?.safetyHeld;
    if (learning || known) return;
    learning = true;
    refreshBootstrap().finally(() => {
      learning = false;
    });
  }

  async function refreshBootstrap() {
    const queryKey = queryKeys.bootstrap;
    const bootstrap = client.getQueryCache().find({ queryKey });
    if (bootstrap?.state.fetchStatus === 'fetching' && bootstrap.state.data === undefined) {
      await bootstrap.promise?.catch(() => {});
      await client.invalidateQueries({ queryKey, refetchType: 'all' });
    } else {
      await client.invalidateQueries({ queryKey });
    }
  }

  return client;
}

/** Forgets all server state. Clearing alone would leave it on the screens that show it: nobody tells them. */
export function clearServerState(client: QueryClient): void {
  for (const query of client.getQueryCache().getAll()) query.reset();
  const writes = client.getMutationCache().getAll();
  client.clear();
  // Those that waited for their turn would wait for ever, and their callers too. What they send now is refused.
  for (const write of writes) if (write.state.isPaused) write.continue().catch(() => {});
}

export function handleTraineeAppState(state: AppStateStatus): void {
  focusManager.setFocused(state === 'active');
}
