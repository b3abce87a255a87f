/*
 * Renders the phone's side of the watch link together with a running workout as one hook, and
 * plays the watch against it. Messages enter through fakeWatch.say, and what the phone sent is
 * read back with shows for the latest of a kind and heard for the whole list. Changes made on the
 * watch are written straight to the service through the session's api, so the phone's cache learns
 * of them only by reading again. The rest and the edited row live in module state outside the
 * hook, so the tests set and read them directly.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useWater } from '@/domain/today/water/useWater';
import { useSessionContext } from '@/domain/workout/flow/useSessionContext';
import { usePublishedPlace } from '@/domain/workout/focus/openPlace';
import { useFocusCursor } from '@/domain/workout/focus/useFocusCursor';
import { useFocusTrack } from '@/domain/workout/focus/useFocusTrack';
import { editedRow } from '@/domain/workout/kept/typedValues';
import { randomUUID } from '@/platform/crypto';
import { createSharedState } from '@/platform/sharedState';
import { queryKeys } from '@/session/query/queryKeys';
import { dispatchRest } from '@/session/shell/restTimer';
import { shell } from '@/session/shell/shellState';
import { fakeWatch } from '@/testing/fakeWatch';
import { pass } from '@/testing/pass';
import { openApp, traineeWith } from '@/testing/trainee';
import type { SetClock } from './timerRelay';
import { useWatchLinks } from './useWatchLinks';

// The fake is required inside the factory because jest lifts this call above the imports, where an
// imported fakeWatch couldn't be used yet.
jest.mock('@/platform/nativeModule', () => ({
  nativeModule: (name: string) =>
    name === 'WidgetBridge' ? jest.requireActual('@/testing/fakeWatch').fakeWatch.module : null,
}));

/**
 * Made once outside the hook: useWatchLinks has the clock among its effect's dependencies, so a
 * new one on each render would stop and restart the relays each time. It stays null, as no test
 * runs a timed set.
 */
const clock = createSharedState<SetClock | null>(null);

/** The phone with the running workout open. */
function usePhone() {
  useWatchLinks(clock);
  const { flow } = useSessionContext('0');
  const track = useFocusTrack(flow.view);
  const { cursor, dispatch } = useFocusCursor(track, null);
  usePublishedPlace({ track, cursor, dispatch });
  return { flow, track, cursor, dispatch, water: useWater({ receipt: false }) };
}

/** Two sets of it are still to be done. */
const FLY = 4;

/**
 * Slots are copied once the track has filled, and tests address stations by their index in them.
 * The current state has to be read through now(), because each render replaces result.current and
 * a copy of it would go stale after the next act.
 */
async function openWorkout() {
  const trainee = traineeWith('variedProgram', 'runningWorkout');
  const app = await openApp(trainee);
  const { result } = await renderHook(usePhone, { wrapper: app.wrapper });
  await waitFor(() => expect(result.current.track.length).toBeGreaterThan(3));
  const sessionId = trainee.workouts.at(-1)?.session.id ?? '';
  const slots = result.current.track.map(({ members }) => members[0]?.exerciseId ?? '');
  return {
    app,
    sessionId,
    slots,
    now: () => result.current,
    /** The logged sets of an exercise, as the service has them. */
    there: (slotId = '') =>
      trainee.workouts.at(-1)?.session.exercises.find(({ id }) => id === slotId)?.sets ?? [],
  };
}

/** Longer than the echo of a move, and than what the phone waits for quiet. */
const quiet = () => pass(600);

// One fake serves all the tests here, and several count what it has heard, so nothing of one test
// may reach the next.
afterEach(fakeWatch.forget);

test('phone and watch stand on the same set, whoever moved last', async () => {
  const { now, sessionId, slots } = await openWorkout();
  const goTo = (station: number) => act(() => now().dispatch({ type: 'GO_TO_STATION', station }));
  const place = (station: number, set: number) => ({
    kind: 'place',
    sessionId,
    exerciseId: slots[station],
    set,
  });

  await goTo(1);
  expect(fakeWatch.shows('place')).toMatchObject({ exerciseId: slots[1] });
  // Remembers how much was sent, so that slicing from here leaves just what the phone says in
  // answer to the watch's move.
  const sentBefore = fakeWatch.heard().length;
  await act(() => fakeWatch.say(place(2, 0)));
  expect(now().cursor.station).toBe(2);
  // The watch isn't told what it has said itself.
  expect(fakeWatch.heard().slice(sentBefore)).toEqual([]);

  await quiet();
  // Both places are said before arrive runs. Station 3 was said last, so it has to win over
  // station 1 in whatever order they come.
  const arrive = fakeWatch.mixUp();
  fakeWatch.say(place(1, 0));
  fakeWatch.say(place(3, 0));
  await act(arrive);
  expect(now().cursor.station).toBe(3);

  await quiet();
  await goTo(1);
  // This place is a minute old, older than the phone's own move to station 1 just before, so it
  // mustn't pull the cursor back. The next one is fresh but belongs to another session.
  await act(() => fakeWatch.say({ ...place(2, 0), at: Date.now() - 60_000 }));
  await act(() => fakeWatch.say({ ...place(2, 0), sessionId: 'another' }));
  expect(now().cursor.station).toBe(1);
  expect(fakeWatch.shows('place')).toMatchObject({ exerciseId: slots[1] });
});

// The watch may name an exercise that the phone's track doesn't hold yet. Such a place must wait
// rather than be dropped: the cursor stays put at first, and moves once a refetch brings the
// exercise in, without a second message.
test('the phone follows to an exercise of which it hears a moment later', async () => {
  const { app, now, sessionId } = await openWorkout();
  const { api } = app.session();
  const palette = await api.exercisePalette.list({});
  const candidate = palette.kind === 'available' ? palette.candidates.at(-1) : undefined;
  if (!candidate) throw new Error('There is nothing to add');
  const { exerciseId, nameHe: name } = candidate;
  const target = { kind: 'catalogue', exerciseId, name } as const;
  // Goes past the phone's query cache, so the service has the exercise while the track on the
  // phone still lacks it.
  const { session } = await api.workoutSession.addExercise({ sessionId, commandKey: 'added there', target });
  const added = session.exercises.at(-1)?.id ?? '';

  const before = now().cursor;
  await act(() => fakeWatch.say({ kind: 'place', sessionId, exerciseId: added, set: 0 }));
  expect(now().cursor).toEqual(before);
  await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.workoutSession }));
  await waitFor(() => expect(now().track[now().cursor.station]?.members[0]?.exerciseId).toBe(added));
});

test('a rest runs, stands still and ends on both', async () => {
  const { sessionId } = await openWorkout();
  const context = { exerciseName: 'סקוואט', setOrdinal: 1, setTotal: 3, sessionStartedAt: null };
  const start = { type: 'START_REST', restId: 'rest-1', seconds: 90, context, at: Date.now() } as const;
  await act(() => dispatchRest(start));
  expect(fakeWatch.shows('rest')).toMatchObject({ rest: { restId: 'rest-1', target: 90 } });

  // With 200 of 400 seconds left, the end can't be derived from the target. The phone has to take
  // over both values as they were told.
  const endsAt = Date.now() + 200_000;
  const rest = { restId: 'of the watch', target: 400, context, endsAt };
  const sent = fakeWatch.heard().length;
  await act(() => fakeWatch.say({ kind: 'rest', sessionId, rest }));
  expect(shell.get().rest).toMatchObject({ phase: 'running', restId: 'of the watch', target: 400, endsAt });
  // Paused 50 seconds before its end, the rest has endsAt - pausedAt = 50,000 ms left, which is
  // what the phone keeps while it stands still.
  await act(() => fakeWatch.say({ kind: 'rest', sessionId, rest: { ...rest, pausedAt: endsAt - 50_000 } }));
  expect(shell.get().rest).toMatchObject({ phase: 'paused', leftMs: 50_000 });
  // Neither the rest nor its pause is sent back to the watch they came from.
  expect(fakeWatch.heard()).toHaveLength(sent);

  // The end of it gets lost on its way; what follows tells the same.
  fakeWatch.loseNext();
  await act(() => dispatchRest({ type: 'END_REST' }));
  // A new id and time make this a second rest rather than the first one told again.
  await act(() => dispatchRest({ ...start, restId: 'rest-2', at: Date.now() }));
  await act(() => dispatchRest({ type: 'END_REST' }));
  expect(fakeWatch.shows('rest')).toMatchObject({ rest: null });
});

test('numbers typed on either show on both, and stay with their set', async () => {
  const { app, now, sessionId, slots, there } = await openWorkout();
  const exerciseId = slots[FLY] ?? '';
  const rows = () => now().track[FLY]?.members[0]?.rows ?? [];
  const values = () => rows().map(({ loadKg, reps }) => [loadKg, reps]);
  // The time lies 1 ms ahead, so an entry counts as newer than what the phone typed within the
  // same millisecond.
  const entry = (set: number, kg: number, at = Date.now() + 1) => ({ exerciseId, set, kg, reps: 9, at });
  const say = (...numbers: object[]) => act(() => fakeWatch.say({ kind: 'numbers', sessionId, numbers }));
  const { logging } = now().flow;
  const [first] = rows();
  if (!first) throw new Error('There is nothing to do');

  await act(() => logging.setDraft(first, { loadKg: 50, reps: 7 }));
  // Typed numbers go out only after a quiet spell, so the watch would have nothing to show yet.
  await quiet();
  expect(fakeWatch.shows('numbers')).toMatchObject({ numbers: [{ exerciseId, set: 0, kg: 50, reps: 7 }] });

  // Nothing changes under the finger of whoever chooses a value; it comes after that.
  await act(() => editedRow.set(first.key));
  // The first row is being edited and keeps 50 × 7, while the second takes 55 × 9 at once. Empty
  // rowIds say that the watch knows of no logged set, which is still true here.
  await say({ ...entry(0, 52.5), rowIds: [] }, { ...entry(1, 55), rowIds: [] });
  expect(values()).toEqual([
    [50, 7],
    [55, 9],
  ]);
  // Letting go of the row brings in the held value, 52.5 × 9, without another message.
  await act(() => editedRow.set(null));
  expect(values()[0]).toEqual([52.5, 9]);

  // The first set is logged on the phone: what was typed for the next one stays with that.
  const [typed = first] = rows();
  const context = { exerciseName: '', setOrdinal: 1, setTotal: 2 };
  // The promise of confirm isn't awaited here; the waitFor below holds the test until the service
  // has the set.
  await act(() => void logging.confirm(typed, exerciseId, null, context));
  await waitFor(() => expect(there(exerciseId)).toHaveLength(1));
  await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.workoutSession }));
  const logged = [
    [52.5, 9],
    [55, 9],
  ];
  expect(values()).toEqual(logged);
  // Typed before the watch knew of it.
  await say({ ...entry(1, 70, Date.now() + 1000), rowIds: [] });
  // By its time the entry would be the newest, yet its empty rowIds no longer match the one set
  // that is logged, so 70 isn't taken.
  expect(values()).toEqual(logged);
  // The same set again, now with the id of the logged one: both sides agree on what is done, and
  // 60 reaches the second row.
  await say({ ...entry(1, 60, Date.now() + 1000), rowIds: there(exerciseId).map(({ id }) => id) });
  expect(values()[1]).toEqual([60, 9]);
});

test('each hears once that the other has changed something, and reads it', async () => {
  const { app, now, sessionId, slots } = await openWorkout();
  const { api } = app.session();
  const sessionExerciseId = slots[FLY] ?? '';
  await quiet();
  const before = fakeWatch.heard().length;
  for (const commandKey of ['first set of the watch', 'second set of the watch']) {
    // The message that follows carries no set, so a doneCount of 2 can only come from the phone
    // reading the service again.
    await api.workoutSession.logSet({ sessionId, sessionExerciseId, commandKey, reps: 8, loadKg: 40 });
    fakeWatch.say({ kind: 'changed' });
  }
  await waitFor(() => expect(now().track[FLY]?.members[0]?.doneCount).toBe(2));

  await act(() => now().water.addWater(250));
  await quiet();
  const told = fakeWatch.heard().slice(before);
  // Matching against an array also checks its length, so a second nudge of the same kind would
  // fail the test.
  expect(told.filter(({ kind }) => kind === 'changed')).toMatchObject([{ sessionId, live: true }]);
  expect(told.filter(({ kind }) => kind === 'day')).toMatchObject([{ scope: 'water' }]);

  const { totalMl = 0 } = now().water.data ?? {};
  // Added behind the phone's back: the total rises by 500 only if the word of the watch makes it
  // read the water again.
  await api.water.add({ entryId: randomUUID(), amountMl: 500 });
  fakeWatch.say({ kind: 'day', scope: 'water' });
  await waitFor(() => expect(now().water.data?.totalMl).toBe(totalMl + 500));
});
