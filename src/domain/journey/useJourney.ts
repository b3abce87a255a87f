import { useQuery } from '@tanstack/react-query';
import { useToday } from '@/session/days/useToday';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

/** How far the trainee has come since the first day: weight, training days, awards. */
export function useJourney(enabled = true) {
  const { api } = useSession();
  const { movement } = useToday();
  return useQuery({
    queryKey: queryKeys.journeyToday(movement),
    queryFn: () => api.journey.get(),
    enabled,
  });
}
