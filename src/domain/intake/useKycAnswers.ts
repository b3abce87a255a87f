import { useQuery } from '@tanstack/react-query';
import { queryKeys } from '@/session/query/queryKeys';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';

/** The intake answers that the service holds. */
export function useKycAnswers(enabled = true) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.kycAnswers,
    // Pages of the interview wait for it.
    queryFn: () => sendAgain((signal) => api.kyc.answers.get(undefined, { signal })),
    enabled,
  });
}
