/*
 * Reads and saves the trainee's gym profile through one cached query. A save first paints the
 * patch into the cached profile and then sends it, using the location and the names of the changed
 * facts to identify the request. The same names limit what is read back from the service, so that
 * the wanted and the held facts can be compared.
 */
import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import type { TraineeApiClient } from '@/contracts/client';
import type { TraineeGymProfile, TraineeGymSaveInput } from '@/contracts/exercises/gym';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { saveLine } from '@/session/sending/saveLine';
import { useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';

/**
 * Shared by the reading and the prefetching hook, so that both use the same cache entry.
 */
const gymProfileQuery = (api: TraineeApiClient) =>
  queryOptions({ queryKey: queryKeys.gymProfile, queryFn: () => api.gym.get() });

/** What there is to train with, at home and at the gym. */
export function useGymProfile() {
  const { api } = useSession();
  return useQuery(gymProfileQuery(api));
}

/** For screens that lead to the gym's. */
export function usePrefetchGymProfile(): void {
  const { api } = useSession();
  const queryClient = useQueryClient();
  // The promise is not awaited: `prefetchQuery` does not throw on failure, and it only fills the
  // cache.
  useEffect(() => {
    queryClient.prefetchQuery(gymProfileQuery(api));
  }, [api, queryClient]);
}

/**
 * Merges fact by fact: a patch with only `bars` replaces that fact whole and keeps the others, and
 * the other location stays the same object. With no profile in the cache it returns undefined, and
 * the query client then writes nothing.
 */
const withPatch = (
  profile: TraineeGymProfile | undefined,
  { location, patch }: TraineeGymSaveInput,
): TraineeGymProfile | undefined =>
  profile && {
    locations: profile.locations.map((one) =>
      one.location === location ? { ...one, capability: { ...one.capability, ...patch } } : one,
    ),
  };

/**
 * Made once for the module, so that separate uses of `useSaveGym` pass the same line.
 */
const gymLine = saveLine();

/** Saves facts of one location. What exercises fit depends on them, so the lists of exercises are read anew. */
export function useSaveGym() {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const save = useSessionObject(gymLine);
  return useMutation({
    mutationFn: (input: TraineeGymSaveInput) =>
      writeOptimistically(queryClient, {
        event: 'gym',
        paint: () =>
          queryClient.setQueryData<TraineeGymProfile>(queryKeys.gymProfile, (held) => withPatch(held, input)),
        send: () => {
          const { location, patch } = input;
          const facts = Object.keys(patch) as (keyof typeof patch)[];
          // The first argument names what is being saved, such as 'gym,cableStepKg'. Saves of
          // another location or another set of facts get another name.
          return save([location, ...facts].join(), (signal) => api.gym.save(input, { signal }), {
            standing: {
              wanted: () => patch,
              async read(signal) {
                const { locations } = await api.gym.get(undefined, { signal });
                const held = locations.find((one) => one.location === location)?.capability;
                // Holds the same keys as the patch and no others, so facts that this save did not
                // touch cannot make the two differ. If the location is not found, each value is
                // undefined.
                return Object.fromEntries(facts.map((fact) => [fact, held?.[fact]]));
              },
              onRestored: () => happened(queryClient, 'gym'),
            },
          });
        },
      }),
  });
}
