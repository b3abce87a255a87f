/*
 * Runs the offers hook against the test app and checks what is left on screen after an acceptance
 * succeeds, is refused or loses its answer. `spoil` bends a procedure's answers, and the hook's
 * latest result is read again after each step.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryKeys } from '@/session/query/queryKeys';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { useWorkoutOffers } from './useWorkoutOffers';

test('of two offers accepted at once, the refused one says so and can be sent again', async () => {
  const app = await openApp(traineeWith('trained'));
  const { result } = await renderHook(() => useWorkoutOffers(), { wrapper: app.wrapper });
  await waitFor(() => expect(result.current.loads.length).toBeGreaterThan(1));
  const [first, second] = result.current.loads;
  // `first` and `second` are snapshots from before the acceptance; their status never changes, so
  // the present offer is looked up by its exercise.
  const shown = (offer = first) =>
    result.current.loads.find(({ exerciseKey }) => exerciseKey === offer?.exerciseKey);

  spoil({
    procedure: 'training.acceptLoadOffer',
    effect: { kind: 'fail', status: 409, code: 'OFFER_GONE' },
    times: 1,
  });
  // Both go out in one `act`, before either is answered. The single failure must stay with its own
  // offer and not be wiped by the other's success.
  await act(() => {
    first?.onAccept();
    second?.onAccept();
  });
  await waitFor(() => expect(shown(second)).toBeUndefined());
  expect(shown()?.status).toBe('failed');
  await act(() => shown()?.onRetry());
  await waitFor(() => expect(shown()).toBeUndefined());
});

test('an accepted offer is gone, also when its answer was lost and the others can’t be read; made again it is back', async () => {
  const app = await openApp(traineeWith('trained'));
  const { result } = await renderHook(() => useWorkoutOffers(), { wrapper: app.wrapper });
  await waitFor(() => expect(result.current.loads.length).toBeGreaterThan(1));
  const offered = app.queryClient.getQueryData(queryKeys.workoutOffers);
  const [, ...others] = result.current.loads.map(({ exerciseKey }) => exerciseKey);
  // With the read failing too, the offer can only vanish because the hook takes it out of the
  // cached list itself.
  spoil({ procedure: 'training.offers', effect: { kind: 'fail', status: 409, code: 'OFFER_GONE' } });
  spoil({ procedure: 'training.acceptLoadOffer', effect: { kind: 'loseAnswer' }, times: 1 });
  await act(() => result.current.loads[0]?.onAccept());
  const left = () => result.current.loads.map(({ exerciseKey }) => exerciseKey);
  await waitFor(() => expect(left()).toEqual(others));

  mend();
  // The list saved before the acceptance is served once more, and the accepted offer must not stay
  // hidden.
  spoil({ procedure: 'training.offers', effect: { kind: 'answer', value: offered } });
  await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.workoutOffers }));
  await waitFor(() => expect(result.current.loads).toHaveLength(others.length + 1));
});
