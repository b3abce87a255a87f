import { keepPreviousData, useQuery } from '@tanstack/react-query';
import type { LocalDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import { nutritionTodayQuery } from './currentNutrition';

/** The meals and totals of a day, today's without one. The day before it stays in view until they have come. */
export function useNutritionDay(localDate?: LocalDate) {
  const { api } = useSession();
  const today = useToday().food;
  const query = localDate
    ? {
        queryKey: queryKeys.nutrition(localDate),
        queryFn: () => api.nutrition.daily({ localDate }),
      }
    : nutritionTodayQuery(api, today);
  return useQuery({ ...query, placeholderData: keepPreviousData });
}
