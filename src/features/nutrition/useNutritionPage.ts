import { buildNutritionDayView } from '@/domain/meals/day/dayView';
import { dayMealRows, pendingCorrectionCount } from '@/domain/meals/day/mealRows';
import { useMealCommits } from '@/domain/meals/ledger/mealCommits';
import { loggedMealPhotoSignature, useLoggedMealPhotos } from '@/domain/meals/photos/useLoggedMealPhotos';
import { inFlightMealRows } from '@/domain/meals/underWay/inFlightMealRows';
import { usePendingMealReviews } from '@/domain/meals/underWay/usePendingMealReviews';
import { useNutritionDay } from '@/domain/meals/useNutritionDay';
import { useRecentNutritionDays } from '@/domain/meals/useRecentNutritionDays';
import type { LocalDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { useBootstrap } from '@/session/query/useBootstrap';

/** A day as its page shows it: what is logged, what waits for a look, and what is still being read. */
export function useNutritionPage(
  pastDay: LocalDate | undefined,
  onFailedSentence: (sentence: string) => void,
) {
  useRecentNutritionDays();
  const { data: profile } = useBootstrap();
  const today = useToday().food;
  const query = useNutritionDay(pastDay);
  // Until a day has come, the one before it stands in for it: its numbers would be another day's.
  const ledger = query.isPlaceholderData ? undefined : query.data;
  const isMeasured = ledger && ledger.availability !== 'unavailable';
  const view = isMeasured && profile ? buildNutritionDayView(ledger, profile) : undefined;

  const { reviews, inFlight, refresh } = usePendingMealReviews(true, onFailedSentence);
  const drafts = { drafts: reviews.data ?? [], commits: useMealCommits() };
  const mealIds = ledger?.meals.map(({ id }) => id) ?? [];
  const kept = useLoggedMealPhotos(loggedMealPhotoSignature(mealIds));
  return {
    view,
    today: ledger?.isToday ? ledger : undefined,
    meals: view && profile ? dayMealRows(view, { ...profile, ...drafts, kept }) : [],
    /** Drafts may still come. */
    mealsPending: reviews.isPending,
    reading: inFlightMealRows(
      inFlight.filter(({ localDate }) => localDate === (pastDay ?? today)),
      ledger && { mealIds: new Set(mealIds), updatedAt: query.dataUpdatedAt },
    ),
    provisional: view ? pendingCorrectionCount(view, drafts) : 0,
    isHeld: profile?.safetyHeld === true,
    refresh: () => Promise.all([query.refetch(), refresh()]),
    refreshing: query.isFetching && !query.isPending,
    state: {
      pending: !ledger || !profile,
      error: query.isError,
      refetchError: query.isRefetchError,
      hasData: ledger !== undefined,
      availability: ledger?.availability === 'unavailable' ? ('unavailable' as const) : undefined,
    },
  };
}
