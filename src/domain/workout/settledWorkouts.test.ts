/*
 * Gives answers about workouts that are over while requests fail, closes the app on them, and
 * checks which workouts are left once requests get through again. A test spoils the requests
 * first, answers, restarts the app, then mends them and lets time pass. What is expected is read
 * from the trainee's workouts, not from the screen, because a kept answer already hides a workout
 * that hasn't been thrown away yet.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { deviceRecord } from '@/session/deviceRecords';
import { useSessionObject } from '@/session/sessionObject';
import { moment, pass } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { endWorkout } from '../../../service/areas/workoutSession/workouts';
import { useLiveWorkout } from './cache/liveWorkout';
import { useLeftOpenWorkout } from './leftOpen/useLeftOpenWorkout';
import { settledWorkouts } from './settledWorkouts';

const useHands = () => useLeftOpenWorkout('Asia/Jerusalem');

// The second column is what happens elsewhere after the restart, the third the statuses that
// remain. A workout that was resumed is in progress, which alone makes the kept answer lapse. One
// that was also finished has ended again, so its status no longer tells, and the check has only
// the time of its end to go by.
test.each([
  ['is thrown away once there is a line, and not offered until then', [], []],
  ['stays where another phone has gone on with it', ['resumePartial'], ['in_progress']],
  ['stays where another phone has finished it', ['resumePartial', 'finish'], ['completed_partial']],
] as const)('a left-open workout whose end the app was closed over %s', async (_, elsewhere, left) => {
  jest.spyOn(console, 'warn').mockImplementation();
  const trainee = traineeWith('leftOpenWorkout');
  const id = trainee.workouts.at(-1)?.session.id ?? '';
  const app = await openApp(trainee);
  const { result } = await renderHook(useHands, { wrapper: app.wrapper });
  await waitFor(() => expect(result.current.pending).toBeTruthy());
  // Only the discard fails. The request that asks whether the workout is still as it was gets its
  // answer, so the rows differ by what that finds.
  spoil({ procedure: 'workoutSession.discard', effect: { kind: 'fail', status: 503, code: 'UNAVAILABLE' } });
  await act(() => void result.current.discard(id));
  await moment();

  const again = await app.restart();
  const { api } = again.session();
  // Before the hook is mounted again, so that the change is there by the time the kept answer is
  // taken up.
  for (const procedure of elsewhere) await api.workoutSession[procedure]({ sessionId: id });
  const { result: anew } = await renderHook(useHands, { wrapper: again.wrapper });
  await pass(20_000);
  // In the first row the discard still fails at this point: the workout exists, yet it must not be
  // offered again.
  expect(anew.current.pending).toBeNull();
  mend();
  // Time for the waiting answer to be sent again, or to lapse where the workout has changed.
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
    // The end has to be put down before the answer. Settling looks among the waiting writes for
    // one of this workout, and finding it marks the end as unheard. Without that mark the check
    // after the restart could meet a workout that is still in progress, and the answer would
    // lapse.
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

test('a workout that was thrown away before its last set had arrived is gone, though that arrives first', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const trainee = traineeWith('runningWorkout');
  const [there] = trainee.workouts;
  if (!there) throw new Error('no workout runs');
  const { id: sessionId, exercises } = there.session;
  const slotId = exercises.at(-1)?.id ?? '';
  const loggedAt = new Date().toISOString();
  const app = await openApp(trainee);
  const hands = () => ({ settle: useSessionObject(settledWorkouts), workout: useLiveWorkout() });
  const { result } = await renderHook(hands, { wrapper: app.wrapper });
  await act(() => result.current.workout.read());
  // Both the set and the discard get lost, so both have to outlive the restart.
  for (const name of ['logSet', 'discard'])
    spoil({ procedure: `workoutSession.${name}`, effect: { kind: 'drop' } });
  const set = { kind: 'set', setId: 'the-last-set', isNew: true, filed: true, setKind: 'working' } as const;
  await act(() =>
    result.current.workout.putSet({ ...set, sessionId, slotId, count: 8, hold: false, loadKg: 20, loggedAt }),
  );
  await pass(1000);
  // The workout ends by inactivity while its last set is still on the way. The end is read after
  // this call, so the answer carries a time that the late set then makes out of date. As that set
  // is waiting when the answer is given, the answer counts as given before the end was heard, and
  // the differing time doesn't stop it.
  endWorkout(there.session, 'inactivity_timeout', new Date());
  const { finalizedAt } = there.session;
  await act(() => void result.current.settle({ id: sessionId, isKept: false, finalizedAt }));
  await moment();

  const { arrive, wrapper } = await app.restart();
  mend();
  await arrive();
  // Just the live workout at first, so that the set goes out ahead of the discard. The hook that
  // settles is mounted only after that has had its time.
  await renderHook(useLiveWorkout, { wrapper });
  await pass(5000);
  await renderHook(hands, { wrapper });
  await pass(60_000);
  expect(trainee.workouts).toEqual([]);
});

test('a workout that was kept and then thrown away is gone, though the app was closed over both', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const trainee = traineeWith('leftOpenWorkout');
  const id = trainee.workouts.at(-1)?.session.id ?? '';
  let app = await openApp(trainee);
  // Two answers about the same workout, each followed by a restart before it could arrive. They
  // have ids of their own but share the workout's, and the later one has to win.
  for (const isKept of [true, false]) {
    const { result } = await renderHook(() => useSessionObject(settledWorkouts), { wrapper: app.wrapper });
    for (const name of ['confirmPartial', 'discard'])
      spoil({ procedure: `workoutSession.${name}`, effect: { kind: 'drop' } });
    await act(() => void result.current({ id, isKept }));
    await moment();
    app = await app.restart();
  }
  mend();
  await renderHook(() => useSessionObject(settledWorkouts), { wrapper: app.wrapper });
  await pass(120_000);
  expect(trainee.workouts).toEqual([]);
});

test('a workout that an earlier version of the app was to throw away is gone', async () => {
  const trainee = traineeWith('leftOpenWorkout');
  const app = await openApp(trainee);
  // This record has no workoutId: its id is the workout's own, which workoutOf falls back on. It
  // has no time of the end either, so for the check it is enough that the workout isn't in
  // progress.
  await deviceRecord('settledWorkouts').write([
    { id: trainee.workouts.at(-1)?.session.id, isKept: false, isEndUnheard: false },
  ]);
  const { wrapper } = await app.restart();
  await renderHook(() => useSessionObject(settledWorkouts), { wrapper });
  await pass(1000);
  expect(trainee.workouts).toEqual([]);
});
