import { useQuery } from '@tanstack/react-query';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

/** The intake answers that the service holds. */
export function useKycAnswers(enabled = true) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.kycAnswers,
    queryFn: () => api.kyc.answers.get(),
    enabled,
  });
}
