/*
 * Ends a strength workout while requests are spoilt, then starts cardio through the same client
 * and expects that the old workout doesn't stand in its way.
 */
import { act, renderHook } from '@testing-library/react-native';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { useLiveWorkout } from '../cache/liveWorkout';
import { endWorkout } from '../flow/endWorkout';
import { useStartCardio } from './useCardio';

test('cardio can begin right after a workout whose end the service hasn’t heard of', async () => {
  const trainee = traineeWith('joined', 'runningWorkout');
  const { wrapper } = await openApp(trainee);
  const { result } = await renderHook(() => ({ workout: useLiveWorkout(), cardio: useStartCardio() }), {
    wrapper,
  });
  const { workout, cardio } = result.current;
  const { session } = await act(() => workout.read());
  spoil({ effect: { kind: 'drop' } });
  await act(() => endWorkout(workout, { sessionId: session?.id ?? '', effortRating: null }));
  // Mended before the cardio starts, because that start first awaits workoutTold, and an end still
  // waiting can only get through on a working connection.
  mend();
  const { status } = await act(() => cardio.mutateAsync({ templateId: 'steady' }));
  expect(status).not.toBe('strength_open');
});
