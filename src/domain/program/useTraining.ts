import { keepPreviousData, type QueryClient, useQuery, useQueryClient } from '@tanstack/react-query';
import { useCallback } from 'react';
import type { Training } from '@/contracts/training/records';
import type { LocalDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import { currentTrainingQuery, trainingWeekQuery } from './currentTraining';
import { trainingOnDay } from './week/trainingOnDay';

/**
 * The programme and the training of today, or of the week that holds a date. Another week stays in view until this one
 * has come. A new day begins with what was known on the last one, which is all there is without a connection.
 */
export function useTraining(localDate?: LocalDate, enabled = true) {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const { movement } = useToday();
  const ofToday = {
    ...currentTrainingQuery(api, movement),
    initialData: () => lastKnown(queryClient, movement),
    initialDataUpdatedAt: 0,
  };
  const options = localDate === undefined ? ofToday : trainingWeekQuery(api, localDate);
  return useQuery({ ...options, enabled, placeholderData: keepPreviousData });
}

function lastKnown(client: QueryClient, day: LocalDate): Training | undefined {
  const last = client
    .getQueriesData<Training>({ queryKey: queryKeys.training() })
    .flatMap(([, training]) => (training?.program ? training : []))
    .sort((one, other) => one.localDate.localeCompare(other.localDate))
    .at(-1);
  return last && trainingOnDay(last, day);
}

/** Reads a week before anybody turns to it. */
export function usePrefetchTrainingWeek(): (localDate: LocalDate) => void {
  const { api } = useSession();
  const queryClient = useQueryClient();
  return useCallback(
    (localDate) => void queryClient.prefetchQuery(trainingWeekQuery(api, localDate)),
    [api, queryClient],
  );
}
