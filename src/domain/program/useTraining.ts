import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import { useCallback } from 'react';
import type { LocalDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { useSession } from '@/session/useSession';
import { currentTrainingQuery, trainingWeekQuery } from './currentTraining';

/**
 * The programme and the training of today, or of the week that holds a date. What was read for another day stays in
 * view until this day's has come.
 */
export function useTraining(localDate?: LocalDate, enabled = true) {
  const { api } = useSession();
  const { movement } = useToday();
  const options =
    localDate === undefined ? currentTrainingQuery(api, movement) : trainingWeekQuery(api, localDate);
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
