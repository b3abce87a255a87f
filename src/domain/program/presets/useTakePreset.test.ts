import { act, renderHook, waitFor } from '@testing-library/react-native';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useTakePreset } from './useTakePreset';

const THROTTLED = { kind: 'fail', status: 429, code: 'GENERATION_THROTTLED' } as const;

/** Takes a preset, of which the service won't hear. */
async function takeInVain(isTaken: boolean) {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const planId = trainee.training.plan?.program.id ?? null;
  // Browsers send a broken request again by themselves: the app hears only what the second one is told.
  if (isTaken) await app.session().api.training.rebuildProgram({});
  spoil({ procedure: 'training.rebuildProgram', effect: THROTTLED });
  const onTaken = jest.fn();
  const { result } = await renderHook(() => useTakePreset(onTaken), { wrapper: app.wrapper });
  await act(() => result.current.take({ wishes: {}, planId }));
  return { result, onTaken };
}

test('a programme that was built by a request whose answer got lost is taken, whatever its copy is told', async () => {
  const { onTaken } = await takeInVain(true);
  await waitFor(() => expect(onTaken).toHaveBeenCalled());
});

test('a preset that may not be taken now is told so', async () => {
  const { result, onTaken } = await takeInVain(false);
  await waitFor(() => expect(result.current.state.kind).toBe('throttled'));
  expect(onTaken).not.toHaveBeenCalled();
});
