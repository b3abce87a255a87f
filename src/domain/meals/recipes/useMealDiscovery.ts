/*
 * Queries for recipes and meal suggestions. Recommendations and suggestions carry the food day in
 * their keys, so a new day asks anew, while a recipe depends on its two ids alone. Recommendations
 * also give fromLastDay a way to reuse an earlier answer, with the remaining amounts blanked
 * because those belonged to that day.
 */
import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { MealRecommendations } from '@/contracts/nutrition/mealDiscovery';
import { useToday } from '@/session/days/useToday';
import { fromLastDay } from '@/session/query/fromLastDay';
import { queryKeys } from '@/session/query/queryKeys';
import { todayQuery } from '@/session/query/todayQuery';
import { useSession } from '@/session/useSession';

type Discovery = TraineeApiClient['mealDiscovery'];
type Input<Name extends keyof Discovery> = Parameters<Discovery[Name]>[0];

type RecommendationFilters = NonNullable<Input<'recommendations'>>;

/**
 * Five minutes, within which mounting the screen again on the same day doesn't ask again.
 */
const SUGGESTIONS_STALE_MS = 300_000;

/**
 * Null rather than zero, which would read as nothing left to eat.
 */
const NOT_KNOWN = { kcal: null, proteinG: null, carbsG: null, fatG: null, fiberG: null };

/** Recipes that suit the trainee. The ones before stay in view while other filters are answered. */
export function useMealRecommendations(filters: RecommendationFilters = {}) {
  const { api } = useSession();
  const day = useToday().food;
  // The day comes last in the full key, so this part is shared by the answers of all days to the
  // same filters. Filters are compared as text: the same ones in another property order make
  // another key.
  const ofAllDays = [...queryKeys.mealRecommendations, JSON.stringify(filters)];
  return useQuery({
    ...todayQuery({
      queryKey: [...ofAllDays, day],
      day,
      read: () => api.mealDiscovery.recommendations(filters),
      // The request names no day, so the day is taken from the answer itself.
      dayOf: ({ context }) => context.localDate,
    }),
    ...fromLastDay<MealRecommendations>(useQueryClient(), ofAllDays, (last) => ({
      ...last,
      context: { ...last.context, remaining: NOT_KNOWN },
    })),
    placeholderData: keepPreviousData,
  });
}

/** Asks for nothing until both ids are known. */
export function useRecipe(recipeId: string | null, recipeVersionId: string | null) {
  const { api } = useSession();
  // The fallbacks only give the key and the input strings to hold; enabled keeps the query from
  // starting by itself while either id is null.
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
  // This day goes into the key only, as the request is empty. Without it, yesterday's suggestions
  // could pass for today's while still fresh.
  const today = useToday().food;
  return useQuery({
    queryKey: queryKeys.todaySuggestions(today),
    queryFn: () => api.mealDiscovery.todaySuggestions({}),
    staleTime: SUGGESTIONS_STALE_MS,
    enabled,
  });
}
