import { keptState, useKeptState } from '@/session/keptState';
import { useBootstrap } from '@/session/query/useBootstrap';

/**
 * Whether the trainee went into the app while the coach's first message was still unconfirmed. To the service the intake
 * stays open until it is.
 */
export const passedHandoff = keptState('passedHandoff', {
  initial: false,
  parse: (stored) => stored === true,
});

/** Whether the trainee belongs in the app; null until that is known. */
export function useIntakeOver(): boolean | null {
  const { data } = useBootstrap(false);
  const [passed, , ready] = useKeptState(passedHandoff);
  if (data?.kycStep !== 'handoff') return data ? data.kycStep === 'complete' : null;
  return ready ? passed : null;
}
