import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useTraining } from '@/domain/program/useTraining';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { endWorkout } from '../../../../service/areas/workoutSession/workouts';
import { useLiveWorkout } from './liveWorkout';

test('a workout that ends on another phone isn’t offered again, also before the day is read anew', async () => {
  const trainee = traineeWith('runningWorkout');
  const { wrapper } = await openApp(trainee);
  const { result } = await renderHook(() => ({ workout: useLiveWorkout(), training: useTraining().data }), {
    wrapper,
  });
  await act(() => result.current.workout.read());
  await waitFor(() => expect(result.current.training?.program).toBeTruthy());
  const running = trainee.workouts.at(-1)?.session;
  if (!running) throw new Error('no workout runs');

  spoil({ procedure: 'training.current', effect: { kind: 'drop' } });
  endWorkout(running, 'user_finished', new Date());
  await act(() => result.current.workout.read());
  const session = () => result.current.training?.program?.sessions[running.planSessionIndex ?? -1];
  await waitFor(() => expect(session()?.completion.state).toBe(running.status));
});
