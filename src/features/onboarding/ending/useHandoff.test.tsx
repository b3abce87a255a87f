import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useSubmissionRunner } from '@/features/signIn/submissionRunner';
import { openExternalLink } from '@/platform/browser';
import { queryKeys } from '@/session/query/queryKeys';
import { fakeTrainee } from '@/testing/fakeTrainee';
import { useHandoff } from './useHandoff';

jest.mock('@/platform/browser', () => ({ openExternalLink: jest.fn(async () => {}) }));
afterEach(() => jest.clearAllMocks());

const receipt = (status: string, retryable = false) => ({
  status,
  retryable,
  attemptCount: 1,
  maxAttempts: 3,
  lastAttemptAt: '2025-01-05T09:00:00Z',
});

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
  queryClient.setQueryData(queryKeys.bootstrap, { kycStep: 'handoff' });
  const leaveForTabs = jest.fn();
  const { result } = await renderHook(
    () => {
      const runner = useSubmissionRunner();
      return { ...useHandoff({ stepId: '14', runner, leaveForTabs }), error: runner.error };
    },
    { wrapper },
  );
  const kycStep = () => queryClient.getQueryData<{ kycStep: string }>(queryKeys.bootstrap)?.kycStep;
  return { api, handoff: () => result.current, leaveForTabs, kycStep };
}

test.each([
  ['no message', false, 0],
  ['an accepted message', receipt('accepted'), 1],
] as const)('%s completes the intake', async (_, answer, chats) => {
  const { api, handoff, leaveForTabs, kycStep } = await open();
  api.handoff.request.mockResolvedValue({ receipt: answer });
  await act(() => handoff().request());
  expect(leaveForTabs).toHaveBeenCalledTimes(1);
  expect(kycStep()).toBe('complete');
  expect(openExternalLink).toHaveBeenCalledTimes(chats);
});

test('a message on its way is shown, put away, and shown again by the next request', async () => {
  const { api, handoff, leaveForTabs } = await open();
  api.handoff.request.mockResolvedValue({ receipt: receipt('failed', true) });
  await act(() => handoff().request());
  expect(handoff()).toMatchObject({ isShown: true, receipt: { status: 'failed' } });
  await act(() => handoff().close());
  expect(handoff().isShown).toBe(false);
  await act(() => handoff().request());
  expect(handoff().isShown).toBe(true);
  expect(leaveForTabs).not.toHaveBeenCalled();
});

test('a pending message is asked after until it is accepted', async () => {
  jest.useFakeTimers();
  const { api, handoff } = await open(receipt('pending'));
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  await pass(2000);
  expect(handoff().isShown).toBe(true);
  expect(api.handoff.get).toHaveBeenCalledTimes(2);
  api.handoff.get.mockResolvedValue({ receipt: receipt('accepted') });
  await pass(10_000);
  expect(handoff().isShown).toBe(false);
  expect(api.handoff.get).toHaveBeenCalledTimes(3);
  jest.useRealTimers();
});

test('going on without the chat waits for the service', async () => {
  const { api, handoff, leaveForTabs, kycStep } = await open(receipt('failed'));
  await waitFor(() => expect(handoff().isShown).toBe(true));
  api.handoff.continueAppOnly.mockRejectedValueOnce(new Error('HANDOFF_STILL_PENDING'));
  await act(() => handoff().continueAppOnly());
  expect(handoff().error).toMatchObject({ title: 'השמירה לא הצליחה' });
  expect(leaveForTabs).not.toHaveBeenCalled();
  await act(() => handoff().continueAppOnly());
  expect(leaveForTabs).toHaveBeenCalledTimes(1);
  expect(kycStep()).toBe('complete');
});
