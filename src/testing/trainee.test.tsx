import { act, renderHook, waitFor } from '@testing-library/react-native';
import { keptState, useKeptState } from '@/session/keptState';
import { useBootstrap } from '@/session/query/useBootstrap';
import { moment } from './pass';
import { openApp, spoil, traineeWith } from './trainee';

const words = keptState<string[]>('todaysChanges', { initial: [], parse: (stored) => stored as string[] });

test('an app that was killed opens again with what the phone has stored, and nothing of its memory', async () => {
  const trainee = traineeWith('trained');
  const app = await openApp(trainee);
  const { result } = await renderHook(
    () => ({ name: useBootstrap().data?.displayName, kept: useKeptState(words) }),
    {
      wrapper: app.wrapper,
    },
  );
  expect(result.current.name).toBe('נועה');
  await act(() => words.update(() => ['stored']));
  await waitFor(() => expect(result.current.kept[0]).toEqual(['stored']));

  spoil({ effect: { kind: 'delay', ms: 20 } });
  const heard = jest.fn();
  app.session().api.training.skipSession({ planSessionIndex: 0 }).finally(heard);
  setTimeout(heard, 20);
  const again = await app.restart();
  const { result: anew } = await renderHook(() => useKeptState(words), { wrapper: again.wrapper });
  await waitFor(() => expect(anew.current[0]).toEqual(['stored']));
  expect(again.session().state.status).toBe('authenticated');
  expect(again.queryClient).not.toBe(app.queryClient);
  await moment();
  expect(heard).not.toHaveBeenCalled();
});
