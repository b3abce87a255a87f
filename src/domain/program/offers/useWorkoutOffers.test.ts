import { act, renderHook, waitFor } from '@testing-library/react-native';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useWorkoutOffers } from './useWorkoutOffers';

test('of two offers accepted at once, the refused one says so and can be sent again', async () => {
  const app = await openApp(traineeWith('trained'));
  const { result } = await renderHook(() => useWorkoutOffers(), { wrapper: app.wrapper });
  await waitFor(() => expect(result.current.loads.length).toBeGreaterThan(1));
  const [first, second] = result.current.loads;
  const shown = (offer = first) =>
    result.current.loads.find(({ exerciseKey }) => exerciseKey === offer?.exerciseKey);

  spoil({
    procedure: 'training.acceptLoadOffer',
    effect: { kind: 'fail', status: 500, code: 'BROKEN' },
    times: 1,
  });
  await act(() => {
    first?.onAccept();
    second?.onAccept();
  });
  await waitFor(() => expect(shown(second)).toBeUndefined());
  expect(shown()?.status).toBe('failed');
  await act(() => shown()?.onRetry());
  await waitFor(() => expect(shown()).toBeUndefined());
});
