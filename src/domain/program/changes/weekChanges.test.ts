import { act, renderHook, waitFor } from '@testing-library/react-native';
import { shiftLocalDate } from '@/session/days/dates';
import { useSessionObject } from '@/session/sessionObject';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useTraining } from '../useTraining';
import { weekChanges } from './weekChanges';

test('a session is skipped this week, and stays in those that have gone by', async () => {
  const { wrapper, session } = await openApp(traineeWith('trained'));
  const { localDate } = await session().api.training.current({});
  const { result } = await renderHook(
    () => ({
      change: useSessionObject(weekChanges),
      now: useTraining().data,
      before: useTraining(shiftLocalDate(localDate, -7)).data,
    }),
    { wrapper },
  );
  const states = () =>
    [result.current.now, result.current.before].map(
      (week) => week?.program?.sessions[2]?.completion.state ?? null,
    );
  await waitFor(() => expect(states()).not.toContain(null));
  const [, before] = states();
  spoil({ procedure: 'training.skipSession', effect: { kind: 'delay', ms: 200 } });
  await act(() => result.current.change({ kind: 'skip', sessionIndex: 2 }));
  expect(states()).toEqual(['skipped', before]);
});
