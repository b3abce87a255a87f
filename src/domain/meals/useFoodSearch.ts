import { useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

const TYPING_MS = 250;
const FREQUENT_STALE_MS = 300_000;

/** Foods by name, once the trainee has stopped typing for a moment. */
export function useFoodSearch(text: string) {
  const { api } = useSession();
  const typed = text.trim();
  const [query, setQuery] = useState(typed);
  useEffect(() => {
    if (typed === query) return;
    const timer = setTimeout(() => setQuery(typed), TYPING_MS);
    return () => clearTimeout(timer);
  }, [typed, query]);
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
