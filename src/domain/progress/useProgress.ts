import { useQuery } from '@tanstack/react-query';
import type { ProgressRange } from '@/contracts/journey/progress';
import { useToday } from '@/session/days/useToday';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

/** How the last days went, in body, steps, food and training. */
export function useProgress(rangeDays: ProgressRange) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.progress(rangeDays, useToday()),
    queryFn: () => api.progress.summary({ rangeDays }),
  });
}
