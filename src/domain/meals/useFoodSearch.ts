import { useQuery } from '@tanstack/react-query';
import { useSettled } from '@/platform/useSettled';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

const TYPING_MS = 250;
const FREQUENT_STALE_MS = 300_000;

/** Foods by name, once the trainee has stopped typing for a moment. */
export function useFoodSearch(text: string) {
  const { api } = useSession();
  const query = useSettled(text.trim(), TYPING_MS);
  return useQuery({
    queryKey: queryKeys.foodSearch(query),
    queryFn: () => api.nutrition.searchFoods({ query }),
    enabled: query !== '',
  });
}

/** The foods that the trainee logs most. */
export function useFrequentFoods(enabled = true) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.frequentFoods,
    queryFn: () => api.nutrition.frequentFoods({}),
    staleTime: FREQUENT_STALE_MS,
    enabled,
  });
}
