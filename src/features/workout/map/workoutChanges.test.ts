/*
 * Drives the map, the exercise sheet and the adding of exercises together, over one track and one
 * cursor, against an app opened for a seeded trainee. `now()` gives what the hooks show at this
 * moment and `there()` what the service holds, so a test can see a change on the screen first and
 * wait for the service after. Faults are set up before the action that is to meet them.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { exercisePaletteQuery } from '@/domain/exercises/exercisePalette';
import { FOCUS_EDIT_COPY, FOCUS_MAP_COPY } from '@/domain/words/focusCopy';
import { useSessionContext } from '@/domain/workout/flow/useSessionContext';
import { stationName } from '@/domain/workout/focus/station';
import { buildFocusTrack } from '@/domain/workout/focus/track';
import { useFocusCursor } from '@/domain/workout/focus/useFocusCursor';
import { openWarmupOf } from '@/domain/workout/view/openWarmup';
import { currentDialog } from '@/platform/dialogs';
import { queryKeys } from '@/session/query/queryKeys';
import { shell } from '@/session/shell/shellState';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import type { SeedPiece } from '../../../../service/seeds/seeds';
import { useAddExercises } from '../edit/useAddExercises';
import { useExerciseEdit } from '../edit/useExerciseEdit';
import { useMapEdit } from './useMapEdit';

/** The running workout as the list of its exercises and the sheet of one of them change it. */
function useWorkout() {
  const { flow } = useSessionContext('0');
  const track = flow.view ? buildFocusTrack(flow.view) : [];
  const { cursor, dispatch } = useFocusCursor(track, null);
  // The sheet is tied to a slot's id and not to a position, so it keeps its exercise when stations
  // move.
  const [slotId, open] = useState<string | null>(null);
  const { logging } = flow;
  const standing = track[cursor.station];
  return {
    track,
    isCold: openWarmupOf(flow) !== null,
    // Asks for the track's first exercise anew at each call, so it still works after that one has
    // changed.
    skipWarmup: () => logging.skipRow(track[0]?.members[0]?.exerciseId ?? '', 'warmup'),
    stations: track.map((station) => stationName(station, true)),
    here: standing && stationName(standing, true),
    goTo: (station: number) => dispatch({ type: 'GO_TO_STATION', station }),
    map: useMapEdit({ open: true, track, logging }),
    open,
    addExercises: useAddExercises(),
    edit: useExerciseEdit({ open: true, track, slotId, logging }),
  };
}

/**
 * Positions in the seeded track. They hold only until a station before them moves or goes, so
 * tests that reorder look stations up by name.
 */
const SQUAT = 0;
const PAIR = 1;
const PUSH_UP = 2;

/** A squat with all its sets done comes first; the trainee stands on the superset after it. */
async function openWorkout(...past: SeedPiece[]) {
  const trainee = traineeWith('variedProgram', 'runningWorkout', ...past);
  const app = await openApp(trainee);
  const { result } = await renderHook(useWorkout, { wrapper: app.wrapper });
  // The track is empty until the workout has loaded; only then is there a station for the cursor
  // to go to.
  await waitFor(() => expect(result.current.track.length).toBeGreaterThan(3));
  await act(() => result.current.goTo(PAIR));
  const { api } = app.session();
  return {
    now: () => result.current,
    /** The trainee's other phone changes something, and this one hears of it. */
    async elsewhere(change: (workout: typeof api.workoutSession, sessionId: string) => Promise<unknown>) {
      // Goes straight to the service, past the writes of the live workout, so the hooks learn of
      // it only through the refetch that follows.
      await change(api.workoutSession, trainee.workouts.at(-1)?.session.id ?? '');
      await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.workoutSession }));
    },
    /** An exercise of the catalogue. */
    async exercise(nameEn: string) {
      const palette = await app.queryClient.fetchQuery(exercisePaletteQuery(api));
      const all = palette.kind === 'available' ? palette.candidates : [];
      // A list, which is empty when the palette isn't available or no name matches. Callers have
      // to deal with that.
      return all.filter((one) => one.nameEn === nameEn);
    },
    /** The exercises as the service has them. */
    there: () => trainee.workouts.at(-1)?.session.exercises ?? [],
    async openExercise(station: number) {
      await act(() => result.current.open(result.current.track[station]?.members[0]?.exerciseId ?? null));
    },
  };
}

/** Not at once: the change can be seen before. */
function refuse(procedure: string, code: string) {
  // Neither fault has a `times`, so a test that wants the same write to succeed later has to call
  // `mend` first.
  spoil({ procedure: `workoutSession.${procedure}`, effect: { kind: 'delay', ms: 50 } });
  spoil({ procedure: `workoutSession.${procedure}`, effect: { kind: 'fail', status: 409, code } });
}
test('the trainee stays on their exercise when the order changes, and when the service refuses that', async () => {
  const { now, there } = await openWorkout();
  const [first, second, ...others] = now().stations;

  // Although the answer gets lost, the new order has to stay on show and arrive at the service.
  spoil({ procedure: 'workoutSession.reorderExercises', effect: { kind: 'loseAnswer' }, times: 1 });
  await act(() => now().map.move(PAIR, 0));
  expect(now().stations).toEqual([second, first, ...others]);
  expect(now().here).toBe(second);
  await waitFor(() => expect(there()[0]?.id).toBe(now().track[0]?.members[0]?.exerciseId));

  refuse('reorderExercises', 'SESSION_ORDER_STALE');
  // From pair, squat, push-up and a fourth, moving 0 to 3 gives squat, push-up, the fourth, pair.
  // That is seen before the refusal comes, and then the former order has to return.
  await act(() => now().map.move(0, 3));
  expect(now().stations.indexOf(second ?? '')).toBe(3);
  await waitFor(() => expect(now().map.refusal).toBe(FOCUS_MAP_COPY.orderFailed));
  await waitFor(() => expect(now().stations).toEqual([second, first, ...others]));
  expect(now().here).toBe(second);
});

test('the trainee stays on their exercise when the workout changes on another phone', async () => {
  const { now, there, elsewhere } = await openWorkout();
  const [squat, pair, pushUp] = now().stations;
  const order = there().map(({ id }) => id);
  // Puts the first slot last. The squat is a single slot, so the superset moves from station 1 to
  // 0, and the cursor has to follow it there.
  await elsewhere((workout, sessionId) =>
    workout.reorderExercises({ sessionId, order: [...order.slice(1), ...order.slice(0, 1)] }),
  );
  expect(now().stations.slice(0, 2)).toEqual([pair, pushUp]);
  expect(now().here).toBe(pair);

  await act(() => now().goTo(now().stations.indexOf(squat ?? '')));
  // The squat is at the end by now, so the first slot is a half of the superset. The trainee
  // stands on the squat and must not be moved by this.
  await elsewhere((workout, sessionId) =>
    workout.removeExercise({ sessionId, sessionExerciseId: there()[0]?.id ?? '' }),
  );
  expect(now().here).toBe(squat);
});

test('an exercise goes at once, but not with its sets unless the trainee says so', async () => {
  const { now, there } = await openWorkout();
  const [squat, pair, pushUp] = now().stations;

  refuse('removeExercise', 'SESSION_EXERCISE_NOT_FOUND');
  // Nothing is logged for the push-up, so no dialog comes up and the call can be awaited.
  await act(() => now().map.remove(PUSH_UP));
  expect(now().stations).not.toContain(pushUp);
  await waitFor(() => expect(now().map.refusal).toBe(FOCUS_MAP_COPY.removeFailed));
  await waitFor(() => expect(now().stations).toContain(pushUp));
  mend();

  // Not awaited: `remove` waits for the dialog, which is answered only in the next `act`, so
  // waiting here would never end.
  await act(() => void now().map.remove(SQUAT));
  await act(async () => currentDialog()?.choose('cancel'));
  expect(now().stations).toContain(squat);
  await act(() => void now().map.remove(SQUAT));
  await act(async () => currentDialog()?.choose('confirm'));
  expect(now().stations).not.toContain(squat);
  // With the squat gone the superset moves up from 1 to 0, and the trainee is still on it.
  expect(now().here).toBe(pair);
  await waitFor(() => expect(there().map(({ performedName }) => performedName)).not.toContain(squat));
});

test('the warm-up doesn’t come back once its exercise is removed, and the last exercise stays', async () => {
  const { now, there } = await openWorkout();
  // Repeated until no warm-up is open, because a single skip need not be enough.
  while (now().isCold) await act(() => now().skipWarmup());
  // Tries as many removals as there were stations at the start. With five, four go through and the
  // fifth finds no other exercise to hand over to, so it changes nothing.
  for (let left = now().stations.length; left > 0; left--) {
    await act(() => void now().map.remove(0));
    // Stations without logged sets go without a question; then there is no dialog and `?.` passes
    // over it.
    await act(async () => currentDialog()?.choose('confirm'));
    expect(now().isCold).toBe(false);
  }
  expect(now().stations).toHaveLength(1);
  await waitFor(() => expect(there()).toHaveLength(1));
});

test('a superset goes whole or not at all, and its second half takes no stranger for a partner', async () => {
  const { now, there, elsewhere } = await openWorkout();
  const [, pair, pushUp] = now().stations;
  const [lead, partner] = now().track[PAIR]?.members ?? [];
  const effect = { kind: 'fail', status: 409, code: 'SESSION_EXERCISE_NOT_FOUND' } as const;
  // Just one request fails. The removal of the second half must not go through by itself, so the
  // partner's slot has to be there afterwards.
  spoil({ procedure: 'workoutSession.removeExercise', effect, times: 1 });
  await act(() => now().map.remove(PAIR));
  await waitFor(() => expect(now().map.refusal).toBe(FOCUS_MAP_COPY.removeFailed));
  await waitFor(() => expect(now().stations).toContain(pair));
  expect(there().map(({ id }) => id)).toContain(partner?.exerciseId);

  await elsewhere((workout, sessionId) =>
    workout.removeExercise({ sessionId, sessionExerciseId: partner?.exerciseId ?? '' }),
  );
  // The half that is left stands alone under its own name, and the push-up after it remains a
  // station of its own.
  expect(now().stations.slice(PAIR, PAIR + 2)).toEqual([lead?.name, pushUp]);
});

test('quick steps are one request, and sets keep their own numbers as others come and go', async () => {
  const { now, there, openExercise } = await openWorkout();
  await openExercise(PUSH_UP);
  const reps = () => now().edit.member?.rows.map(({ targetRepsCount }) => targetRepsCount);
  // The push-up starts with a single set of 12, from which the numbers below follow.
  expect(reps()).toEqual([12]);

  // Two added sets make three rows. The second choice of repetitions replaces the first, and the
  // set added last takes over the 8 before it: 12, 10, 8, 8.
  await act(() => now().edit.addSet());
  await act(() => now().edit.addSet());
  await act(() => now().edit.setReps([12, 11, 10]));
  await act(() => now().edit.setReps([12, 10, 8]));
  await act(() => now().edit.addSet());
  expect(reps()).toEqual([12, 10, 8, 8]);
  // Counts from zero, so the 10 goes. The sets after it keep their 8 instead of moving up to other
  // numbers.
  await act(() => now().edit.removeRound(1));
  expect(reps()).toEqual([12, 8, 8]);

  const slotId = now().edit.member?.exerciseId;
  const slot = () => there().find(({ id }) => id === slotId);
  // One set at the start, three added and one skipped leave three, as many as there are targets.
  await waitFor(
    () => expect(slot()).toMatchObject({ targetRepsBySet: [12, 8, 8], addedSets: 3, skippedSets: 1 }),
    {
      timeout: 5000,
    },
  );
});

test('a set proposes the repetitions that were just chosen for it, not those of last time', async () => {
  const { now, openExercise } = await openWorkout('trained');
  await openExercise(PUSH_UP);
  const row = () => now().edit.member?.rows[0];
  // Has to be waited for: before the past workout is loaded, there would be no proposal for the
  // new choice to win over.
  await waitFor(() => expect(row()).toMatchObject({ source: 'lastTime', reps: 12 }));
  await act(() => now().edit.setReps([8]));
  expect(row()).toMatchObject({ targetRepsCount: 8, reps: 8 });
});

test('two exercises become a superset with as many rounds, and two again when that is refused', async () => {
  const { now, there, openExercise } = await openWorkout();
  const before = now().stations;
  await openExercise(PUSH_UP);
  // Taken before the pairing, which changes the stations and with them what comes last.
  const partner = now().track.at(-1)?.members[0];

  refuse('editExercises', 'SESSION_ORDER_STALE');
  await act(() => now().edit.pairWith(partner?.exerciseId ?? ''));
  // The superset is on show with two rounds, although the push-up alone has one set, and before
  // the service has refused it.
  expect(now().edit.station).toMatchObject({ kind: 'superset', rounds: 2 });
  await waitFor(() => expect(now().edit.refusal).toBe(FOCUS_EDIT_COPY.failed));
  await waitFor(() => expect(now().stations).toEqual(before));

  mend();
  await act(() => now().edit.pairWith(partner?.exerciseId ?? ''));
  await act(() => now().edit.swapOrder());
  expect(now().edit.station?.members[0]?.name).toBe(partner?.name);
  // The squat has slot 0 and the seeded superset 1 and 2, so slot 3 leads the new pair. The link
  // to the partner is kept on the leading slot.
  await waitFor(() => expect(there()[3]?.supersetWithNext).toBe(true));
  await act(() => now().edit.split());
  expect(now().edit.station?.kind).toBe('single');
});

test('an exercise that is refused goes with the superset that it was to join; another one stays', async () => {
  const { now, there, exercise, openExercise } = await openWorkout();
  const before = now().stations;
  await openExercise(PUSH_UP);
  const [dip] = await exercise('Bench Dip');
  if (!dip) throw new Error('no such exercise');
  // Adds and pairs in one step: `addExercises` returns the new slot's id at once, and the pairing
  // uses it before the service has answered.
  const pairWithDip = () =>
    act(() => {
      const [slotId = ''] = now().addExercises([dip]);
      now().edit.pairWith(slotId);
    });

  refuse('addExercise', 'SWAP_EXCLUDED');
  await pairWithDip();
  expect(now().edit.station).toMatchObject({ kind: 'superset', rounds: 3 });
  await waitFor(() => expect(shell.get().toast).toBe(FOCUS_MAP_COPY.addRefused(dip.nameHe)));
  await waitFor(() => expect(now().stations).toEqual(before));
  // The refusal is told once, as a toast about the added exercise; the sheet shows none for the
  // pairing that falls with it.
  expect(now().edit.refusal).toBeNull();

  mend();
  await pairWithDip();
  // Slot 4 comes right after the push-up in slot 3, so the new exercise stands beside its partner.
  await waitFor(() => expect(there()[4]).toMatchObject({ performedName: dip.nameHe, userAdded: true }));
  expect(now().edit.station?.members[1]?.name).toBe(dip.nameHe);
});

test('an exercise that is added without a connection takes a weight at once', async () => {
  const { now, there, exercise } = await openWorkout();
  const picked = await exercise('Hammer Curl');
  // Names no procedure, unlike the other faults here, so it isn't limited to the adding.
  spoil({ effect: { kind: 'drop' } });
  await act(() => void now().addExercises(picked));
  const added = now().track.at(-1)?.members[0];
  // Looked at before `mend`, so the app has to know this without the service.
  expect(added?.rows[0]?.takesLoad).toBe(true);
  mend();
  await waitFor(() => expect(there().at(-1)?.performedName).toBe(added?.name), { timeout: 20_000 });
});
