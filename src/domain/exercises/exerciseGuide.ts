import { useQuery } from '@tanstack/react-query';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

const GUIDE_STALE_MS = 600_000;

/** The service's own account of how an exercise is done; null for one that it doesn't know. */
export function useExerciseGuide(nameEn: string | null, enabled: boolean) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.exerciseGuide(nameEn ?? ''),
    queryFn: () => api.training.exerciseGuide({ nameEn: nameEn ?? '' }),
    enabled: enabled && nameEn !== null,
    staleTime: GUIDE_STALE_MS,
  });
}
