import { useQuery } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import type { EnqueuedMeal } from './enqueueMeal';
import { useBackgroundMeals } from './useBackgroundMeals';

/** The drafts that wait for the trainee's review. */
export function usePendingMealReviewsRead(enabled: boolean) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.pendingMealReviews,
    queryFn: () => api.nutrition.pendingMeals({}),
    enabled,
  });
}

/** All that isn't in the day yet: drafts to review, and meals being read while the screen is in view. */
export function usePendingMealReviews(enabled: boolean, onFailedSentence: (meal: EnqueuedMeal) => void) {
  const reviews = usePendingMealReviewsRead(enabled);
  const focused = useIsFocused();
  const { jobs, refetch } = useBackgroundMeals(enabled && focused, onFailedSentence);
  const refresh = () => Promise.all([reviews.refetch(), refetch()]);
  return { reviews, inFlight: jobs, refresh };
}
