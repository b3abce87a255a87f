/*
 * Checks that holds on onboarding are counted by their owner, through the hook that the route is
 * resolved with.
 */
import { act, renderHook } from '@testing-library/react-native';
import { holdOnboardingExit, useOnboardingExitHeld } from './onboardingHold';

test('onboarding is held until every hold is released, each once', async () => {
  const { result } = await renderHook(useOnboardingExitHeld);
  expect(result.current).toBe(false);

  let first = () => {};
  let second = () => {};
  await act(() => {
    first = holdOnboardingExit();
    second = holdOnboardingExit();
  });
  // The second call finds its hold already gone; a plain counter would drop to 0 here and let go
  // of `second` too.
  await act(() => {
    first();
    first();
  });
  expect(result.current).toBe(true);

  await act(second);
  expect(result.current).toBe(false);
});
