/*
 * Drives the goals page against a simulated trainee, with presses on goals and buttons and with
 * answers to the dialogs that saving and leaving bring up. Results are checked on the page, in the
 * trainee's stored answers and, for the targets, in what the service returns. The router is
 * mocked, so leaving the page shows as a call to mockBack while the page itself stays mounted.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { currentDialog } from '@/platform/dialogs';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { GoalsScreen } from './goalsScreen';

const mockBack = jest.fn();
jest.mock('expo-router', () => ({
  useRouter: () => ({ canGoBack: () => true, back: mockBack }),
  useIsFocused: () => true,
}));

/**
 * Waits until a dialog is up, since it appears some time after the press; choosing earlier would
 * do nothing because of the optional call.
 */
const answer = async (id: string) => {
  await waitFor(() => expect(currentDialog()).toBeDefined());
  await act(() => currentDialog()?.choose(id));
};

test('goals are saved once there are any, and can be tried again after a refusal', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  await render(<GoalsScreen />, { wrapper: app.wrapper });
  const save = await screen.findByTestId('goals-save');
  expect(save).toBeDisabled();
  // Both goals are already stored, so these presses take them away and leave none. That is a
  // change, yet it can't be saved.
  for (const goal of ['fat_loss', 'fitness']) await fireEvent.press(screen.getByTestId(`goal-${goal}`));
  await screen.findByTestId('save-error');
  expect(save).toBeDisabled();

  await fireEvent.press(screen.getByTestId('goal-strength'));
  spoil({
    procedure: 'kyc.answers.save',
    effect: { kind: 'fail', status: 409, code: 'KYC_STEP_OUT_OF_ORDER' },
    times: 1,
  });
  await fireEvent.press(save);
  await answer('keep');
  await screen.findByText(new RegExp(t('app:profile.identity.saveFailed')));
  // The refusal came before anything was stored, so the earlier goal still stands.
  expect(trainee.answers.b01?.goals.fat_loss).toBe(true);

  // A press during a running save is ignored, so the second try has to wait until the button is
  // free.
  await waitFor(() =>
    expect(save).toHaveProp('accessibilityState', expect.objectContaining({ busy: false })),
  );
  await fireEvent.press(save);
  await answer('keep');
  await waitFor(() =>
    expect(trainee.answers.b01?.goals).toEqual({
      fat_loss: false,
      strength: true,
      fitness: false,
      energy: false,
    }),
  );
});

test('goals that were saved here follow what another phone makes of them', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  await render(<GoalsScreen />, { wrapper: app.wrapper });
  const isChosen = () => screen.getByTestId('goal-strength').props.accessibilityState.checked;
  await fireEvent.press(await screen.findByTestId('goal-strength'));
  await fireEvent.press(screen.getByTestId('goals-save'));
  await answer('keep');
  await waitFor(() => expect(trainee.answers.b01?.goals.strength).toBe(true));
  // The successful save has dropped the edit, so the page shows the stored goals and there is
  // nothing left to save.
  await waitFor(() => expect(screen.getByTestId('goals-save')).toBeDisabled());

  // Stands for a change from another phone; the page learns of it with the refetch below.
  trainee.answers.b01 = { goals: { fat_loss: true, strength: false, fitness: false, energy: false } };
  await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.kycAnswers }));
  await waitFor(() => expect(isChosen()).toBe(false));
  expect(screen.getByTestId('goals-save')).toBeDisabled();
});

test('once a pregnancy is over, the targets follow the goals again', async () => {
  const app = await openApp(traineeWith('joined', 'pregnant'));
  await render(<GoalsScreen />, { wrapper: app.wrapper });
  // Asks the service and not the page, so the number found on the page is checked against an
  // independent one.
  const targets = async () => (await app.session().api.bootstrap()).nutritionTargets;
  const shown = (kcal = 0) => screen.findByText(new RegExp(formatNumber(kcal)));
  const before = (await targets())?.kcal;
  await shown(before);
  await fireEvent.press(await screen.findByTestId('pregnancy-cap-off'));
  await answer('confirm');
  await waitFor(() => expect(screen.queryByTestId('pregnancy-cap')).toBeNull());
  const after = (await targets())?.kcal;
  // The fallback of 0 makes the test fail if there was no target before, as no sensible target
  // lies below it.
  expect(after).toBeLessThan(before ?? 0);
  await shown(after);
});

test('changed goals are left only by whoever says so', async () => {
  const app = await openApp(traineeWith('joined'));
  await render(<GoalsScreen />, { wrapper: app.wrapper });
  const back = () => fireEvent.press(screen.getByLabelText(t('common:actions.back')));
  await fireEvent.press(await screen.findByTestId('goal-strength'));
  await back();
  await answer('keep');
  expect(mockBack).not.toHaveBeenCalled();
  await back();
  await answer('discard');
  expect(mockBack).toHaveBeenCalledTimes(1);
  // The discarded edit is still on the mounted page, because the mocked router goes nowhere. This
  // press takes strength away again, which leaves nothing unsaved, so going back asks nothing and
  // makes the second call.
  await fireEvent.press(screen.getByTestId('goal-strength'));
  await back();
  expect(currentDialog()).toBeUndefined();
  expect(mockBack).toHaveBeenCalledTimes(2);
});
