/*
 * Checks what becomes of work that is still open when a workout is ended: a set that the service
 * refuses, and a run or walk still on the clock. Each test opens the app for a trainee, renders
 * useFinishHere beside the live workout and reads it before acting. The result is then looked up
 * in the trainee's workouts. Clocks are set to have begun minutes ago, so no test has to wait for
 * them.
 */
import { act, renderHook } from '@testing-library/react-native';
import { shell } from '@/session/shell/shellState';
import { moment } from '@/testing/pass';
import { type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { useLiveWorkout } from '../cache/liveWorkout';
import { openRowKey } from '../sets/rowKeys';
import { putClock, secondsUnderWay } from '../timed/setClock';
import { newTimer, toggled } from '../timed/setTimer';
import { buildSessionScreenView } from '../view/screenView';
import { useFinishHere } from './useFinishHere';
import { useSessionLogging } from './useSessionLogging';

// The hooks are rendered without any navigation around them, so the router is replaced and the
// screen counts as focused.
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
  // A row without a set id hasn't been logged yet. It gets 8 repetitions, so that there is a
  // number to confirm whatever the plan says.
  const [next] = exercises.flatMap(({ id, workingRows }) =>
    workingRows.filter(({ setId }) => setId === null).map((row) => ({ ...row, slotId: id, reps: 8 })),
  );
  if (!next) throw new Error('nothing is left to do');

  // The service answers and turns down the set itself, which differs from a call that gets lost on
  // the way.
  const refusal = { kind: 'fail', status: 422, code: 'INVALID_SET' } as const;
  spoil({ procedure: 'workoutSession.logSet', effect: refusal });
  // The set is confirmed and the workout ended in one go, without waiting for the answer in
  // between. So finish meets a set whose refusal isn't known yet.
  await act(() => {
    result.current.logging.confirm(next, next.slotId, null, {
      exerciseName: '',
      setOrdinal: 1,
      setTotal: 1,
    });
    return result.current.finish(running.id);
  });
  // The trainee is told, and the workout goes on, so that the set can still be put right.
  expect(shell.get().toastTone).toBe('failure');
  expect(running.status).toBe('in_progress');
});

test.each([
  ['', false],
  [', also when the app was closed on the way', true],
])('who ends a cardio workout in the middle of a run has run that far%s', async (_, isClosed) => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  // Started directly at the service, so the app knows of the workout only once takeInHand has read
  // it.
  await app.session().api.training.startCardio({ commandKey: 'start to run', templateId: 'steady' });
  // Used a second time after a restart, since the hooks of the closed app don't belong to the new
  // one.
  const takeInHand = async ({ wrapper }: Pick<OpenedApp, 'wrapper'>) => {
    const hands = () => ({ workout: useLiveWorkout(), finish: useFinishHere() });
    const { result } = await renderHook(hands, { wrapper });
    await act(() => result.current.workout.read());
    return result.current;
  };
  const { workout, finish } = await takeInHand(app);
  const running = workout.shown.get()?.session;
  const [slot] = running?.exercises ?? [];
  if (!running || !slot) throw new Error('no workout runs');

  // The clock belongs to the first working set and aims at 1500 seconds. Begun 600,000 ms ago, it
  // stands at 600, and that is what must be logged, not the target.
  const begun = toggled(newTimer(openRowKey(slot.id, 'working', 1), 1500), Date.now() - 600_000);
  putClock(begun, true);
  expect(secondsUnderWay(running)).toBe(600);
  if (isClosed) await moment();
  // The reopened app can know of the run only from what was kept when the first one closed.
  const later = isClosed ? await takeInHand(await app.restart()) : { finish };
  await act(() => later.finish(running.id));
  const { exercises, status } = trainee.workouts.at(-1)?.session ?? running;
  expect(status).not.toBe('in_progress');
  expect(exercises[0]?.sets).toMatchObject([{ durationSeconds: 600 }]);
  // The clock has to be used up with the set; if it still counted, the same run could be logged
  // twice.
  expect(secondsUnderWay(running)).toBe(0);
});

test('a walk after the weights is timed as well, and counts as far as it went', async () => {
  const trainee = traineeWith('runningWorkout');
  const { wrapper } = await openApp(trainee);
  const running = trainee.workouts.at(-1)?.session;
  if (!running) throw new Error('no workout runs');
  const { result } = await renderHook(() => ({ workout: useLiveWorkout(), finish: useFinishHere() }), {
    wrapper,
  });
  await act(() => result.current.workout.read());
  const { sections } = buildSessionScreenView(running, trainee.training.plan?.program);
  const timed = sections.flatMap(({ exercises }) =>
    exercises.flatMap(({ workingRows }) => workingRows.filter(({ cardio }) => cardio)),
  );
  // The reps of a timed row carry its planned seconds, here 15 minutes.
  expect(timed).toMatchObject([{ reps: 900 }]);

  // 300 of the 900 seconds have passed. The set must hold these 300, as a walk that was cut short
  // doesn't count in full.
  putClock(toggled(newTimer(timed[0]?.key ?? '', 900), Date.now() - 300_000), true);
  await act(() => result.current.finish(running.id));
  expect(running.exercises.at(-1)?.sets).toMatchObject([{ durationSeconds: 300 }]);
});
