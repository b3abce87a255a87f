/*
 * Reads the trainee's food preferences and changes them. Adding and removing are one mutation with
 * a flag, sent through a shared save line, and however it ends it reports a foodPreference event.
 * Callers name a food by kind and label while the service removes by id, so a removal reads the
 * list first to find that id.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { saveLine } from '@/session/sending/saveLine';
import { LOOK_AND_SEND_MS } from '@/session/sending/sendAgain';
import { useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';

type NewPreference = Parameters<TraineeApiClient['profile']['foodPreferenceAdd']>[0];

export function useFoodPreferences(enabled = true) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.foodPreferences,
    queryFn: () => api.profile.foodPreferences({}),
    enabled,
  });
}

/**
 * Made once for the module, so that adding and removing pass the same definition to
 * useSessionObject.
 */
const preferenceLine = saveLine();

/**
 * Stores what is eaten or not, or takes it back. A write is done when the lists that follow from it are there, so that the
 * next press sees them. One that failed may have been made all the same.
 */
function usePreferenceWrite(isKept: boolean) {
  const { api } = useSession();
  const client = useQueryClient();
  const save = useSessionObject(preferenceLine);
  return useMutation({
    mutationFn({ kind, labelHe, strength }: NewPreference): Promise<unknown> {
      // Strength is not compared: a food stored as 'hate' is found even when the removal names
      // another strength.
      const find = async (signal: AbortSignal) => {
        const { items } = await api.profile.foodPreferences({}, { signal });
        return items.find((item) => item.kind === kind && item.labelHe === labelHe);
      };
      const send = async (signal: AbortSignal): Promise<unknown> => {
        if (isKept) return api.profile.foodPreferenceAdd({ kind, labelHe, strength }, { signal });
        const stored = await find(signal);
        // A food that isn't in the list leaves nothing to remove. The write then resolves with
        // undefined, as when an earlier attempt removed it and only the answer got lost.
        return stored && api.profile.foodPreferenceRemove({ id: stored.id }, { signal });
      };
      return save(`${kind} ${labelHe}`, send, {
        deadline: isKept ? undefined : LOOK_AND_SEND_MS,
        standing: {
          // wanted and read answer the same question, whether the food is in the list: true is the
          // goal of an add, false that of a removal.
          wanted: () => isKept,
          read: async (signal) => (await find(signal)) !== undefined,
          onRestored: () => happened(client, 'foodPreference'),
        },
      });
    },
    // The promise is returned because the mutation stays pending until it resolves.
    onSettled: () => happened(client, 'foodPreference'),
  });
}

export const useAddFoodPreference = () => usePreferenceWrite(true);
export const useRemoveFoodPreference = () => usePreferenceWrite(false);
