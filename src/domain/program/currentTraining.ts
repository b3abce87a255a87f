import type { TraineeApiClient } from '@/contracts/client';
import type { LocalDate } from '@/session/days/dates';
import { todayQuery } from '@/session/days/useToday';
import { queryKeys } from '@/session/query/queryKeys';

/** The programme and today's training, for that calendar day. */
export const currentTrainingQuery = (api: TraineeApiClient, day: LocalDate) =>
  todayQuery({
    queryKey: queryKeys.trainingToday(day),
    day,
    read: () => api.training.current({}),
    dayOf: ({ localDate }) => localDate,
  });
