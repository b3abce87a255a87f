import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';
import type { TraineeProfileSaveInput } from '@/contracts/account/profile';
import { type IntakeAnswers, intakeSaveInput } from '@/domain/intake/intakeAnswers';
import {
  nextOnboardingStep,
  type OnboardingStepId,
  onboardingStep,
  onboardingStepForKycStep,
  STEP,
} from '@/domain/intake/steps';
import { useKycStep } from '@/domain/intake/useKycStep';
import { useSaveAnswer } from '@/domain/intake/useSaveAnswer';
import { identity } from '@/domain/profile/identity';
import { actionError, type OnboardingError, stuckStepError } from '@/features/signIn/errors';
import { SAVED_PROMPTLY, save } from '@/features/signIn/requests';
import type { Submission, SubmissionRunner } from '@/features/signIn/useSubmissionRunner';
import { useSharedState } from '@/platform/sharedState';
import { errorCode } from '@/session/failures';
import { happened } from '@/session/query/events';
import { useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';
import { useSaveConsent } from '../account/useSaveConsent';
import type { useProgramBuild } from '../ending/useProgramBuild';
import { createSaveQueue, type SaveFailure } from './saveQueue';

type Flow = {
  stepId: OnboardingStepId;
  runner: SubmissionRunner;
  programBuild: ReturnType<typeof useProgramBuild>;
  changeStep: (step: OnboardingStepId) => void;
  requestHandoff: () => Promise<void>;
  leaveForTabs: () => void;
};

/**
 * Sends the answers of the flow. Consent and profile are waited for; the answers of the interview follow in the
 * background while the trainee goes on.
 */
export function useOnboardingSubmissions(flow: Flow) {
  const { stepId, runner, programBuild, changeStep, requestHandoff, leaveForTabs } = flow;
  const { api, sessionGeneration, isSessionCurrent } = useSession();
  const queryClient = useQueryClient();
  const saveAnswer = useSaveAnswer();
  const sendConsent = useSaveConsent();
  const { save: saveIdentity } = useSessionObject(identity);
  const kycStep = useKycStep();
  const [queue] = useState(() => createSaveQueue<OnboardingStepId>());
  const failure = useSharedState(queue.failure);
  const [dismissed, setDismissed] = useState<SaveFailure<OnboardingStepId> | null>(null);

  const standsOn = useRef(stepId);
  useEffect(() => {
    standsOn.current = stepId;
  }, [stepId]);
  /** For after a wait, in which the trainee may have gone back. */
  function goOnFrom(step: OnboardingStepId) {
    const next = nextOnboardingStep(step);
    if (next && standsOn.current === step) changeStep(next);
  }

  /** Names the step whose answers hold up the others, unless the trainee stands on it. */
  const errorOf = (stuck: SaveFailure<OnboardingStepId> | null): OnboardingError =>
    !stuck || stuck.key === stepId
      ? actionError('partialSave')
      : stuckStepError(onboardingStep(stuck.key).label);
  const unsaved = { surface: 'kyc.answers.save', failure: () => errorOf(queue.failure.get()) };

  // A failure behind the trainee's back shows only when the next try fails too.
  const isTold =
    failure !== null && failure !== dismissed && (failure.key === stepId || failure.attempts > 1);

  /**
   * The service takes no step before the one ahead of it. When the interview was begun anew on another phone, it goes on
   * here where it stands there. Answers whether that is so.
   */
  async function followElsewhere(error: unknown): Promise<boolean> {
    if (errorCode(error) !== 'KYC_STEP_OUT_OF_ORDER') return false;
    const reached = onboardingStepForKycStep(await kycStep.read());
    if (!reached) return false;
    queue.reset();
    changeStep(reached);
    return true;
  }

  /** Null tells that it failed. */
  async function submit<Result>(submission: Submission, work: () => Promise<Result>) {
    let refusal: unknown;
    const done = await runner.run(submission, () =>
      work().catch((error: unknown) => {
        refusal = error;
        throw error;
      }),
    );
    // What waits here may itself be the step that is missing.
    if (!done && !queue.failure.get()) await followElsewhere(refusal).catch(() => {});
    return done;
  }

  function queueAnswers(step: OnboardingStepId, input: NonNullable<ReturnType<typeof intakeSaveInput>>) {
    return queue.save({
      key: step,
      async persist() {
        if (!isSessionCurrent(sessionGeneration)) throw new Error('the trainee signed out');
        try {
          await saveAnswer(input, SAVED_PROMPTLY);
        } catch (error) {
          if (await followElsewhere(error)) return;
          throw error;
        }
        happened(queryClient, 'answer');
      },
    });
  }

  /** The intake may have been completed by a call whose answer was lost; the service then refuses the next one. */
  async function completeReview(): Promise<'handoff' | 'complete'> {
    const { next } = await save(
      (signal) => api.kyc.review.complete({}, { signal }),
      async (error) => {
        if (errorCode(error) !== 'KYC_STEP_OUT_OF_ORDER') return undefined;
        const reached = await kycStep.read();
        return reached === 'handoff' || reached === 'complete' ? { next: reached } : undefined;
      },
    );
    return next;
  }

  async function finishInterview() {
    if (!programBuild.begin()) return;
    const saved = await runner.run(unsaved, queue.flush);
    const review =
      saved && (await submit({ surface: 'kyc.review.complete', failure: 'saveFailed' }, completeReview));
    if (!review) {
      programBuild.reset();
      return;
    }
    await programBuild.buildThen(async () => {
      kycStep.set(review.result);
      if (review.result === 'handoff') await requestHandoff();
      else leaveForTabs();
    });
  }

  return {
    error: runner.error ?? (isTold ? errorOf(failure) : null),

    dismissError() {
      runner.setError(null);
      setDismissed(failure);
    },

    async saveConsent(whatsappOptIn: boolean) {
      const saved = await submit({ surface: 'consent.save', failure: 'saveFailed' }, () =>
        sendConsent(whatsappOptIn),
      );
      if (!saved) return;
      kycStep.refresh();
      goOnFrom(STEP.consent);
    },

    async saveProfile(profile: TraineeProfileSaveInput) {
      const saved = await submit({ surface: 'profile.save', failure: 'saveFailed' }, async () => {
        // The service takes no profile before the goals, which may still be on their way.
        await queue.flush().catch(() => {});
        await saveIdentity(profile, SAVED_PROMPTLY);
      });
      if (!saved) return;
      kycStep.refresh();
      goOnFrom(STEP.name);
    },

    async saveIntakeStep(step: OnboardingStepId, intake: IntakeAnswers) {
      const input = intakeSaveInput(step, intake);
      const next = nextOnboardingStep(step);
      if (!input || !next) return;
      if (failure?.key === step) {
        const saved = await runner.run(unsaved, () => queueAnswers(step, input));
        if (saved) goOnFrom(step);
        return;
      }
      changeStep(next);
      // The queue keeps what failed, and says so.
      queueAnswers(step, input).catch(() => {});
    },

    finishInterview,

    reset: queue.reset,
  };
}
