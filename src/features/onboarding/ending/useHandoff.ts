import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import type { OnboardingStepId } from '@/domain/intake/steps';
import { useKycStep } from '@/domain/intake/useKycStep';
import { promptly } from '@/features/signIn/requests';
import type { SubmissionRunner } from '@/features/signIn/submissionRunner';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import { openUmoWhatsApp } from './coachLine';

const POLL_MS = 2000;

type Flow = { stepId: OnboardingStepId; runner: SubmissionRunner; leaveForTabs: () => void };

/** Hands the trainee over to the coach's chat on WhatsApp, and tells how the coach's first message fares. */
export function useHandoff({ stepId, runner: { run, setError }, leaveForTabs }: Flow) {
  const { api, state } = useSession();
  const queryClient = useQueryClient();
  const kycStep = useKycStep();
  const isHere = stepId === '14';

  const { data } = useQuery({
    queryKey: queryKeys.handoff,
    queryFn: () => api.handoff.get(),
    enabled: isHere && state.status === 'authenticated',
    refetchInterval: (query) => (query.state.data?.receipt?.status === 'pending' ? POLL_MS : false),
  });
  const receipt = data?.receipt ?? null;

  const [isClosed, setClosed] = useState(false);
  if (isClosed && !isHere) setClosed(false);

  // Told by the service, an accepted message completes the intake.
  const isAccepted = receipt?.status === 'accepted';
  const refreshKycStep = useEffectEvent(kycStep.refresh);
  useEffect(() => {
    if (isAccepted) refreshKycStep();
  }, [isAccepted]);

  function finish() {
    kycStep.set('complete');
    leaveForTabs();
  }

  return {
    receipt,
    isShown: isHere && !isClosed && receipt !== null && !isAccepted,

    close() {
      setClosed(true);
      setError(null);
    },

    /** The tabs stay closed until the service calls the intake complete, so the flow stays as it is. */
    openChat: () => openUmoWhatsApp(),

    /** Asks the coach to write first. Without a message to wait for, the trainee goes on into the app. */
    async request(): Promise<void> {
      const answer = await run({ surface: 'handoff.request', failure: 'handoffCheckFailed' }, () =>
        promptly((signal) => api.handoff.request({}, { signal })),
      );
      if (!answer) return;
      const sent = answer.result.receipt || null;
      queryClient.setQueryData(queryKeys.handoff, { receipt: sent });
      if (sent && sent.status !== 'accepted') {
        kycStep.refresh();
        setClosed(false);
        return;
      }
      finish();
      if (sent) openUmoWhatsApp();
    },

    async continueAppOnly(): Promise<void> {
      const answer = await run({ surface: 'handoff.continueAppOnly', failure: 'saveFailed' }, () =>
        promptly((signal) => api.handoff.continueAppOnly({}, { signal })),
      );
      if (!answer) return;
      queryClient.removeQueries({ queryKey: queryKeys.handoff });
      finish();
    },
  };
}
