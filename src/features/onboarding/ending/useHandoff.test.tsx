/*
 * Drives useHandoff together with the real submission runner against a faked service, and checks
 * when the intake completes, when the chat opens and when a message may be requested again. Each
 * test opens the hook on the summary step with a first receipt, changes what the service answers,
 * and then reads the hook, the cached step and the calls made.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { passedIntake } from '@/domain/intake/intakeOver';
import { STEP } from '@/domain/intake/steps';
import { useSubmissionRunner } from '@/features/signIn/useSubmissionRunner';
import { openExternalLink } from '@/platform/browser';
import { queryKeys } from '@/session/query/queryKeys';
import { fakeTrainee } from '@/testing/fakeTrainee';
import { useHandoff } from './useHandoff';

// Keeps the tests from leaving the app, and lets them count how often the chat would have opened.
jest.mock('@/platform/browser', () => ({ openExternalLink: jest.fn(async () => {}) }));
// Clears the recorded calls but keeps the implementations, so the mock above still resolves in the
// next test.
afterEach(() => jest.clearAllMocks());

const receipt = (status: string, retryable = false) => ({
  status,
  retryable,
  attemptCount: 1,
  maxAttempts: 3,
  lastAttemptAt: '2025-01-05T09:00:00Z',
});

/**
 * The argument is the receipt the service already holds, null for none. Unless a test says
 * otherwise, a request is answered with false, meaning that there is no message.
 */
async function open(first: object | null = null) {
  const api = {
    bootstrap: jest.fn(async () => ({ kycStep: 'handoff' })),
    handoff: {
      get: jest.fn(async (): Promise<{ receipt: object | null }> => ({ receipt: first })),
      request: jest.fn(async (): Promise<{ receipt: object | false }> => ({ receipt: false })),
      continueAppOnly: jest.fn(async () => ({ next: 'complete' })),
    },
  };
  const { wrapper, queryClient } = fakeTrainee(api);
  // Seeds the cache with the step before the end, so that a later 'complete' can only come from
  // finishing.
  queryClient.setQueryData(queryKeys.bootstrap, { kycStep: 'handoff' });
  const leaveForTabs = jest.fn();
  const { result } = await renderHook(
    () => {
      // The hook reports failures through the runner it is given, so the runner's error is
      // returned beside it for the tests to read.
      const runner = useSubmissionRunner();
      return { ...useHandoff({ stepId: STEP.summary, runner, leaveForTabs }), error: runner.error };
    },
    { wrapper },
  );
  const kycStep = () => queryClient.getQueryData<{ kycStep: string }>(queryKeys.bootstrap)?.kycStep;
  // A function, so that each call reads the latest render; a value taken once would go stale after
  // the next act.
  return { api, handoff: () => result.current, leaveForTabs, kycStep };
}

test.each([
  ['no message', false, 0],
  ['an accepted message', receipt('accepted'), 1],
] as const)('%s completes the intake', async (_, answer, chats) => {
  const { api, handoff, leaveForTabs, kycStep } = await open();
  // The request is reached because the service is asked for a receipt first and holds none.
  api.handoff.request.mockResolvedValue({ receipt: answer });
  await act(() => handoff().request());
  expect(leaveForTabs).toHaveBeenCalledTimes(1);
  expect(kycStep()).toBe('complete');
  expect(openExternalLink).toHaveBeenCalledTimes(chats);
});

test('a message that went out is not sent again, though the answer to the request was lost', async () => {
  const { api, handoff, leaveForTabs } = await open();
  // The message gets through but the answer does not: the service holds a receipt before the call
  // fails.
  api.handoff.request.mockImplementationOnce(() => {
    api.handoff.get.mockResolvedValue({ receipt: receipt('unknown', true) });
    return Promise.reject(new Error('Network request failed'));
  });
  await act(() => handoff().request());
  // The receipt found by asking first takes the place of the lost answer. An unknown message gives
  // no showRetry even when it is retryable, so the count of requests stays at one.
  expect(handoff().error).toBeNull();
  expect(handoff()).toMatchObject({ isShown: true, receipt: { status: 'unknown' } });
  expect(api.handoff.request).toHaveBeenCalledTimes(1);

  // Failed and retryable is the one state that permits another request. Its answer is the default
  // false, so this time the trainee goes on into the app.
  api.handoff.get.mockResolvedValue({ receipt: receipt('failed', true) });
  await act(() => handoff().request());
  expect(api.handoff.request).toHaveBeenCalledTimes(2);
  expect(leaveForTabs).toHaveBeenCalledTimes(1);
});

test('opening the chat by hand waits for no message', async () => {
  const { handoff, leaveForTabs } = await open(receipt('pending'));
  await act(() => handoff().openChat());
  expect(passedIntake.get().value).toBe(true);
  expect(leaveForTabs).toHaveBeenCalledTimes(1);
  expect(openExternalLink).toHaveBeenCalledTimes(1);
});

test('a pending message is asked after until it is accepted', async () => {
  // Switched on before the hook mounts, so that its polling runs on the fake clock.
  jest.useFakeTimers();
  const { api, handoff } = await open(receipt('pending'));
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  await pass(2000);
  expect(handoff().isShown).toBe(true);
  // One call on mount and one after the 2000 ms interval.
  expect(api.handoff.get).toHaveBeenCalledTimes(2);
  api.handoff.get.mockResolvedValue({ receipt: receipt('accepted') });
  // Long enough for several polls, yet only one follows: it brings the accepted receipt, which
  // ends the polling, hence three calls in all.
  await pass(10_000);
  expect(handoff().isShown).toBe(false);
  expect(api.handoff.get).toHaveBeenCalledTimes(3);
  jest.useRealTimers();
});

test('going on without the chat waits for the service', async () => {
  const { api, handoff, leaveForTabs, kycStep } = await open(receipt('failed'));
  await waitFor(() => expect(handoff().isShown).toBe(true));
  // Refuses once only, so the second press below meets the default answer and completes.
  api.handoff.continueAppOnly.mockRejectedValueOnce({ code: 'HANDOFF_STILL_PENDING' });
  await act(() => handoff().continueAppOnly());
  expect(handoff().error).toMatchObject({ title: 'השמירה לא הצליחה' });
  // Finishing waits for an answer, so a refusal leaves the trainee on this step with the error.
  expect(leaveForTabs).not.toHaveBeenCalled();
  await act(() => handoff().continueAppOnly());
  expect(leaveForTabs).toHaveBeenCalledTimes(1);
  expect(kycStep()).toBe('complete');
});
