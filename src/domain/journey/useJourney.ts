import { useQuery, useQueryClient } from '@tanstack/react-query';
import type { Journey } from '@/contracts/journey/journey';
import { useToday } from '@/session/days/useToday';
import { fromLastDay } from '@/session/query/fromLastDay';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

/** How far the trainee has come since the first day: weight, training days, awards. */
export function useJourney(enabled = true) {
  const { api } = useSession();
  const client = useQueryClient();
  const { movement } = useToday();
  return useQuery({
    queryKey: queryKeys.journeyToday(movement),
    queryFn: () => api.journey.get(),
    enabled,
    ...fromLastDay<Journey>(client, queryKeys.journey),
  });
}
