import { act, renderHook } from '@testing-library/react-native';
import { useSessionObject } from '@/session/sessionObject';
import { moment, pass } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { useLiveWorkout } from './cache/liveWorkout';
import { useLeftOpenWorkout } from './leftOpen/useLeftOpenWorkout';
import { settledWorkouts } from './settledWorkouts';

const useHands = () => ({
  settle: useSessionObject(settledWorkouts),
  offered: useLeftOpenWorkout('Asia/Jerusalem').pending,
});

test.each([
  ['is thrown away once there is a line, and not offered until then', false, []],
  ['stays where another phone has gone on with it', true, ['in_progress']],
])('a left-open workout whose end the app was closed over %s', async (_, isResumed, left) => {
  jest.spyOn(console, 'warn').mockImplementation();
  const trainee = traineeWith('leftOpenWorkout');
  const id = trainee.workouts.at(-1)?.session.id ?? '';
  const app = await openApp(trainee);
  const { result } = await renderHook(useHands, { wrapper: app.wrapper });
  spoil({ procedure: 'workoutSession.discard', effect: { kind: 'fail', status: 503, code: 'UNAVAILABLE' } });
  await act(() => void result.current.settle({ id, isKept: false }));
  await moment();

  const again = await app.restart();
  const { api } = again.session();
  if (isResumed) await api.workoutSession.resumePartial({ sessionId: id });
  const { result: anew } = await renderHook(useHands, { wrapper: again.wrapper });
  await pass(20_000);
  expect(anew.current.offered).toBeNull();
  mend();
  await pass(120_000);
  expect(trainee.workouts.map(({ session }) => session.status)).toEqual(left);
});

test('a workout that was ended and thrown away without a line is gone, though the app was closed over both', async () => {
  const trainee = traineeWith('runningWorkout');
  const app = await openApp(trainee);
  const hands = () => ({ settle: useSessionObject(settledWorkouts), workout: useLiveWorkout() });
  const { result } = await renderHook(hands, { wrapper: app.wrapper });
  const { session } = await act(() => result.current.workout.read());
  if (!session) throw new Error('no workout runs');
  spoil({ effect: { kind: 'drop' } });
  await act(() => {
    result.current.workout.endUnheard({ ...session, status: 'completed_partial' });
    result.current.settle({ id: session.id, isKept: false });
  });
  await moment();

  const again = await app.restart();
  mend();
  await again.arrive();
  await renderHook(hands, { wrapper: again.wrapper });
  await pass(60_000);
  expect(trainee.workouts).toEqual([]);
});
