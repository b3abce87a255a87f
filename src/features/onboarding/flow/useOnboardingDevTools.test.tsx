/*
 * Starts a new tester from the middle of an interview, first with a sign-in that fails and then
 * with one that works. The same hook stays mounted, so the second start begins from the signed-out
 * phone page that the first one left.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { STEP } from '@/domain/intake/steps';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { useOnboardingFlow } from './useOnboardingFlow';

/**
 * Jest lifts the mock calls above the imports and lets their factories refer to outer variables
 * whose names begin with mock.
 */
const mockRouter = { replace: jest.fn(), back: jest.fn(), canGoBack: () => false, setParams: jest.fn() };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter, useIsFocused: () => true }));
jest.mock('@/session/developmentLogin', () => ({
  ...jest.requireActual('@/session/developmentLogin'),
  developmentLoginConfig: () => ({ proof: process.env.EXPO_PUBLIC_DEVELOPMENT_LOGIN_PROOF, phones: [] }),
}));
afterEach(mend);

test('a new tester begins with the consent; one who cannot sign in stands on the phone page, which says so', async () => {
  const app = await openApp(traineeWith('intakeOpen'));
  const { result } = await renderHook(() => useOnboardingFlow(STEP.week, () => () => {}), {
    wrapper: app.wrapper,
  });
  spoil({ procedure: 'auth.verify', effect: { kind: 'fail', status: 500, code: 'INTERNAL_SERVER_ERROR' } });
  await act(async () => result.current.startNewTester?.());
  await waitFor(() => expect(result.current.stepId).toBe(STEP.phone));
  expect(result.current.error).toMatchObject({ pattern: 'action' });
  // The new tester's number is filled in, although signing in failed.
  expect(result.current.phone.nationalNumber).not.toBe('');

  mend();
  await act(async () => result.current.startNewTester?.());
  await waitFor(() => expect(result.current.stepId).toBe(STEP.consent));
  // The old trainee was signed out on the way, yet the flow did not leave the page.
  expect(mockRouter.replace).not.toHaveBeenCalled();
});
