import { useQueryClient } from '@tanstack/react-query';
import type { TraineeKycState } from '@/contracts/intake/steps';
import { happened } from '@/session/query/events';
import { bootstrapQuery } from '@/session/query/useBootstrap';
import { useSession } from '@/session/useSession';

/** The app opens its halves by the intake step of the bootstrap record; the flow moves that step along as it learns. */
export function useKycStep() {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const query = bootstrapQuery(api);
  const refresh = () => {
    happened(queryClient, 'intakeStep');
  };
  return {
    refresh,
    /** What the service says now. */
    read: async () => (await queryClient.fetchQuery({ ...query, staleTime: 0 })).kycStep,
    set(kycStep: TraineeKycState) {
      queryClient.setQueryData(query.queryKey, (known) => known && { ...known, kycStep });
      refresh();
    },
  };
}
