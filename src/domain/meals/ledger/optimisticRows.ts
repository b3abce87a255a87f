import { type MutationStatus, useMutationState } from '@tanstack/react-query';
import type { DailyLedger, Meal } from '@/contracts/nutrition/ledger';
import { DEFAULT_DAY_START_HOUR, type LocalDate, logicalTodayLocalDate } from '@/session/days/dates';
import { phoneTimeZone } from '@/session/days/phoneTimeZone';
import { committedMealId } from './mealCommits';
import { CONSUME_RECIPE_KEY, DELETE_MEAL_KEY, REPORT_MEAL_PHOTO_KEY } from './mealMutations';
import {
  type OptimisticPhotoMeal,
  type OptimisticRecipeMeal,
  optimisticMeal,
  optimisticRecipeMeal,
  withOptimisticMeal,
  withoutMeal,
} from './optimisticMeal';

/** A meal that the service's ledger may not hold yet, under the draft or request that it comes from. */
type OptimisticRow = { key: string; meal: Meal };

type WriteRecord = { status: MutationStatus; data?: { status?: string } };

/** A write that failed, or that logged nothing, has no meal to show. */
const stillOwesARow = (
  { status, data }: WriteRecord,
  logged: readonly string[] = ['committed', 'added'],
): boolean => status !== 'error' && (status !== 'success' || logged.includes(data?.status ?? ''));

type PhotoReport = { draftId: string; optimistic?: OptimisticPhotoMeal };
type RecipeLog = { requestId: string; recipeVersionId: string; optimistic?: OptimisticRecipeMeal };

/** In the order in which they were sent: photos, then recipes. */
export function useOptimisticRows(): OptimisticRow[] {
  const photos = useMutationState({
    filters: { mutationKey: REPORT_MEAL_PHOTO_KEY },
    select: ({ state }): OptimisticRow | null => {
      const { draftId, optimistic } = (state.variables ?? {}) as Partial<PhotoReport>;
      if (!draftId || !optimistic || !stillOwesARow(state as WriteRecord)) return null;
      return { key: draftId, meal: optimisticMeal({ ...optimistic, at: state.submittedAt }) };
    },
  });
  const recipes = useMutationState({
    filters: { mutationKey: CONSUME_RECIPE_KEY },
    select: ({ state }): OptimisticRow | null => {
      const log = state.variables as RecipeLog | undefined;
      if (!log?.optimistic || !stillOwesARow(state as WriteRecord, ['logged'])) return null;
      return { key: log.requestId, meal: optimisticRecipeMeal(log, log.optimistic, state.submittedAt) };
    },
  });
  return [...photos, ...recipes].filter((row) => row !== null);
}

/** The meals whose deletion is under way or done. */
export const useDeletedMeals = (): string[] =>
  useMutationState({
    filters: {
      mutationKey: DELETE_MEAL_KEY,
      predicate: ({ state: { status } }) => status === 'pending' || status === 'success',
    },
    select: ({ state }) => state.variables as string,
  });

/** Those that were sent on that day: the next one begins without them, whatever the phone has heard of them. */
export const rowsOfDay = (
  rows: readonly OptimisticRow[],
  day: LocalDate | undefined,
  {
    timezone = phoneTimeZone(),
    dayStartHour = DEFAULT_DAY_START_HOUR,
  }: { timezone?: string; dayStartHour?: number } = {},
): OptimisticRow[] =>
  rows.filter(({ meal }) => logicalTodayLocalDate(timezone, dayStartHour, new Date(meal.occurredAt)) === day);

/** A day as the trainee left it, whatever the service has heard of it. */
export function shownDay(
  day: DailyLedger | undefined,
  rows: readonly OptimisticRow[],
  deleted: readonly string[],
  landed: ReadonlySet<string>,
  commits: ReadonlyMap<string, string>,
): DailyLedger | undefined {
  const full = rows.reduce((shown, { key, meal }) => {
    const id = committedMealId(meal.id, commits);
    if (landed.has(key) || shown?.meals.some((other) => other.id === id)) return shown;
    return withOptimisticMeal(shown, { ...meal, id });
  }, day);
  return deleted.reduce((shown, mealId) => withoutMeal(shown, committedMealId(mealId, commits)), full);
}
