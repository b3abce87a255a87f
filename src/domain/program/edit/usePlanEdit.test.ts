/*
 * Runs changes of a programme through the hook in an opened app and compares two lists: the
 * exercises the phone shows and those the trainee's plan holds on the service's side. Requests are
 * made to fail, hang or go unanswered at chosen moments, and the app is restarted or a workout
 * started meanwhile. The phone's list has to show a change at once and keep it, while the
 * service's list follows later and in the order the changes were made.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import { liveWorkout, useLiveWorkout } from '@/domain/workout/cache/liveWorkout';
import { endWorkout } from '@/domain/workout/flow/endWorkout';
import { startTodaysWorkout } from '@/domain/workout/flow/startToday';
import { objectOfSession } from '@/session/sessionObject';
import { curl, raise } from '@/testing/curl';
import { moment, pass } from '@/testing/pass';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { heldTraining } from '../heldTrainings';
import type { PlanSession } from '../planSession';
import { useTraining } from '../useTraining';
import type { PlanChange } from './planChange';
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

  // The count is bound before the computed key that uses it, so `last` is the last exercise.
  // Without a session the count is 0 and `last` is undefined.
  const { length: count = 0, [count - 1]: last } = sessions[0]?.exercises ?? [];
  // Collects the different lengths shown at any cache event while the change is saved. If the
  // exercise came back even for a moment, `count` would join `count - 1` and the comparison would
  // fail.
  const shown = new Set<number | undefined>();
  const line = { name: last?.name ?? '', prepKind: null, index: count - 1 };
  await act(() => {
    const saved = edit.save({ kind: 'remove', line }, sessions[0] as PlanSession);
    queryClient
      .getQueryCache()
      .subscribe(() => shown.add(heldTraining(queryClient)?.program?.sessions[0]?.exercises.length));
    return saved;
  });
  expect([...shown]).toEqual([count - 1]);
});

async function openEditing({ wrapper }: OpenedApp) {
  const { result } = await renderHook(
    () => {
      const sessions = useTraining().data?.program?.sessions ?? [];
      return { sessions, edit: usePlanEdit({ sessions, sessionIndex: 0 }) };
    },
    { wrapper },
  );
  await waitFor(() => expect(result.current.sessions).not.toEqual([]));
  // Reads the hook's latest result at each call, so a change made later is aimed at the session as
  // it is shown by then, with waiting changes included.
  const names = () => result.current.sessions[0]?.exercises.map(({ name }) => name) ?? [];
  const lineOf = (name: string) => ({ name, prepKind: null, index: names().lastIndexOf(name) });
  const save = (change: PlanChange) => {
    const { sessions, edit } = result.current;
    return edit.save(change, sessions[0] as PlanSession);
  };
  return {
    names,
    add: (exercise: ExercisePickCandidate) => save({ kind: 'add', exercise }),
    swap: (one: ExercisePickCandidate, exercise: ExercisePickCandidate) =>
      save({ kind: 'swap', line: lineOf(one.nameHe), exercise }),
    remove: (one: ExercisePickCandidate) => save({ kind: 'remove', line: lineOf(one.nameHe) }),
    removeLast: () => save({ kind: 'remove', line: lineOf(names().at(-1) ?? '') }),
  };
}

test('an exercise removed just before the app was closed doesn’t come back while the service has yet to hear of it', async () => {
  const trainee = traineeWith('joined');
  const there = () => trainee.training.plan?.program.sessions[0]?.exercises.map(({ name }) => name);
  const app = await openApp(trainee);
  const before = await openEditing(app);
  const wanted = before.names().slice(0, -1);
  spoil({ effect: { kind: 'drop' } });
  // With `void` the callback returns nothing, so `act` doesn't wait for an answer that can't come
  // before the restart.
  await act(() => void before.removeLast().catch(() => {}));
  await moment();
  const again = await app.restart();
  mend();
  await again.arrive();
  const { names } = await openEditing(again);
  // The phone already shows the exercise as gone while the service still has one more. A change
  // left by an earlier run first waits until that run's requests can no longer arrive, so it isn't
  // sent at once.
  expect([names(), there()?.length]).toEqual([wanted, wanted.length + 1]);
  await pass(60_000);
  expect([names(), there()]).toEqual([wanted, wanted]);
});

test('what is changed behind a change that was left goes out after it: what was added and removed again stays gone', async () => {
  const trainee = traineeWith('joined');
  const there = () => trainee.training.plan?.program.sessions[0]?.exercises.map(({ name }) => name);
  const app = await openApp(trainee);
  const before = await openEditing(app);
  const wanted = before.names();
  spoil({ procedure: 'planEdit.save', effect: { kind: 'fail', status: 503, code: 'UNAVAILABLE' } });
  await act(() => void before.add(curl).catch(() => {}));
  await moment();
  const { names, remove } = await openEditing(await app.restart());
  await pass(60_000);
  // Inserts before the last entry: A, B, C becomes A, B, curl, C.
  expect(names()).toEqual(wanted.toSpliced(-1, 0, curl.nameHe));
  // The add was left by the earlier run and nobody awaits it, so the removal queues behind it.
  // Sent first, it would find no curl and count as made, and the add would then put the curl in
  // for good.
  await act(() => remove(curl));
  expect(names()).toEqual(wanted);
  mend();
  await pass(300_000);
  expect([names(), there()]).toEqual([wanted, wanted]);
});

test('an exercise that was added and swapped while both wait stands there once, whatever else is changed', async () => {
  const trainee = traineeWith('joined');
  const there = () => trainee.training.plan?.program.sessions[0]?.exercises.map(({ name }) => name);
  const app = await openApp(trainee);
  const before = await openEditing(app);
  const planned = before.names();
  spoil({ procedure: 'planEdit.save', effect: { kind: 'fail', status: 503, code: 'UNAVAILABLE' } });
  await act(() => void before.add(curl).catch(() => {}));
  await moment();
  const { names, add, swap } = await openEditing(await app.restart());
  await act(() => swap(curl, raise));
  // The swap has taken the first curl out, so this add is a change of its own. Carried out before
  // the swap, it would find a curl in the session and count as already made.
  await act(() => add(curl));
  const wanted = planned.toSpliced(-1, 0, raise.nameHe, curl.nameHe);
  expect(names()).toEqual(wanted);
  mend();
  await pass(300_000);
  expect([names(), there()]).toEqual([wanted, wanted]);
});

test('a change that hung as a workout began goes out when that ends', async () => {
  const trainee = traineeWith('joined');
  const there = () => trainee.training.plan?.program.sessions[0]?.exercises.map(({ name }) => name);
  const app = await openApp(trainee);
  const { names, removeLast } = await openEditing(app);
  const wanted = names().slice(0, -1);
  // Only the first request goes unanswered. What holds the change back later is the workout, not
  // the connection.
  spoil({ procedure: 'planEdit.save', effect: { kind: 'silence' }, times: 1 });
  let saved: Promise<unknown> | undefined;
  await act(() => {
    saved = removeLast();
  });
  const { program } = trainee.training.plan ?? {};
  const workout = objectOfSession(liveWorkout, app.session(), app.queryClient);
  const [target] = program?.sessions ?? [];
  if (!program || !target) throw new Error('nothing to start');
  await act(() =>
    startTodaysWorkout({ queryClient: app.queryClient, program, target, writes: workout.writes }),
  );
  // Null means kept for later. The workout began after the change was made, so the trainee isn't
  // asked to deal with the failure now.
  await act(async () => expect(await saved).toBeNull());
  await pass(300_000);
  // However long the workout runs, the service keeps the old list and the phone the new one.
  expect([names(), there()]).toEqual([wanted, target.exercises.map(({ name }) => name)]);
  const sessionId = workout.shown.get()?.session?.id ?? '';
  await act(() => endWorkout(workout, { sessionId, effortRating: null }));
  await pass(5000);
  expect([names(), there()]).toEqual([wanted, wanted]);
});

test('a look that hangs before the change is sent is soon given up', async () => {
  const { removeLast } = await openEditing(await openApp(traineeWith('joined')));
  spoil({ procedure: 'training.current', effect: { kind: 'delay', ms: 100_000 }, times: 1 });
  const pressedAt = Date.now();
  await act(removeLast);
  // The look has 8 seconds before it is given up and tried again, and the second one isn't
  // delayed. The limit leaves room for that but lies far below the 100 seconds of the first.
  expect(Date.now() - pressedAt).toBeLessThan(15_000);
});
