/*
 * Ends a workout, resumes it, adds a heavier set and ends it again, to see that its records are
 * read anew. `ended` switches the query on and off, as it passes either the workout's id or null.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { openApp, traineeWith } from '@/testing/trainee';
import { useLiveWorkout } from '../cache/liveWorkout';
import { endWorkout } from './endWorkout';
import { useSessionRecords } from './useSessionRecords';

test('a record that is lifted after going on with an ended workout is among its records', async () => {
  const trainee = traineeWith('trained', 'runningWorkout');
  const running = trainee.workouts.at(-1)?.session;
  const slot = running?.exercises.find(({ sets }) => sets.length > 0);
  const [set] = slot?.sets ?? [];
  if (!running || !slot || !set) throw new Error('no workout runs');
  const { wrapper, session } = await openApp(trainee);
  const { result, rerender } = await renderHook(
    ({ ended }: { ended: boolean }) => ({
      workout: useLiveWorkout(),
      records: useSessionRecords(ended ? running.id : null).data?.records,
    }),
    { wrapper, initialProps: { ended: false } },
  );
  const { workout } = result.current;
  const end = async () => {
    await act(() => endWorkout(workout, { sessionId: running.id, effortRating: null }));
    await rerender({ ended: true });
  };
  await act(() => workout.read());
  await end();
  await waitFor(() => expect(result.current.records).toBeDefined());

  // Switches the query off while the workout goes on. The first answer stays cached under the same
  // id, where it never counts as stale by age.
  await rerender({ ended: false });
  await act(() => workout.writes.resume({ sessionId: running.id }));
  const heavier = { sessionId: running.id, sessionExerciseId: slot.id, reps: 1, loadKg: 400 };
  // Logged past the app's own writes, so 400 kg can only show up if the second end leads to a new
  // read.
  await session().api.workoutSession.logSet({ ...heavier, commandKey: 'the heavier one' });
  await end();
  await waitFor(() => expect(result.current.records).toMatchObject([{ loadKg: 400 }]));
});
