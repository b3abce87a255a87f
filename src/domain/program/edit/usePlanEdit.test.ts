import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useLiveWorkout } from '@/domain/workout/cache/liveWorkout';
import { endWorkout } from '@/domain/workout/flow/endWorkout';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { heldTrainings } from '../heldTrainings';
import type { PlanSession } from '../planSession';
import { useTraining } from '../useTraining';
import { usePlanEdit } from './usePlanEdit';

test('an exercise that is removed right after a workout doesn’t come back while the service hears of its end', async () => {
  const { wrapper, queryClient } = await openApp(traineeWith('joined', 'runningWorkout'));
  const { result } = await renderHook(
    () => {
      const sessions = useTraining().data?.program?.sessions ?? [];
      return { sessions, workout: useLiveWorkout(), edit: usePlanEdit({ sessions, sessionIndex: 0 }) };
    },
    { wrapper },
  );
  await waitFor(() => expect(result.current.sessions).not.toEqual([]));
  const { workout, sessions, edit } = result.current;
  const { session } = await act(() => workout.read());
  spoil({ effect: { kind: 'drop' } });
  await act(() => endWorkout(workout, { sessionId: session?.id ?? '', effortRating: null }));
  mend();

  const { length: count = 0, [count - 1]: last } = sessions[0]?.exercises ?? [];
  const shown = new Set<number | undefined>();
  const line = { name: last?.name ?? '', prepKind: null, index: count - 1 };
  await act(() => {
    const saved = edit.save({ kind: 'remove', line }, sessions[0] as PlanSession);
    queryClient
      .getQueryCache()
      .subscribe(() => shown.add(heldTrainings(queryClient)[0]?.program?.sessions[0]?.exercises.length));
    return saved;
  });
  expect([...shown]).toEqual([count - 1]);
});
