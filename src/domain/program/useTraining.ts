import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { useToday } from '@/session/days/useToday';
import { useSession } from '@/session/useSession';
import { currentTrainingQuery } from './currentTraining';

/** The programme and today's training. Past midnight yesterday's stay in view until the new day's have come. */
export function useTraining() {
  const { api } = useSession();
  const { movement } = useToday();
  return useQuery({ ...currentTrainingQuery(api, movement), placeholderData: keepPreviousData });
}
