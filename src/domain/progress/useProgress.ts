import { useQuery, useQueryClient } from '@tanstack/react-query';
import type { Progress, ProgressRange } from '@/contracts/journey/progress';
import { useToday } from '@/session/days/useToday';
import { fromLastDay } from '@/session/query/fromLastDay';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

/** How the last days went, in body, steps, food and training. */
export function useProgress(rangeDays: ProgressRange, enabled = true) {
  const { api } = useSession();
  const client = useQueryClient();
  const today = useToday();
  return useQuery({
    queryKey: queryKeys.progress(rangeDays, today),
    queryFn: () => api.progress.summary({ rangeDays }),
    enabled,
    ...fromLastDay<Progress>(client, [...queryKeys.progressRoot, rangeDays]),
  });
}
