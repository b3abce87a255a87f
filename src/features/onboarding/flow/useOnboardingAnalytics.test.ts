/*
 * Walks the hook from step 06 forward to 05, back again and into the leave dialog, then compares
 * the whole list of tracked events, order included. Fake timers make the time spent on a step
 * exact.
 */
import { renderHook } from '@testing-library/react-native';
import type { OnboardingStepId } from '@/domain/intake/steps';
import { analytics } from '@/session/analytics/tracker';
import type { TransitionDirection } from '@/ui/flow/useFlowSteps';
import { useOnboardingAnalytics } from './useOnboardingAnalytics';

test('the way through the flow is told step by step', async () => {
  // Comes before the first render, which stores its Date.now(): 1500 ms later the completed step
  // reports just that.
  jest.useFakeTimers();
  type Place = { step: OnboardingStepId; direction: TransitionDirection; leaving: boolean };
  const place: Place = { step: '06', direction: 'forward', leaving: false };
  const { rerender } = await renderHook(
    ({ step, direction, leaving }: Place) => useOnboardingAnalytics(step, direction, leaving),
    { initialProps: place },
  );
  jest.advanceTimersByTime(1500);
  await rerender({ ...place, step: '05' });
  // The direction alone changes here. The step is the same, so 05 is viewed a second time, with no
  // completion or step back.
  await rerender({ ...place, step: '05', direction: 'backward' });
  await rerender({ ...place, step: '06', direction: 'backward' });
  await rerender({ ...place, step: '06', direction: 'backward', leaving: true });
  expect(jest.mocked(analytics.track).mock.calls).toEqual([
    ['onboarding_step_viewed', { step: '06', index: 4 }],
    ['onboarding_step_completed', { step: '06', index: 4, status: 'confirmed', ms: 1500 }],
    ['onboarding_step_viewed', { step: '05', index: 5 }],
    ['onboarding_step_viewed', { step: '05', index: 5 }],
    ['onboarding_back', { step: '05' }],
    ['onboarding_step_viewed', { step: '06', index: 4 }],
    ['onboarding_exit', { step: '06' }],
  ]);
  jest.useRealTimers();
});
