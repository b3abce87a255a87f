import { queryOptions, useQuery } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { queryKeys } from '@/session/query/queryKeys';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';

const kycAnswersQuery = (api: TraineeApiClient) =>
  queryOptions({
    queryKey: queryKeys.kycAnswers,
    // Pages of the interview wait for it.
    queryFn: () => sendAgain((signal) => api.kyc.answers.get(undefined, { signal })),
  });

/** The intake answers that the service holds. */
export function useKycAnswers(enabled = true) {
  return useQuery({ ...kycAnswersQuery(useSession().api), enabled });
}

/**
 * For pages that save whole answers again. Another phone may have added an allergy since they were last read: there are
 * none until they have been read anew.
 */
export function useLatestKycAnswers(enabled = true) {
  const { data, isSuccess, isFetchedAfterMount, isError, isFetching, refetch } = useQuery({
    ...kycAnswersQuery(useSession().api),
    enabled,
    staleTime: 0,
    refetchOnMount: 'always',
  });
  return { data: isSuccess && isFetchedAfterMount ? data : undefined, isError, isFetching, refetch };
}
