import { keepPreviousData, useQuery } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { useToday } from '@/session/days/useToday';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

type Discovery = TraineeApiClient['mealDiscovery'];
type Input<Name extends keyof Discovery> = Parameters<Discovery[Name]>[0];

type RecommendationFilters = NonNullable<Input<'recommendations'>>;

const SUGGESTIONS_STALE_MS = 300_000;

/** Recipes that suit the trainee. The ones before stay in view while other filters are answered. */
export function useMealRecommendations(filters: RecommendationFilters = {}) {
  const { api } = useSession();
  return useQuery({
    queryKey: [...queryKeys.mealRecommendations, JSON.stringify(filters)],
    queryFn: () => api.mealDiscovery.recommendations(filters),
    placeholderData: keepPreviousData,
  });
}

/** Asks for nothing until both ids are known. */
export function useRecipe(recipeId: string | null, recipeVersionId: string | null) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.recipe(recipeId ?? 'missing', recipeVersionId ?? 'missing'),
    queryFn: () =>
      api.mealDiscovery.recipe({ recipeId: recipeId ?? '', recipeVersionId: recipeVersionId ?? '' }),
    enabled: recipeId !== null && recipeVersionId !== null,
  });
}

/** What to eat with what today has left. */
export function useTodaySuggestions(enabled = true) {
  const { api } = useSession();
  const today = useToday().food;
  return useQuery({
    queryKey: queryKeys.todaySuggestions(today),
    queryFn: () => api.mealDiscovery.todaySuggestions({}),
    staleTime: SUGGESTIONS_STALE_MS,
    enabled,
  });
}
