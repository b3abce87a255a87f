/*
 * Gathers what the nutrition page needs for one day: the logged ledger, the profile, drafts
 * awaiting review and meals still being read. The ledger and the profile together give the view,
 * and the rows and the provisional count build on that view. Until both are there, or while the
 * ledger is unavailable, the view is undefined, the rows are empty and the count is 0. Meals being
 * read are listed regardless.
 */
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import { buildNutritionDayView } from '@/domain/meals/day/dayView';
import { dayMealRows, pendingCorrectionCount } from '@/domain/meals/day/mealRows';
import { useMealCommits } from '@/domain/meals/ledger/mealCommits';
import { loggedMealPhotoSignature, useLoggedMealPhotos } from '@/domain/meals/photos/useLoggedMealPhotos';
import type { EnqueuedMeal } from '@/domain/meals/underWay/enqueueMeal';
import { inFlightMealRows } from '@/domain/meals/underWay/inFlightMealRows';
import { usePendingMealReviews } from '@/domain/meals/underWay/usePendingMealReviews';
import { useNutritionDay } from '@/domain/meals/useNutritionDay';
import { useRecentNutritionDays } from '@/domain/meals/useRecentNutritionDays';
import type { LocalDate } from '@/session/days/dates';
import { useQuarterHour } from '@/session/days/useClock';
import { useToday } from '@/session/days/useToday';
import { useBootstrap } from '@/session/query/useBootstrap';

/**
 * An absent ledger gives an empty list, so callers need no check of their own.
 */
const mealIdsOf = (ledger: DailyLedger | undefined): string[] => ledger?.meals.map(({ id }) => id) ?? [];

/** A day as its page shows it: what is logged, what waits for a look, and what is still being read. */
export function useNutritionPage(
  pastDay: LocalDate | undefined,
  onFailedSentence: (meal: EnqueuedMeal) => void,
) {
  // Called for its effect; its result isn't used here.
  useRecentNutritionDays();
  const { data: profile } = useBootstrap();
  const today = useToday().food;
  const now = useQuarterHour();
  const query = useNutritionDay(pastDay);
  const { reviews, inFlight, refresh } = usePendingMealReviews(true, onFailedSentence);
  const commits = useMealCommits();
  // Until a day has come, the one before it stands in for it: its numbers would be another day's.
  const ledger = query.isPlaceholderData ? undefined : query.data;
  // Photos are looked up by a signature of the logged meal ids, not by the ledger object.
  const kept = useLoggedMealPhotos(loggedMealPhotoSignature(mealIdsOf(ledger)));

  const isMeasured = ledger && ledger.availability !== 'unavailable';
  const view = isMeasured && profile ? buildNutritionDayView(ledger, profile, today) : undefined;
  // Shared by the rows and the provisional count, so both judge the same drafts at the same `now`.
  const drafts = { drafts: reviews.data ?? [], commits, now: now.getTime() };
  return {
    view,
    today: ledger?.isToday ? ledger : undefined,
    meals: view && profile ? dayMealRows(view, { ...profile, ...drafts, told: inFlight, kept }) : [],
    /** Drafts may still come. */
    mealsPending: reviews.isPending,
    reading: inFlightMealRows(
      inFlight.filter(({ localDate }) => localDate === (pastDay ?? today)),
      ledger && { mealIds: new Set(mealIdsOf(ledger)), updatedAt: query.dataUpdatedAt },
    ),
    provisional: view ? pendingCorrectionCount(view, drafts) : 0,
    isHeld: profile?.safetyHeld === true,
    // Settles the day and the reviews together. `refreshing`, though, follows the day's query
    // alone and leaves out its first load.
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
