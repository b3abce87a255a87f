/*
 * Follows the offer to rebuild a programme after the trainee's answers have changed: through a
 * failure and dismissal, through the consent that an edited programme needs, and past a workout
 * that the app doesn't know of yet. The hook runs against a sample trainee, whose record shows
 * what the service really did.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useTraining } from '@/domain/program/useTraining';
import { currentDialog } from '@/platform/dialogs';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useStalePlanOffer } from './useStalePlanOffer';

test('the offer of a new programme tells of a failure, can be put away, and goes once it is built', async () => {
  const app = await openApp(traineeWith('trained', 'answersChanged'));
  const { result } = await renderHook(() => useStalePlanOffer(), { wrapper: app.wrapper });
  // Reads the current result at each call and narrows it to a shown offer, so a hidden one fails
  // the test or keeps `waitFor` trying.
  const shown = () => {
    if (result.current.kind !== 'shown') throw new Error('no offer');
    return result.current;
  };
  await waitFor(() => expect(shown().intent).toBe('offer'));

  spoil({
    procedure: 'training.rebuildProgram',
    effect: { kind: 'fail', status: 429, code: 'GENERATION_THROTTLED' },
    times: 1,
  });
  await act(() => shown().onRebuild());
  await waitFor(() => expect(shown()).toMatchObject({ intent: 'failed', copy: { action: null } }));

  // Taken while the offer is shown, since the next step hides it.
  const { onRebuild, onDismiss } = shown();
  await act(() => onDismiss());
  await waitFor(() => expect(result.current).toMatchObject({ kind: 'hidden', parked: { kind: 'shown' } }));

  await act(() => onRebuild());
  // Compared as a whole: a dismissed offer would still carry `parked`, a finished one doesn't.
  await waitFor(() => expect(result.current).toEqual({ kind: 'hidden' }));
});

test('a programme that the trainee has changed isn’t built anew before they agree', async () => {
  const trainee = traineeWith('trained', 'answersChanged');
  const { program } = trainee.training.plan ?? {};
  if (!program) throw new Error('no programme');
  // Set before the app opens, so that it reads the programme as an edited one from the start.
  program.source = 'user_edited';
  const app = await openApp(trainee);
  const { result } = await renderHook(() => ({ offer: useStalePlanOffer(), training: useTraining().data }), {
    wrapper: app.wrapper,
  });
  const answer = async (button: string) => {
    // The training is awaited too, because it tells whose programme it is.
    await waitFor(() => expect(result.current).toMatchObject({ offer: { kind: 'shown' }, training: {} }));
    // The outcome isn't awaited, as the dialog is answered only in the next step.
    await act(async () => void (result.current.offer.kind === 'shown' && result.current.offer.onRebuild()));
    await act(async () => currentDialog()?.choose(button));
  };
  await answer('cancel');
  expect(app.queryClient.isMutating()).toBe(0);
  // The very same object, so nothing was built in between.
  expect(trainee.training.plan?.program).toBe(program);
  await answer('confirm');
  await waitFor(() => expect(trainee.training.plan?.program.source).toBe('onboarding'));
});

test('a workout that began on another phone is known once it stands in the way', async () => {
  const app = await openApp(traineeWith('trained', 'answersChanged'));
  const { result } = await renderHook(() => useStalePlanOffer(), { wrapper: app.wrapper });
  await waitFor(() => expect(result.current).toMatchObject({ kind: 'shown', rebuildDisabled: false }));
  // Kept from before the workout begins, with the rebuild still allowed.
  const offer = result.current;
  const { api } = app.session();
  const { program } = await api.training.current({});
  const exercises = [
    { slotIndex: 1, name: program?.sessions[1]?.exercises.at(1)?.name ?? '', targetSets: 3 },
  ];
  const start = { workoutPlanId: program?.id, planSessionIndex: 1, exercises };
  // Started straight at the service, so the app learns of it only when the rebuild is tried.
  await api.workoutSession.start({ commandKey: 'elsewhere', ...start });
  await act(() => offer.kind === 'shown' && offer.onRebuild());
  await waitFor(() => expect(result.current).toMatchObject({ rebuildDisabled: true }));
});
