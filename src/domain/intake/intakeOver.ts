import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { keptState, useKeptState } from '@/session/keptState';
import { useBootstrap } from '@/session/query/useBootstrap';

/**
 * Whether the trainee went into the app though the service still holds the intake open: the coach's first message is
 * unconfirmed, or the questions were begun anew and left.
 */
export const passedIntake = keptState('passedIntake', {
  initial: false,
  parse: (stored) => stored === true,
});

/** Who has answered everything once may leave the questions again; at the handoff they are over anyway. */
export const isAnsweringAnew = (account: TraineeBootstrap | undefined): boolean =>
  Boolean(account?.kycAnsweredAt) && account?.kycStep !== 'complete' && account?.kycStep !== 'handoff';

/** Whether the trainee belongs in the app; null until that is known. */
export function useIntakeOver(): boolean | null {
  const { data } = useBootstrap(false);
  const [passed, , ready] = useKeptState(passedIntake);
  if (!data) return null;
  if (data.kycStep !== 'handoff' && !isAnsweringAnew(data)) return data.kycStep === 'complete';
  return ready ? passed : null;
}
