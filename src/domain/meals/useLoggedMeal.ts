import { useQuery, useQueryClient } from '@tanstack/react-query';
import type { DailyLedger, Meal } from '@/contracts/nutrition/ledger';
import type { LocalDate } from '@/session/days/dates';
import { phoneTimeZone } from '@/session/days/phoneTimeZone';
import { useToday } from '@/session/days/useToday';
import { queryKeys } from '@/session/query/queryKeys';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useSession } from '@/session/useSession';
import { loggedMealFromLedger } from './day/mealView';
import type { DayClock } from './day/reportedLabel';
import { followMeal } from './followMeal';
import { findSuccessor, type MealTrace } from './ledger/findSuccessor';
import { isMealId } from './ledger/isMealId';
import { committedMealId, useMealCommits } from './ledger/mealCommits';
import { mealIn, rememberedDay } from './ledger/rememberedDay';
import { useNutritionDay } from './useNutritionDay';

/** The day that holds a meal, whichever it is; null when the service knows no such meal. */
function useLoggedMealDay(
  mealId: string | undefined,
  enabled: boolean,
  commits: ReadonlyMap<string, string>,
  trace?: MealTrace,
) {
  const { api } = useSession();
  const client = useQueryClient();
  return useQuery({
    queryKey: queryKeys.loggedMeal(mealId),
    async queryFn() {
      if (!mealId) return null;
      const answer = await api.nutrition.loggedMeal({ mealId });
      if (answer) return answer;
      // It may have been changed, and the answer that told of it been lost.
      const successor = await findSuccessor(api, client, mealId, { trace });
      if (successor) await followMeal(mealId, successor);
      return null;
    },
    enabled,
    staleTime: 0,
    initialData: () => {
      const day = mealId ? rememberedDay(client, mealId, commits) : undefined;
      return mealId && day ? { mealId, day } : undefined;
    },
    initialDataUpdatedAt: 0,
  });
}

/**
 * A meal by an id that it has or once had. While the service replaces it, the one before stays: `stale` then, it can
 * be read but not changed. `asksAtOnce` where it probably isn't a meal of today; by its `trace` it is found under an id
 * that nobody here has heard of.
 */
export function useLoggedMeal(openedId: string | undefined, asksAtOnce = false, trace?: MealTrace) {
  const commits = useMealCommits();
  const mealId = openedId && committedMealId(openedId, commits);
  const { data: profile } = useBootstrap();
  const { food } = useToday();
  const today = useNutritionDay();
  const isOfToday = today.data?.meals.some(({ id }) => id === mealId) ?? false;
  const asks = isMealId(mealId) && !isOfToday && (asksAtOnce || !today.isPending);
  const read = useLoggedMealDay(mealId, asks, commits, trace);

  const answer = asks ? read.data : undefined;
  const inAnswer = mealIn(answer?.day, mealId, commits);
  const isAnswered = inAnswer?.id === mealId;
  const inToday = answer === null ? undefined : mealIn(today.data, mealId, commits);
  const ledger = isAnswered || !inToday ? answer?.day : today.data;
  const meal = isAnswered ? inAnswer : (inToday ?? inAnswer);

  const source = asks ? read : today;
  return {
    /** Where the id leads by now. */
    mealId,
    meal: meal && ledger && viewOf(meal, ledger, profile, food),
    stale: meal !== undefined && meal.id !== mealId,
    localDate: ledger?.localDate,
    pending: source.isPending && Boolean(mealId),
    error: source.isError,
    refetchError: source.isRefetchError,
    refresh: () => Promise.all([today.refetch(), asks && read.refetch()]),
  };
}

/** Whoever is held for their safety hears nothing of the coach's about food. */
const viewOf = (
  meal: Meal,
  ledger: DailyLedger,
  profile: (DayClock & { safetyHeld: boolean }) | undefined,
  today: LocalDate,
) =>
  loggedMealFromLedger(profile?.safetyHeld === false ? meal : { ...meal, insight: null }, {
    timezone: profile?.timezone ?? phoneTimeZone(),
    dayStartHour: profile?.dayStartHour ?? 0,
    localDate: ledger.localDate,
    ledger,
    today,
  });
