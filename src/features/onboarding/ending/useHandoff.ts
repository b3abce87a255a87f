import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { passedIntake } from '@/domain/intake/intakeOver';
import { type OnboardingStepId, STEP } from '@/domain/intake/steps';
import { useKycStep } from '@/domain/intake/useKycStep';
import { save } from '@/features/signIn/requests';
import type { SubmissionRunner } from '@/features/signIn/useSubmissionRunner';
import { openUmoWhatsApp } from '@/session/coachLine';
import { errorCode } from '@/session/failures';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import { handoffStatusActions } from './receiptRules';

const POLL_MS = 2000;

type Flow = { stepId: OnboardingStepId; runner: SubmissionRunner; leaveForTabs: () => void };

/** Hands the trainee over to the coach's chat on WhatsApp, and tells how the coach's first message fares. */
export function useHandoff({ stepId, runner: { run, setError }, leaveForTabs }: Flow) {
  const { api, state } = useSession();
  const queryClient = useQueryClient();
  const kycStep = useKycStep();
  const isHere = stepId === STEP.summary;
  const [isClosed, setClosed] = useState(false);
  if (isClosed && !isHere) setClosed(false);

  const { data } = useQuery({
    queryKey: queryKeys.handoff,
    queryFn: () => api.handoff.get(),
    enabled: isHere && state.status === 'authenticated',
    refetchInterval: (query) => (query.state.data?.receipt?.status === 'pending' ? POLL_MS : false),
  });
  const receipt = data?.receipt ?? null;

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

    /** Leaves the summary open, whose button asks after the message again. */
    close() {
      setClosed(true);
      setError(null);
    },

    /** Whatever becomes of the message: the interview is over, and the programme stands. */
    openChat() {
      passedIntake.update(() => true);
      leaveForTabs();
      openUmoWhatsApp();
    },

    /** Asks the coach to write first. Without a message to wait for, the trainee goes on into the app. */
    async request(): Promise<void> {
      const answer = await run({ surface: 'handoff.request', failure: 'handoffCheckFailed' }, () =>
        save(
          async (signal) => {
            // An earlier request may have got through although its answer was lost: no message goes out twice.
            const sent = await api.handoff.get(undefined, { signal });
            if (sent.receipt && !handoffStatusActions(sent.receipt).showRetry) return sent;
            return api.handoff.request({}, { signal });
          },
          async (error) => {
            // Whoever has gone back and turned the coach's messages off needs none to go on.
            if (errorCode(error) !== 'HANDOFF_CONSENT_REQUIRED') return undefined;
            await api.handoff.continueAppOnly({});
            return { receipt: null };
          },
        ),
      );
      if (!answer) return;
      // The service says `false` where there is no message.
      const sent = answer.result.receipt || null;
      queryClient.setQueryData(queryKeys.handoff, { receipt: sent });
      if (sent && sent.status !== 'accepted') {
        setClosed(false);
        kycStep.refresh();
        return;
      }
      finish();
      if (sent) openUmoWhatsApp();
    },

    async continueAppOnly(): Promise<void> {
      const answer = await run({ surface: 'handoff.continueAppOnly', failure: 'saveFailed' }, () =>
        save((signal) => api.handoff.continueAppOnly({}, { signal })),
      );
      if (!answer) return;
      queryClient.removeQueries({ queryKey: queryKeys.handoff });
      finish();
    },
  };
}
