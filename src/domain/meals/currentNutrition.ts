import type { TraineeApiClient } from '@/contracts/client';
import type { LocalDate } from '@/session/days/dates';
import { queryKeys } from '@/session/query/queryKeys';
import { todayQuery } from '@/session/query/todayQuery';

/** The meals and totals of today, for that food day. */
export const nutritionTodayQuery = (api: TraineeApiClient, day: LocalDate) =>
  todayQuery({
    queryKey: queryKeys.nutritionToday(day),
    day,
    read: () => api.nutrition.daily({}),
    dayOf: ({ localDate }) => localDate,
  });
