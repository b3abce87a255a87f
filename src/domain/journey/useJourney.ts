import { useQuery } from '@tanstack/react-query';
import { useToday } from '@/session/days/useToday';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

interface JourneyOptions {
  /** However fresh the last answer is. */
  alwaysRefetchOnMount?: boolean;
}

/** How far the trainee has come since the first day: weight, training days, awards. */
export function useJourney(enabled = true, { alwaysRefetchOnMount = false }: JourneyOptions = {}) {
  const { api } = useSession();
  const { movement } = useToday();
  return useQuery({
    queryKey: queryKeys.journeyToday(movement),
    queryFn: () => api.journey.get(),
    enabled,
    refetchOnMount: alwaysRefetchOnMount ? 'always' : true,
  });
}
