import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect, useMemo } from 'react';
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import type { LocalDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { fromLastDay } from '@/session/query/fromLastDay';
import { queryKeys } from '@/session/query/queryKeys';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useSession } from '@/session/useSession';
import { nutritionTodayQuery } from './currentNutrition';
import { committedMealId, mealLanded, useLandedMeals, useMealCommits } from './ledger/mealCommits';
import { rowsOfDay, shownDay, useDeletedMeals, useOptimisticRows } from './ledger/optimisticRows';

/** It has the last one's goals, and nothing eaten. Whether the coach may speak about food on it isn't known yet. */
const newLedger = (last: DailyLedger, today: LocalDate): DailyLedger => ({
  availability: 'empty',
  localDate: today,
  isToday: true,
  targets: last.targets,
  totals: { kcal: 0, proteinG: 0, carbsG: 0, fatG: 0, fiberG: 0 },
  meals: [],
  mealsTarget: last.mealsTarget,
  steps: { reported: null, goal: last.steps.goal },
});

/**
 * The same answer with other data. How it stands is looked up in the first one: who doesn't ask for that isn't drawn again
 * at every reading.
 */
const withData = <Answer extends object, Data>(
  answer: Answer,
  data: Data,
): Omit<Answer, 'data'> & { data: Data } =>
  Object.create(answer, { data: { value: data, enumerable: true } });

/**
 * The meals and totals of a day, today's without one, with meals under way and without those being deleted. Another day
 * stays in view until they have come.
 */
export function useNutritionDay(localDate?: LocalDate, enabled = true) {
  const { api } = useSession();
  const client = useQueryClient();
  const today = useToday().food;
  const read = localDate
    ? {
        queryKey: queryKeys.nutrition(localDate),
        queryFn: () => api.nutrition.daily({ localDate }),
        // Without a connection, what was read while it was today is all there is.
        initialData() {
          const asToday = client.getQueryState<DailyLedger>(queryKeys.nutritionToday(localDate));
          return asToday?.dataUpdatedAt ? asToday.data : undefined;
        },
        initialDataUpdatedAt: 0,
        select: (day: DailyLedger): DailyLedger => ({ ...day, isToday: day.localDate === today }),
      }
    : {
        ...nutritionTodayQuery(api, today),
        ...fromLastDay<DailyLedger>(client, queryKeys.nutritionTodayRoot, (last) => newLedger(last, today)),
      };
  const query = useQuery({ ...read, enabled, placeholderData: keepPreviousData });
  /** What the service last said. */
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
  const { data: profile } = useBootstrap(false);
  // It stays as it is while it is read anew.
  const data = useMemo(() => {
    const ofDay = rowsOfDay(rows, committedData?.localDate, profile);
    return shownDay(committedData, ofDay, deleted, landed, commits);
  }, [rows, committedData, profile, deleted, landed, commits]);
  return withData(query, data);
}
