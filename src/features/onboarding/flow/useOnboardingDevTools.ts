/*
 * Gives the development tools two ways to begin onboarding again: with the trainee who is signed
 * in, or with a newly created tester. Both clear the answers held by the flow. The second creates
 * the tester before it signs the old trainee out, then signs in with the new phone number and the
 * configured proof.
 */
import { useQueryClient } from '@tanstack/react-query';
import { type OnboardingStepId, STEP } from '@/domain/intake/steps';
import { actionError } from '@/features/signIn/errors';
import type { SubmissionRunner } from '@/features/signIn/useSubmissionRunner';
import { developmentLoginConfig } from '@/session/developmentLogin';
import { happened } from '@/session/query/events';
import { useSession } from '@/session/useSession';

type Flow = {
  runner: SubmissionRunner;
  signInForDevelopment: (phone: string, proof: string) => Promise<boolean>;
  clearAnswers: () => void;
  jumpToStep: (step: OnboardingStepId) => void;
  showPhone: (phone: string) => void;
  /** Signing out doesn't mean leaving meanwhile. */
  markChangingTester: (isChanging: boolean) => void;
};

/** For the development tools: onboarding from its start, with this trainee or a fresh one. */
export function useOnboardingDevTools(flow: Flow) {
  const { runner, signInForDevelopment, clearAnswers, jumpToStep, showPhone, markChangingTester } = flow;
  const { api, state, logout, createDevelopmentTester } = useSession();
  const queryClient = useQueryClient();
  const development = developmentLoginConfig();
  const isSignedIn = state.status === 'authenticated';

  return {
    async resetOnboarding() {
      if (isSignedIn) {
        // A refusal is ignored: the answers are still cleared and the flow still jumps to its
        // start.
        await api.dev.resetOnboarding({}).catch(() => {});
        await happened(queryClient, 'answer');
      }
      clearAnswers();
      jumpToStep(isSignedIn ? STEP.consent : STEP.phone);
    },

    /** Null in a build without development login. */
    startNewTester:
      development &&
      (async () => {
        const { proof } = development;
        const tester = await runner.run(
          { surface: 'auth.createDevelopmentTester', failure: 'saveFailed' },
          () => createDevelopmentTester(proof),
        );
        // Without a tester, the session and the answers stay as they were.
        if (!tester) return;
        clearAnswers();
        showPhone(tester.result);
        // Set before the logout and lifted after the sign-in, so the signed-out moment between
        // them doesn't count as leaving.
        markChangingTester(true);
        // A failed logout doesn't stop the new sign-in.
        if (isSignedIn) await logout().catch(() => {});
        const isSignedInNow = await signInForDevelopment(tester.result, proof);
        markChangingTester(false);
        // After a successful sign-in no jump is made here; the phone page is for a failed one.
        if (isSignedInNow) return;
        jumpToStep(STEP.phone);
        // Each page begins without an error.
        runner.setError(actionError('sendCodeFailed'));
      }),
  };
}
