/*
 * Drives the answers page against a simulated trainee: a press on a fact opens its editor, a save
 * changes the trainee's stored answers, and the tests read both the page and that store. Failures
 * are set up with spoil before the press that should meet them. The router is mocked, so a move to
 * another page shows as a call to mockPush.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { currentDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { AnswersScreen } from './answersScreen';

const mockPush = jest.fn();
jest.mock('expo-router', () => ({
  useRouter: () => ({ push: mockPush, canGoBack: () => true, back: jest.fn() }),
}));
// One mock serves all tests here, so its calls are dropped before each, or a push from one would
// count in the next.
beforeEach(() => mockPush.mockClear());

const INVALID = { kind: 'fail', status: 400, code: 'INVALID_ANSWERS' } as const;
const save = () => fireEvent.press(screen.getByTestId('training-answer-save'));

test('another training day is refused once, stays as it was chosen, and then changes all that follows', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  await render(<AnswersScreen topic="training" />, { wrapper: app.wrapper });
  await fireEvent.press(await screen.findByTestId('answers-fact-days'));
  await fireEvent.press(screen.getByTestId('training-answer-days-day-fri'));

  spoil({ procedure: 'kyc.answers.save', effect: INVALID, times: 1 });
  await save();
  await screen.findByTestId('save-error');
  // The refused answer has changed nothing: the store still holds 3 sessions, though a fourth day
  // is chosen in the open sheet.
  expect(trainee.answers.t02?.sessionsPerWeek).toBe(3);

  // No day is chosen again before this second press, so the 4 sessions that arrive come from the
  // draft that the refusal left alone.
  await save();
  await screen.findByText(/ראשון, שלישי, חמישי, שישי/);
  expect(trainee.answers.t02?.sessionsPerWeek).toBe(4);
  await fireEvent.press(await screen.findByTestId('stale-plan-rebuild'));
  await waitFor(() => expect(trainee.training.plan?.program.sessions).toHaveLength(4));
  await waitFor(() => expect(screen.queryByTestId('stale-plan-rebuild')).toBeNull());
});

test('what another phone changes of the same answers meanwhile stays', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  await render(<AnswersScreen topic="training" />, { wrapper: app.wrapper });
  await fireEvent.press(await screen.findByTestId('answers-fact-equipment'));
  const { t01 } = trainee.answers;
  // Written straight into the store while the editor is open, so the editor still holds the
  // session length it began with.
  if (t01) trainee.answers.t01 = { ...t01, sessionLength: '75' };
  await fireEvent.press(screen.getByTestId('equipment-bands'));
  await save();
  await screen.findByText(/75 דקות/);
  expect(trainee.answers.t01).toEqual({
    ...t01,
    sessionLength: '75',
    equipment: [...(t01?.equipment ?? []), 'bands'],
  });
});

test('what was never asked is asked on its own page', async () => {
  const app = await openApp(traineeWith('joined', 'untoldWeek'));
  await render(<AnswersScreen topic="training" />, { wrapper: app.wrapper });
  await fireEvent.press(await screen.findByTestId('answers-fact-days'));
  expect(mockPush).toHaveBeenCalledWith('/missing-details');
});

test('the questions open anew only once the service has opened them', async () => {
  const app = await openApp(traineeWith('joined'));
  // Read from the app's cache, since the step kept there must not move before the service has
  // agreed.
  const kycStep = () => app.queryClient.getQueryData<TraineeBootstrap>(queryKeys.bootstrap)?.kycStep;
  const retake = async () => {
    await fireEvent.press(await screen.findByTestId('retake-intake'));
    // Waiting for this very text keeps the choice from going to a dialog that asks something else.
    await waitFor(() => expect(currentDialog()?.body).toBe(t('app:settings.retakeIntakeConfirm')));
    await act(() => currentDialog()?.choose('confirm'));
  };
  await render(<AnswersScreen />, { wrapper: app.wrapper });
  spoil({ procedure: 'kyc.reopen.start', effect: { kind: 'fail', status: 409, code: 'REFUSED' }, times: 1 });
  await retake();
  await waitFor(() => expect(currentDialog()?.body).toBe(t('app:settings.retakeIntakeFailed')));
  await act(() => currentDialog()?.choose('ok'));
  expect(kycStep()).toBe('complete');

  await retake();
  await waitFor(() => expect(kycStep()).toBe('b01'));
});
