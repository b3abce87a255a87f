/*
 * Turns changes of step, direction and leave dialog into analytics events. A ref keeps the last
 * step and when it was seen, so that the next change can report the step that was left before the
 * new one is viewed.
 */
import { useEffect, useRef } from 'react';
import { type OnboardingStepId, STEP_IDS } from '@/domain/intake/steps';
import { analytics } from '@/session/analytics/tracker';
import type { TransitionDirection } from '@/ui/flow/useFlowSteps';

/** Reports how the trainee moves through the flow. */
export function useOnboardingAnalytics(
  stepId: OnboardingStepId,
  direction: TransitionDirection,
  leaveConfirmOpen: boolean,
) {
  const seen = useRef<{ step: OnboardingStepId; at: number } | null>(null);
  useEffect(() => {
    const last = seen.current;
    // Null on the first run, and the same step when just the direction changed: neither has left a
    // step.
    if (last && last.step !== stepId) {
      const { step, at } = last;
      if (direction === 'backward') analytics.track('onboarding_back', { step });
      else {
        const props = { step, index: STEP_IDS.indexOf(step), status: 'confirmed', ms: Date.now() - at };
        analytics.track('onboarding_step_completed', props);
      }
    }
    // Written after the comparison above, which needs the earlier step and its time.
    seen.current = { step: stepId, at: Date.now() };
    analytics.track('onboarding_step_viewed', { step: stepId, index: STEP_IDS.indexOf(stepId) });
  }, [stepId, direction]);

  useEffect(() => {
    if (leaveConfirmOpen) analytics.track('onboarding_exit', { step: stepId });
  }, [leaveConfirmOpen, stepId]);
}
