import { act, renderHook } from '@testing-library/react-native';
import { shell } from '@/session/shell/shellState';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useLiveWorkout } from '../cache/liveWorkout';
import { buildSessionScreenView } from '../view/screenView';
import { useFinishHere } from './useFinishHere';
import { useSessionLogging } from './useSessionLogging';

jest.mock('expo-router', () => ({
  useRouter: () => ({ push: jest.fn() }),
  useNavigation: () => ({ isFocused: () => true }),
}));

test('a workout doesn’t end without a set that the service wouldn’t take', async () => {
  const trainee = traineeWith('runningWorkout');
  const { wrapper } = await openApp(trainee);
  const running = trainee.workouts.at(-1)?.session;
  if (!running) throw new Error('no workout runs');
  const { result } = await renderHook(
    () => ({ workout: useLiveWorkout(), logging: useSessionLogging(running.id), finish: useFinishHere() }),
    { wrapper },
  );
  await act(() => result.current.workout.read());
  const exercises = buildSessionScreenView(running, null).sections.flatMap((section) => section.exercises);
  const [next] = exercises.flatMap(({ id, workingRows }) =>
    workingRows.filter(({ setId }) => setId === null).map((row) => ({ ...row, slotId: id, reps: 8 })),
  );
  if (!next) throw new Error('nothing is left to do');

  const refusal = { kind: 'fail', status: 422, code: 'INVALID_SET' } as const;
  spoil({ procedure: 'workoutSession.logSet', effect: refusal });
  await act(() => {
    result.current.logging.confirm(next, next.slotId, null, {
      exerciseName: '',
      setOrdinal: 1,
      setTotal: 1,
    });
    return result.current.finish(running.id);
  });
  expect(shell.get().toastTone).toBe('failure');
  expect(running.status).toBe('in_progress');
});
