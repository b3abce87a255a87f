import type { QueryClient } from '@tanstack/react-query';
import type { DailyLedger, Meal } from '@/contracts/nutrition/ledger';
import { isRecord } from '@/session/isRecord';
import { queryKeys } from '@/session/query/queryKeys';
import { committedMealId, getMealCommits } from './mealCommits';

type Commits = ReadonlyMap<string, string>;

/** The meal in that day, or the one that it took the place of. */
export function mealIn(
  day: DailyLedger | undefined,
  mealId: string | undefined,
  commits: Commits,
): Meal | undefined {
  const meals = day?.meals ?? [];
  const now = meals.find(({ id }) => id === mealId);
  return now ?? meals.find(({ id }) => committedMealId(id, commits) === mealId);
}

const isDay = (value: unknown): value is DailyLedger =>
  isRecord(value) && 'meals' in value && 'localDate' in value;

/** The day with the meal, as far as the phone has read it before. */
export function rememberedDay(
  client: QueryClient,
  mealId: string,
  commits: Commits = getMealCommits(),
): DailyLedger | undefined {
  const days = client
    .getQueriesData<unknown>({ queryKey: queryKeys.nutritionRoot })
    .flatMap(([, data]) => [data, isRecord(data) ? data.day : null])
    .filter(isDay);
  return (
    days.find(({ meals }) => meals.some(({ id }) => id === mealId)) ??
    days.find((day) => mealIn(day, mealId, commits))
  );
}

/** The meal as the phone has read it last. */
export const rememberedMeal = (client: QueryClient, mealId: string): Meal | undefined =>
  mealIn(rememberedDay(client, mealId), mealId, getMealCommits());
