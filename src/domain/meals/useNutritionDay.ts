import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import type { LocalDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import { nutritionTodayQuery } from './currentNutrition';
import { committedMealId, mealLanded, useLandedMeals, useMealCommits } from './ledger/mealCommits';
import { shownDay, useDeletedMeals, useOptimisticRows } from './ledger/optimisticRows';

/**
 * The meals and totals of a day, today's without one, with meals under way and without those being deleted;
 * `committedData` is what the service last said. The day before it stays in view until they have come.
 */
export function useNutritionDay(localDate?: LocalDate, enabled = true) {
  const { api } = useSession();
  const today = useToday().food;
  const read = localDate
    ? {
        queryKey: queryKeys.nutrition(localDate),
        queryFn: () => api.nutrition.daily({ localDate }),
      }
    : nutritionTodayQuery(api, today);
  const query = useQuery({ ...read, enabled, placeholderData: keepPreviousData });
  const committedData = query.data;

  const rows = useOptimisticRows();
  const deleted = useDeletedMeals();
  const landed = useLandedMeals();
  const commits = useMealCommits();
  // A meal that the service has shown once is never added again: it may have been deleted elsewhere since.
  useEffect(() => {
    for (const { key, meal } of rows) {
      const id = committedMealId(meal.id, commits);
      if (committedData?.meals.some((other) => other.id === id)) mealLanded(key);
    }
  }, [rows, commits, committedData]);
  return { ...query, committedData, data: shownDay(committedData, rows, deleted, landed, commits) };
}
