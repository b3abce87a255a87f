/*
 * Runs the context of a workout's screens in an opened app, against a trainee whose stored plan
 * and workouts can be read and altered directly. The tests spoil calls of the service by name,
 * press what the flow offers, and then check two sides: what the hook shows and what was stored.
 * Their common thread is that a workout starts, goes on and ends properly though answers are lost,
 * a save hangs, the programme disappears or the day changes. Since much settles in the background,
 * most checks wait for a state instead of expecting it at once.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { usePlanEdit } from '@/domain/program/edit/usePlanEdit';
import type { PlanSession } from '@/domain/program/planSession';
import { useTraining } from '@/domain/program/useTraining';
import { randomUUID } from '@/platform/crypto';
import { queryKeys } from '@/session/query/queryKeys';
import { shell } from '@/session/shell/shellState';
import { pass } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { CATALOGUE } from '../../../../service/areas/exercises/catalogue';
import { idOf } from '../../../../service/areas/exercises/exerciseRecords';
import { todaysChangesDate, updateTodaysChanges } from './todaysChanges';
import { useSessionContext } from './useSessionContext';

/**
 * `context` and `flow` are functions because each render replaces `result.current`: a value taken
 * out once would go on showing an old render. Without `start` the page is merely opened, and the
 * workout isn't begun.
 */
async function openWorkout(session: string, start?: string, trainee = traineeWith('trained')) {
  const app = await openApp(trainee);
  const { result } = await renderHook(() => useSessionContext(session, start), { wrapper: app.wrapper });
  return { trainee, app, context: () => result.current, flow: () => result.current.flow };
}

/**
 * Flattens sections and exercises into one list in screen order and keeps the slot's id beside
 * each row, since `confirm` needs both. A view that is null gives an empty list.
 */
const rowsOf = (view: ReturnType<typeof useSessionContext>['flow']['view']) =>
  (view?.sections ?? []).flatMap(({ exercises }) =>
    exercises.flatMap(({ id, workingRows }) => workingRows.map((row) => ({ row, slotId: id }))),
  );

test('from the link that starts a workout to its rating, with answers lost on the way', async () => {
  const { trainee, context, flow } = await openWorkout('1', '1');
  await waitFor(() => expect(flow().stage).toBe('live'));
  expect(flow().startPending).toBe(false);

  // The row is looked up anew at each call, as the confirmation before it has changed the view.
  const confirm = async (at: number) => {
    const next = rowsOf(flow().view)[at];
    if (!next) throw new Error('no such row');
    const { row, slotId } = next;
    const context = { exerciseName: 'סקוואט', setOrdinal: row.ordinal, setTotal: 3 };
    await act(() => flow().logging.confirm({ ...row, reps: 8, loadKg: 50 }, slotId, 90, context));
  };
  await confirm(0);
  expect(rowsOf(flow().view)[0]?.row).toMatchObject({ state: 'committed', reps: 8, loadKg: 50 });
  expect(shell.get().rest).toMatchObject({ phase: 'running', target: 90 });
  await confirm(1);

  // Kept from a render in which the workout still runs, for the late press at the end.
  const { rate } = flow();
  spoil({ procedure: 'workoutSession.finish', effect: { kind: 'loseAnswer' }, times: 3 });
  // All four presses go through the handlers of one render, so none can count on a redraw in
  // between. Of the two ratings the later one, 4, has to be stored.
  await act(() => {
    flow().setEffort(4);
    flow().finish(null);
    flow().rate(2);
    flow().rate(4);
  });
  // There is no waiting here: the summary must stand as soon as the presses are handled. Two sets
  // of 8 reps with 50 kg make 2 × 8 × 50 = 800.
  expect(flow()).toMatchObject({ stage: 'summary', summary: { setCount: 2, volumeKg: 800 }, effort: 4 });
  await waitFor(() => expect(flow().summary).toMatchObject({ setCount: 2, complete: false }));
  await waitFor(() => expect(trainee.workouts.at(-1)?.session).toMatchObject({ effortRating: 4 }));
  // From here the flow has no running workout any more, yet the next rating must still find the
  // one that ended.
  await waitFor(() => expect(flow().session === null).toBe(true));
  expect(shell.get().rest.phase).toBe('idle');
  await waitFor(() => expect(context().settled).toBe(true));

  // A press may come before the screen has followed.
  await act(() => rate(5));
  await waitFor(() => expect(trainee.workouts.at(-1)?.session).toMatchObject({ effortRating: 5 }));
});

// The start reaches the service but not the app, so the change has to be carried over later, by
// `useRunningPlan`, once the workout is read with no working set in it.
test('a workout whose start was never answered still gets what was changed for today', async () => {
  const { trainee, app, context, flow } = await openWorkout('0');
  await waitFor(() => expect(context()).toMatchObject({ settled: true, planSession: expect.anything() }));
  const { id: planId = '', sessions = [] } = trainee.training.plan?.program ?? {};
  // With the day added below, these are the same four values by which `usePlanWithChanges` looks
  // up the changes for the running workout. If one differed, the added exercise wouldn't be found.
  const scope = { planId, sessionTitle: sessions[0]?.title ?? '', sessionIndex: 0 };
  const [exercise] = CATALOGUE;
  const added = { exerciseId: exercise ? idOf(exercise) : '', nameHe: 'לחיצה' };
  await act(() =>
    updateTodaysChanges({ ...scope, localDate: todaysChangesDate(null) }, () => [
      { kind: 'add', ...added, muscleGroup: null, instructions: [] },
    ]),
  );

  spoil({ procedure: 'workoutSession.start', effect: { kind: 'loseAnswer' } });
  // Reading the running workout must fail as well, or the app would learn of the start that way
  // and leave the plan stage too early.
  spoil({ procedure: 'workoutSession.active', effect: { kind: 'drop' } });
  await act(() => flow().start());
  expect(flow().stage).toBe('plan');

  mend();
  // The new read brings the workout that was started unseen, and with it the moment to hand over
  // the changes.
  await act(() => app.queryClient.invalidateQueries({ queryKey: queryKeys.workoutSession }));
  await waitFor(() =>
    expect(trainee.workouts.at(-1)?.session.exercises).toContainEqual(
      expect.objectContaining({ performedName: 'לחיצה' }),
    ),
  );
});

test.each(['before the service has heard of it', 'after it was made'])(
  'a workout doesn’t wait for a change for good that hangs, and starts %s',
  async (moment) => {
    const trainee = traineeWith('joined');
    const app = await openApp(trainee);
    // Rendered in the same app as the workout further down, so that the pending save is known
    // there too.
    const edit = await renderHook(
      () => {
        const sessions = useTraining().data?.program?.sessions ?? [];
        return { sessions, ...usePlanEdit({ sessions, sessionIndex: 0 }) };
      },
      { wrapper: app.wrapper },
    );
    await waitFor(() => expect(edit.result.current.sessions).not.toEqual([]));
    const [session] = edit.result.current.sessions;
    const line = { name: session?.exercises.at(-1)?.name ?? '', prepKind: null, index: -1 };
    spoil({ procedure: 'planEdit.save', effect: { kind: 'silence' } });
    await act(() => {
      // The save is left hanging on purpose: nobody awaits it, and the empty catch keeps a late
      // rejection from failing the run.
      if (session) void edit.result.current.save({ kind: 'remove', line }, session).catch(() => {});
    });
    // Leaves the save time to go out before the stored plan is touched.
    await pass(500);
    const { plan } = trainee.training;
    // Does by hand what the save would have done: the last exercise goes and the programme gets a
    // new id, while the app still hasn't heard of it. In the other case the stored plan keeps the
    // exercise.
    if (plan && moment === 'after it was made') {
      const [first, ...others] = plan.program.sessions;
      const exercises = first?.exercises.slice(0, -1) ?? [];
      plan.program = {
        ...plan.program,
        id: randomUUID(),
        sessions: [{ ...first, exercises } as PlanSession, ...others],
      };
    }

    const pressedAt = Date.now();
    const { result } = await renderHook(() => useSessionContext('0', '0'), { wrapper: app.wrapper });
    // A provisional workout isn't enough, as the names below are read from what the service
    // stored.
    await waitFor(() =>
      expect(result.current).toMatchObject({ flow: { stage: 'live' }, provisional: false }),
    );
    // `useSessionContext` holds the start back for 3000 ms while a change is pending, which leaves
    // 2000 ms for the start itself.
    expect(Date.now() - pressedAt).toBeLessThan(5000);
    expect(result.current.flow.planSuperseded).toBe(false);
    const names = trainee.workouts.at(-1)?.session.exercises.map(({ plannedName }) => plannedName);
    // Holds in both cases, so the removed exercise must stay out of the workout even where the
    // stored plan still had it.
    expect(names).not.toContain(line.name);
  },
);

test('a workout goes on past midnight and without its programme', async () => {
  const { trainee, app, flow, context } = await openWorkout('0', '0');
  await waitFor(() => expect(flow().stage).toBe('live'));
  const title = flow().view?.title;

  spoil({ procedure: 'training.current', effect: { kind: 'fail', status: 500, code: 'DOWN' } });
  // At noon in Israel the next day has begun there.
  await act(() =>
    app.queryClient.setQueryData(queryKeys.bootstrap, (bootstrap: object) => ({
      ...bootstrap,
      timezone: 'Pacific/Kiritimati',
    })),
  );
  const isDown = ({ state }: { state: { status: string } }) => state.status === 'error';
  // Without this wait, `settled` could still be true from before the failed read, and the checks
  // would pass too early.
  await waitFor(() => expect(app.queryClient.getQueryCache().findAll().some(isDown)).toBe(true));
  await waitFor(() => expect(context().settled).toBe(true));
  expect(flow()).toMatchObject({ stage: 'live', view: { title } });

  mend();
  // Now the service does answer, but with no programme. `usePlanOfDay` goes on with the last one
  // it read, so the title stays and the workout can still be closed.
  trainee.training.plan = null;
  await act(() => app.queryClient.invalidateQueries({ queryKey: queryKeys.trainingRoot }));
  await waitFor(() => expect(context().settled).toBe(true));
  expect(flow()).toMatchObject({ stage: 'live', closable: true, view: { title } });
});

test('a page that was opened without a number stays with its session when that moves to another day', async () => {
  const trainee = traineeWith('joined');
  // An empty parameter parses to NaN, so the context takes today's session and holds on to it once
  // the training is no longer being fetched.
  const { app, context } = await openWorkout('', undefined, trainee);
  await waitFor(() => expect(context().planSession).not.toBeNull());
  const { sessionIndex } = context();
  const answers = { sessionsPerWeek: 3, preferredDays: ['tue' as const, 'thu' as const, 'sat' as const] };
  await app.session().api.kyc.answers.save({ step: 't02', answers });
  await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.trainingRoot }));
  // Asks the service directly whether today's session really moved. If it hadn't, the last check
  // would prove nothing.
  const { todayTraining } = await app.session().api.training.current({});
  expect(todayTraining?.sessionIndex).not.toBe(sessionIndex);
  expect(context().sessionIndex).toBe(sessionIndex);
});
