import { act, renderHook, waitFor } from '@testing-library/react-native';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useStalePlanOffer } from './useStalePlanOffer';

test('the offer of a new programme tells of a failure, can be put away, and goes once it is built', async () => {
  const app = await openApp(traineeWith('trained', 'answersChanged'));
  const { result } = await renderHook(() => useStalePlanOffer(), { wrapper: app.wrapper });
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

  const { onRebuild, onDismiss } = shown();
  await act(() => onDismiss());
  await waitFor(() => expect(result.current).toMatchObject({ kind: 'hidden', parked: { kind: 'shown' } }));

  await act(() => onRebuild());
  await waitFor(() => expect(result.current).toEqual({ kind: 'hidden' }));
});
