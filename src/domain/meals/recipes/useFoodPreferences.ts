import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

type NewPreference = Parameters<TraineeApiClient['profile']['foodPreferenceAdd']>[0];

export function useFoodPreferences() {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.foodPreferences,
    queryFn: () => api.profile.foodPreferences({}),
  });
}

/**
 * A write is done when the lists that follow from it are there, so that the next press sees them. One that failed may
 * have been made all the same.
 */
function useRefresh() {
  const client = useQueryClient();
  return () => happened(client, 'foodPreference');
}

export function useAddFoodPreference() {
  const { api } = useSession();
  return useMutation({
    mutationFn: (preference: NewPreference) => api.profile.foodPreferenceAdd(preference),
    onSettled: useRefresh(),
  });
}

export function useRemoveFoodPreference() {
  const { api } = useSession();
  return useMutation({
    mutationFn: (id: string) => api.profile.foodPreferenceRemove({ id }),
    onSettled: useRefresh(),
  });
}
