/*
 * Checks what the trainee is told after answering a proposal, when the service has already heard
 * an answer or its reply is lost. Each test opens the app with a proposal due, answers through
 * `reviewAnswers`, and then reads the toast.
 */
import { act, renderHook } from '@testing-library/react-native';
import { t } from '@/session/i18n/t';
import { useSessionObject } from '@/session/sessionObject';
import { shell } from '@/session/shell/shellState';
import { clearToast } from '@/session/shell/toasts';
import { pass } from '@/testing/pass';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useTraining } from '../useTraining';
import { reviewAnswers } from './reviewAnswers';

const useHands = () => ({ answer: useSessionObject(reviewAnswers), training: useTraining().data });

async function openProposal() {
  clearToast();
  const trainee = traineeWith('trained', 'reviewDue');
  const app = await openApp(trainee);
  const { result } = await renderHook(useHands, { wrapper: app.wrapper });
  await pass(1000);
  // Kept from the start, because the proposal leaves the held training as soon as it is answered.
  const id = result.current.training?.reviewProposal?.id ?? '';
  return {
    trainee,
    // Goes straight to the service, past `reviewAnswers`, so the app still holds the proposal as
    // open.
    respondElsewhere: (decision: 'accept' | 'reject') =>
      app.session().api.training.respondToReview({ proposalId: id, decision }),
    async respond(decision: 'accept' | 'reject') {
      await act(() => void result.current.answer(id, decision));
      await pass(20_000);
    },
  };
}

// Browsers send a broken request again by themselves: the app hears only what the second one is told.
test.each([
  ['applied by a request whose answer got lost', 'accept', null],
  ['turned down elsewhere', 'reject', t('training:programReview.unchanged')],
] as const)('a proposal that was %s', async (_, decision, told) => {
  // The app accepts in both cases. It stays silent if the programme has changed since, and speaks
  // up if it is still the same.
  const { respondElsewhere, respond } = await openProposal();
  await respondElsewhere(decision);
  await respond('accept');
  expect(shell.get().toast).toBe(told);
});

test.each(['accept', 'reject'] as const)('nobody hears of a lost answer to "%s"', async (decision) => {
  const { trainee, respond } = await openProposal();
  // Only the first reply is lost; the repeated request finds the proposal already answered.
  spoil({ procedure: 'training.respondToReview', effect: { kind: 'loseAnswer' }, times: 1 });
  await respond(decision);
  expect(trainee.training.review).toBeNull();
  expect(shell.get().toast).toBeNull();
});
