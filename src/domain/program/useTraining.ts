import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import { useCallback } from 'react';
import type { Training } from '@/contracts/training/records';
import type { LocalDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { fromLastDay } from '@/session/query/fromLastDay';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import { currentTrainingQuery, trainingWeekQuery } from './currentTraining';
import { trainingOnDay } from './week/trainingOnDay';

/**
 * The programme and the training of today, or of the week that holds a date. Another week stays in view until this one
 * has come.
 */
export function useTraining(localDate?: LocalDate, enabled = true) {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const { movement } = useToday();
  const ofToday = {
    ...currentTrainingQuery(api, movement),
    ...fromLastDay<Training>(queryClient, queryKeys.training(), (last) =>
      last.program ? trainingOnDay(last, movement) : undefined,
    ),
  };
  const options = localDate === undefined ? ofToday : trainingWeekQuery(api, localDate);
  return useQuery({ ...options, enabled, placeholderData: keepPreviousData });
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
