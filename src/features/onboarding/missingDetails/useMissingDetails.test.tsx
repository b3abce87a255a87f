/*
 * Runs useMissingDetails against a simulated trainee and checks which steps it asks for, what it
 * saves and when it leaves. Each test shapes the trainee's stored answers before the hook mounts,
 * then drives the hook as the screen would, through updateIntake, onFieldFocusChange and
 * onPrimary. Leaving is observed on a mocked router.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { STEP } from '@/domain/intake/steps';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useMissingDetails } from './useMissingDetails';

/**
 * There is no dismissTo here, so a test that was led to the programme would fail on the call.
 * These tests expect to go back.
 */
const mockRouter = { replace: jest.fn(), back: jest.fn(), canGoBack: () => true };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter, useIsFocused: () => true }));

afterEach(() => {
  jest.clearAllMocks();
  jest.useRealTimers();
});

test('what is missing is asked for in turn, kept in bounds, and leads back once it is saved', async () => {
  const trainee = traineeWith('joined');
  // Two answers are taken away, which gives two steps: the target weight first, then nutrition.
  trainee.answers = { ...trainee.answers, b04: undefined, n01: undefined };
  const { wrapper } = await openApp(trainee);
  const { result } = await renderHook(() => useMissingDetails(), { wrapper });
  const details = () => result.current;
  await waitFor(() => expect(details()).toMatchObject({ stepId: STEP.targetWeight, total: 2 }));
  // The recommendation is filled in by an effect after the step appears, so it has to be waited
  // for before it is remembered.
  await waitFor(() => expect(details().intake.targetWeight).not.toBe(''));
  const recommended = details().intake.targetWeight;

  // While the field has focus the hook leaves the text alone. Without this the 6 would be replaced
  // before the press could refuse it.
  await act(() => details().onFieldFocusChange(true));
  await act(() => details().updateIntake({ targetWeight: '6', pace: 'gentle' }));
  await act(() => details().onPrimary());
  // The first press only swaps 6 for the recommendation and says so. Nothing is saved and the step
  // stays.
  expect(details()).toMatchObject({ stepId: STEP.targetWeight, refusedTargetKg: 6 });
  expect(details().intake.targetWeight).toBe(recommended);

  spoil({ procedure: 'kyc.answers.save', effect: { kind: 'drop' }, times: 2 });
  await act(() => details().onPrimary());
  expect(details()).toMatchObject({ stepId: STEP.targetWeight, saveFailed: true, busy: false });
  // The failed save kept the answers and freed the button, so the same press works again.
  await act(() => details().onPrimary());
  await waitFor(() => expect(details().stepId).toBe(STEP.nutrition));
  expect(trainee.answers.b04).toEqual({ targetWeightKg: Number(recommended), pace: 'gentle' });

  await act(() => details().onPrimary());
  await waitFor(() => expect(mockRouter.back).toHaveBeenCalledTimes(1));
});

test('answers that arrived hold nobody up, though nothing can be read anew', async () => {
  const trainee = traineeWith('joined');
  // An injury without its details counts as missing, which is what brings up the safety step.
  trainee.answers = { ...trainee.answers, b05: { safety: 'injury' } };
  const { wrapper } = await openApp(trainee);
  const { result } = await renderHook(() => useMissingDetails(STEP.safety), { wrapper });
  await waitFor(() => expect(result.current.stepId).toBe(STEP.safety));
  // The reads go silent only after the step has appeared, so the answers are in hand and just the
  // later refreshes hang.
  for (const procedure of ['kyc.answers.get', 'training.planFreshness']) {
    spoil({ procedure, effect: { kind: 'silence' } });
  }
  jest.useFakeTimers();
  // The press is not awaited, because it can end only once the timers below have moved on.
  await act(async () => void result.current.onPrimary());
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(mockRouter.back).toHaveBeenCalledTimes(1);
});

test('injuries that another phone has told since the answers were read are neither asked for nor erased', async () => {
  const trainee = traineeWith('joined');
  trainee.answers = { ...trainee.answers, b05: { safety: 'injury' }, n01: undefined };
  const { wrapper } = await openApp(trainee);
  // This fills the cache with the answers from before the injury was told, so the hook under test
  // starts with outdated data at hand.
  const { result: earlier } = await renderHook(() => useKycAnswers(), { wrapper });
  await waitFor(() => expect(earlier.current.data).toBeDefined());
  const b05 = { safety: 'injury' as const, injury: { regions: ['knee' as const], avoid: [] } };
  trainee.answers = { ...trainee.answers, b05 };
  const { result } = await renderHook(() => useMissingDetails(), { wrapper });
  // A total of 1 shows that the steps were worked out from the fresh answers. The cached ones
  // would have added the safety step.
  await waitFor(() => expect(result.current).toMatchObject({ stepId: STEP.nutrition, total: 1 }));
  expect(trainee.answers.b05).toEqual(b05);
});
