/*
 * Checks what this phone shows after a workout was changed elsewhere. The tests alter the
 * trainee's records on the service directly, as another phone would, and then call read(), through
 * which the live workout learns of it and passes it on to the training data and the rest.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useTraining } from '@/domain/program/useTraining';
import { shell } from '@/session/shell/shellState';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { endWorkout } from '../../../../service/areas/workoutSession/workouts';
import { useLiveWorkout } from './liveWorkout';
import { startRest } from './restBinding';

async function openRunning() {
  const trainee = traineeWith('runningWorkout');
  const { wrapper } = await openApp(trainee);
  const { result } = await renderHook(() => ({ workout: useLiveWorkout(), training: useTraining().data }), {
    wrapper,
  });
  await act(() => result.current.workout.read());
  return { trainee, result };
}

test('a workout that ends on another phone takes its rest along, and isn’t offered again before the day is read anew', async () => {
  const { trainee, result } = await openRunning();
  await waitFor(() => expect(result.current.training?.program).toBeTruthy());
  const running = trainee.workouts.at(-1)?.session;
  if (!running) throw new Error('no workout runs');

  // From here on the training can't be fetched, so the state expected at the end has to come from
  // painting the cached copy.
  spoil({ procedure: 'training.current', effect: { kind: 'drop' } });
  startRest([], 90, { exerciseName: '', setOrdinal: 1, setTotal: 3, sessionStartedAt: null });
  // Goes around the app: until the read below, this phone still takes the workout for running.
  endWorkout(running, 'user_finished', new Date());
  await act(() => result.current.workout.read());
  expect(shell.get().rest.phase).toBe('idle');
  const session = () => result.current.training?.program?.sessions[running.planSessionIndex ?? -1];
  await waitFor(() => expect(session()?.completion.state).toBe(running.status));
});

test('what the other phone has made of a workout shows without a touch', async () => {
  const { trainee, result } = await openRunning();
  await waitFor(() => expect(result.current.training?.trainingHistory?.entries).toHaveLength(1));
  // With the workout gone from the service, its entry in the history has to go as well.
  trainee.workouts = [];
  await act(() => result.current.workout.read());
  await waitFor(() => expect(result.current.training?.trainingHistory?.entries).toEqual([]));
});
