import { useQueryClient } from '@tanstack/react-query';
import { passedIntake } from '@/domain/intake/intakeOver';
import { useKycStep } from '@/domain/intake/useKycStep';
import { queryKeys } from '@/session/query/queryKeys';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';

/** Opens the interview anew: until it is over, the app has no other page to show. */
export function useReopenIntake(): () => Promise<void> {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const kycStep = useKycStep();
  return async () => {
    const { step } = await sendAgain((signal) => api.kyc.reopen.start({}, { signal }));
    queryClient.invalidateQueries({ queryKey: queryKeys.kycAnswers, refetchType: 'none' });
    passedIntake.update(() => false);
    kycStep.set(step);
  };
}
