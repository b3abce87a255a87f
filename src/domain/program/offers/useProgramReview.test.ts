/*
 * Checks the review hook when an answer was already given or its reply gets lost. Both tests put
 * the training into the query cache by hand, answer through the hook, and look at the toast once
 * no write is running.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { shell } from '@/session/shell/shellState';
import { clearToast } from '@/session/shell/toasts';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useProgramReview } from './useProgramReview';

// With the path at the programme already, accepting leads nowhere else, and the empty parameters
// keep the sheet closed.
jest.mock('expo-router', () => ({
  useRouter: () => ({ setParams: () => {}, push: () => {} }),
  usePathname: () => '/program',
  useLocalSearchParams: () => ({}),
}));

// Browsers send a broken request again by themselves: the app hears only what the second one is told.
test.each([
  ['applied by a request whose answer got lost', 'accept', null],
  ['turned down elsewhere', 'reject', t('training:programReview.unchanged')],
] as const)('a proposal that was %s', async (_, decision, told) => {
  clearToast();
  const app = await openApp(traineeWith('trained', 'reviewDue'));
  const { api } = app.session();
  const training = await api.training.current({});
  // This must come before the answer below: the cache then holds the old programme, and the change
  // is recognised by its id being another one.
  app.queryClient.setQueryData(queryKeys.training(), training);
  const { reviewProposal } = training;
  if (!reviewProposal) throw new Error('nothing is proposed');
  await api.training.respondToReview({ proposalId: reviewProposal.id, decision });

  const { result } = await renderHook(() => useProgramReview(reviewProposal), { wrapper: app.wrapper });
  // The app accepts even where the proposal was turned down; only then is the trainee told that
  // nothing changed.
  await act(() => result.current.respond('accept'));
  await waitFor(() => expect(app.queryClient.isMutating()).toBe(0));
  expect(shell.get().toast).toBe(told);
});

test.each(['accept', 'reject'] as const)('nobody hears of a lost answer to "%s"', async (decision) => {
  clearToast();
  const trainee = traineeWith('trained', 'reviewDue');
  const app = await openApp(trainee);
  const training = await app.session().api.training.current({});
  app.queryClient.setQueryData(queryKeys.training(), training);
  // The hook gets the proposal as it was read, so it stays the same while the cache changes.
  const { result } = await renderHook(() => useProgramReview(training.reviewProposal ?? null), {
    wrapper: app.wrapper,
  });
  spoil({ procedure: 'training.respondToReview', effect: { kind: 'loseAnswer' }, times: 1 });
  await act(() => result.current.respond(decision));
  // The service has the answer before the app knows of it. The repeated request must end as well
  // before the toast tells anything.
  await waitFor(() => expect(trainee.training.review).toBeNull());
  await waitFor(() => expect(app.queryClient.isMutating()).toBe(0));
  expect(shell.get().toast).toBeNull();
});
