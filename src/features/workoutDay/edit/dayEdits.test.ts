/*
 * Drives the real editing hook against a test trainee and checks that a change meets the exercise
 * it was meant for, whatever happens to the saves. Changes made with 'onwards' go to the service
 * through planEdit.save, while those made with 'today' are kept apart and name an exercise by its
 * slot. Each test opens the day, picks rows as they stand, and often uses spoil to lose, delay or
 * refuse an answer before it makes the change. The screen side (names, sections, edits) is then
 * compared with the trainee's own records (there, trained). Since a removal moves later slots down
 * by one, most cases turn on a slot that was read before the programme moved.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { WorkoutProgram } from '@/contracts/training/records';
import { useExercisePickCandidates } from '@/domain/exercises/exercisePalette';
import { useTraining } from '@/domain/program/useTraining';
import { buildWorkoutPlan } from '@/domain/program/workoutPlan';
import {
  readTodaysChanges,
  todaysChangesDate,
  updateTodaysChanges,
} from '@/domain/workout/flow/todaysChanges';
import { useSessionContext } from '@/domain/workout/flow/useSessionContext';
import { currentDialog } from '@/platform/dialogs';
import { dayClock } from '@/session/days/dayClock';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { workingRowsOf } from './planOrder';
import { changeOfRow } from './rowChanges';
import { planOfToday } from './todaysPlan';
import { useDayEdits } from './useDayEdits';

const DAY_MS = 24 * 3_600_000;

/** The first session of the programme, and the exercises to choose from. */
function useDay(program: WorkoutProgram) {
  // The programme passed in only bridges the time until the query has data. From then on the page
  // follows the programme as the query holds it, so that saves show up in the session, the
  // sections and the plan id.
  const now = useTraining().data?.program ?? program;
  // Index access can give undefined by type; the cast states that the trainee's programme has at
  // least one session.
  const session = now.sessions[0] as WorkoutProgram['sessions'][number];
  const edits = useDayEdits({ program: now, session, sessionIndex: 0 });
  const palette = useExercisePickCandidates(true);
  // Worked out anew on each render from the programme and the changes of today. A row removed for
  // today stays in these sections and is told by its change, while one removed for good drops out.
  const sections = planOfToday(buildWorkoutPlan(session), edits.changes, []);
  return {
    session,
    sections,
    edits,
    planId: now.id,
    palette: palette.candidates,
  };
}

/**
 * Opens the app for the test trainee, renders the hook and returns readers rather than values.
 * Each reader looks at result.current or at the trainee when it is called, so a test sees the
 * latest render; a row kept in a variable stays as it was when picked, which several tests rely
 * on.
 */
async function openDay() {
  const trainee = traineeWith('variedProgram');
  const { program } = trainee.training.plan ?? {};
  if (!program) throw new Error('no programme');
  const app = await openApp(trainee);
  const { result, unmount } = await renderHook(() => useDay(program), { wrapper: app.wrapper });
  // The exercises to choose from are loaded, and exercise() throws for a name it can't find, so no
  // test may begin before they are there.
  await waitFor(() => expect(result.current.palette.length).toBeGreaterThan(0));
  const rows = () => result.current.sections.flatMap((section) => section.rows);
  return {
    edits: () => result.current.edits,
    leave: unmount,
    // Reports that the programme has changed, for tests that save past the hook and need the page
    // to take notice.
    read: () => happened(app.queryClient, 'programme'),
    api: app.session().api,
    session: () => result.current.session,
    sections: () => result.current.sections,
    names: () => rows().map(({ name }) => name),
    // Matches the beginning of the name, so a test can give the first word only. The first match
    // in the order of the sections wins, and a missing row throws at once instead of failing later
    // as undefined.
    row(name: string) {
      const row = rows().find((one) => one.name.startsWith(name));
      if (!row) throw new Error(`no row ${name}`);
      return row;
    },
    exercise(nameEn: string) {
      const exercise = result.current.palette.find((one) => one.nameEn === nameEn);
      if (!exercise) throw new Error(`no exercise ${nameEn}`);
      return exercise;
    },
    planId: () => result.current.planId,
    // The service's side of the matter: read from the trainee's records, not from what the page
    // has loaded. The two ids are compared to learn when the page has caught up.
    planIdThere: () => trainee.training.plan?.program.id,
    wrapper: app.wrapper,
    // The exercises of the latest workout, by the names they are performed under. Before a workout
    // exists this is an empty list, so waitFor can go on trying.
    trained: () => trainee.workouts.at(-1)?.session.exercises.map(({ performedName }) => performedName) ?? [],
    there: () => trainee.training.plan?.program.sessions[0]?.exercises.map(({ name }) => name) ?? [],
  };
}

// Three changes are made from rows of one and the same render. Once the squat in slot 1 is gone,
// the places of the later rows have moved down, and a save repeated after a lost answer could hit
// a neighbour if it went by the old place alone.
test('quick changes for good each meet the exercise that was meant, with answers lost on the way', async () => {
  const day = await openDay();
  spoil({ procedure: 'planEdit.save', effect: { kind: 'loseAnswer' }, every: 2, times: 1 });
  const [squat, pushUp, plank] = [day.row('סקוואט'), day.row('שכיבות'), day.row('פלאנק')];
  const row = day.exercise('Dumbbell Biceps Curl');
  await act(() => {
    day.edits().change({ kind: 'remove', row: squat }, 'onwards');
    day.edits().change({ kind: 'remove', row: pushUp }, 'onwards');
    day.edits().change({ kind: 'swap', row: plank, exercise: row }, 'onwards');
  });
  // Read straight after act, without waiting for the service: the list shows the changes before
  // they are confirmed.
  const wanted = day.names();
  expect(wanted).toEqual(expect.not.arrayContaining([squat.name, pushUp.name, plank.name]));
  expect(wanted).toContain(row.nameHe);
  // Both sides are sorted because the page lists by muscle and the programme by slot; only the set
  // of exercises has to agree.
  await waitFor(() => expect([...day.there()].sort()).toEqual([...wanted].sort()));
});

// Covers two kinds of failure: a refusal with named checks, whose text must reach the dialog, and
// a call that gets no usable answer, which has a text of its own. In both the change for good is
// taken back, and the dialog can turn it into one for today.
test('what the service refuses comes back, with a word of what can be done instead', async () => {
  const day = await openDay();
  const before = day.names();
  const failedChecks = ['load_floor', 'session_duration'];
  spoil({
    procedure: 'planEdit.save',
    effect: { kind: 'answer', value: { status: 'rejected', failedChecks } },
  });
  await act(() => day.edits().change({ kind: 'remove', row: day.row('סקוואט') }, 'onwards'));
  await waitFor(() => expect(currentDialog()?.body).toContain(t('training:planEdit.check.load_floor')));
  // The row that vanished ahead of the answer has to be back, in its old place.
  expect(day.names()).toEqual(before);
  currentDialog()?.choose('ok');

  mend();
  // With calls of all procedures dropped, there are no failed checks to explain, so the dialog
  // falls back to the general text.
  spoil({ procedure: '*', effect: { kind: 'drop' } });
  await act(() => day.edits().change({ kind: 'remove', row: day.row('סקוואט') }, 'onwards'));
  await waitFor(() => expect(currentDialog()?.body).toBe(t('training:planEdit.unknownFailure')));
  await act(async () => currentDialog()?.choose('today'));
  // The refused removal now counts for today only. The squat stands in slot 1, as slots count from
  // 0.
  expect(day.edits().changes).toEqual([{ kind: 'remove', slotIndex: 1 }]);
  await act(() => day.edits().restore(day.row('סקוואט')));
  expect(day.edits().changes).toEqual([]);
});

// The first save is both delayed and refused. That leaves a span in which the squat is missing
// from the page, and the rows picked then carry places counted without it. After the refusal the
// squat returns and the true places are one higher.
test('what was picked before an earlier change came back still means its own exercise', async () => {
  const day = await openDay();
  spoil({ procedure: 'planEdit.save', effect: { kind: 'delay', ms: 100 }, times: 1 });
  spoil({
    procedure: 'planEdit.save',
    effect: { kind: 'answer', value: { status: 'rejected', failedChecks: [] } },
    times: 1,
  });
  await act(() => day.edits().change({ kind: 'remove', row: day.row('סקוואט') }, 'onwards'));
  // Waits for the shortened list on purpose: picked any earlier, the two rows would carry the
  // places that are right again after the refusal, and the test would prove nothing.
  await waitFor(() => expect(day.names()).not.toContainEqual(expect.stringContaining('סקוואט')));
  const [pushUp, plank] = [day.row('שכיבות'), day.row('פלאנק')];
  await waitFor(() => expect(currentDialog()).toBeDefined());
  await act(async () => currentDialog()?.choose('ok'));

  await act(() => day.edits().change({ kind: 'remove', row: plank }, 'today'));
  // Taking push-ups out for good comes after the plank's change for today, so the slot stored for
  // the plank has to be kept in step too.
  await act(() => day.edits().change({ kind: 'remove', row: pushUp }, 'onwards'));
  await waitFor(() => expect(day.there()).not.toContain(pushUp.name));
  // The page's session and the trainee's programme must end up equally long, so nothing else was
  // removed along with it.
  expect(day.there()).toHaveLength(day.session().exercises.length);
  expect(changeOfRow(day.edits().changes, day.row('פלאנק'))).toMatchObject({ kind: 'remove' });
});

// Three removals for good are sent one after the other, of which the first and the third are
// refused. Only the push-ups may go, while the two changes for today made beforehand have to move
// along with their exercises.
test('of several changes for good only the refused ones come back, and those of today stay with their exercises', async () => {
  const day = await openDay();
  const curl = day.exercise('Dumbbell Biceps Curl');
  const [squat, pushUp, row] = [day.row('סקוואט'), day.row('שכיבות'), day.row('חתירה')];
  await act(() => {
    day.edits().change({ kind: 'swap', row: day.row('פלאנק'), exercise: curl }, 'today');
    day.edits().change({ kind: 'remove', row }, 'today');
  });
  const before = day.names();
  const rejected = { kind: 'answer', value: { status: 'rejected', failedChecks: [] } } as const;
  spoil({ procedure: 'planEdit.save', effect: rejected, times: 1 });
  spoil({ procedure: 'planEdit.save', effect: rejected, every: 3, times: 1 });
  for (const one of [squat, pushUp, row]) {
    await act(() => day.edits().change({ kind: 'remove', row: one }, 'onwards'));
  }
  await waitFor(() => expect(day.planId()).toBe(day.planIdThere()));
  // Squat and rowing are back in their old order, so the list is the one from before less a single
  // name.
  await waitFor(() => expect(day.names()).toEqual(before.filter((name) => name !== pushUp.name)));
  // Rowing was already removed for today before its removal for good was refused; the refusal
  // mustn't undo the earlier change.
  expect(changeOfRow(day.edits().changes, day.row('חתירה'))).toMatchObject({ kind: 'remove' });
  expect(day.edits().changes).toHaveLength(2);
  await act(async () => currentDialog()?.choose('ok'));
  await act(async () => currentDialog()?.choose('ok'));
});

test('the programme’s own exercise, swapped back in, leaves nothing changed', async () => {
  const day = await openDay();
  const squat = day.row('סקוואט');
  // The palette is searched by English name, and the key of a planned exercise is matched against
  // that name.
  const own = day.exercise(squat.exerciseKey ?? '');
  const curl = day.exercise('Dumbbell Biceps Curl');
  await act(() => day.edits().change({ kind: 'swap', row: squat, exercise: curl }, 'today'));
  expect(day.row(curl.nameHe).insteadId).toBe(curl.exerciseId);
  // After the first swap the row goes by the new exercise's name, so it has to be looked up again
  // under it. Swapping the programme's own exercise into it must drop the change rather than store
  // a second swap.
  await act(() => day.edits().change({ kind: 'swap', row: day.row(curl.nameHe), exercise: own }, 'today'));
  expect(day.edits().changes).toEqual([]);
});

// The start follows the changes without waiting for the save, whose answer is lost besides. The
// workout must still come from the programme without the squat and carry today's swap.
test('a workout that is started right after changes has them all', async () => {
  const day = await openDay();
  const curl = day.exercise('Dumbbell Biceps Curl');
  spoil({ procedure: 'planEdit.save', effect: { kind: 'loseAnswer' }, times: 1 });
  const squat = day.row('סקוואט');
  await act(() => {
    day.edits().change({ kind: 'swap', row: day.row('פלאנק'), exercise: curl }, 'today');
    day.edits().change({ kind: 'remove', row: squat }, 'onwards');
  });
  await renderHook(() => useSessionContext('0', '0'), { wrapper: day.wrapper });
  await waitFor(() => expect(day.trained()).toContain(curl.nameHe));
  expect(day.trained()).not.toContain(squat.name);
  expect(day.there()).not.toContain(squat.name);
  // The lost answer was made up for without troubling the trainee.
  expect(currentDialog()).toBeUndefined();
});

// The workout is created from the old programme, and the answer to its start is lost. Before
// today's swap has reached it, the squat leaves the programme and the plank's slot there falls by
// one, while the workout still has the old order. Applied by the new slot, the swap would land on
// another exercise.
test('what was changed for today meets its exercise, though the programme changes while the workout begins', async () => {
  const day = await openDay();
  const curl = day.exercise('Dumbbell Biceps Curl');
  const [squat, pushUp, plank] = [day.row('סקוואט'), day.row('שכיבות'), day.row('פלאנק')];
  await act(() => day.edits().change({ kind: 'swap', row: plank, exercise: curl }, 'today'));
  spoil({ procedure: 'workoutSession.start', effect: { kind: 'loseAnswer' }, times: 1 });
  await renderHook(() => useSessionContext('0', '0'), { wrapper: day.wrapper });
  // The plank in the workout shows that it has begun and that the swap hasn't been applied yet;
  // the removal has to fall into just this gap.
  await waitFor(() => expect(day.trained()).toContain(plank.name));
  await act(() => day.edits().change({ kind: 'remove', row: squat }, 'onwards'));
  await waitFor(() => expect(day.trained()).toContain(curl.nameHe));
  // A workout under way keeps the squat although the programme has lost it.
  expect(day.trained()).toEqual(expect.arrayContaining([squat.name, pushUp.name]));
  expect(day.trained()).not.toContain(plank.name);
});

// An added exercise has no slot in the programme, while a swap names one. Reordering must leave
// the first as it is and give the second the new slot of its exercise.
test('a new order is saved once, and what was changed for today goes along with its exercises', async () => {
  const day = await openDay();
  const [press, curl] = [day.exercise('Incline Dumbbell Bench Press'), day.exercise('Dumbbell Biceps Curl')];
  await act(() => {
    day.edits().change({ kind: 'add', exercises: [press] }, 'today');
    day.edits().change({ kind: 'swap', row: day.row('סקוואט'), exercise: curl }, 'today');
  });
  const order = workingRowsOf(day.sections(), day.session()).reverse();
  // The working rows begin at slot 1 of the session, so a row found at index 3 of the new order
  // ends up in slot 4.
  const slotOfSwap = order.findIndex(({ name }) => name === curl.nameHe) + 1;
  const wanted = [
    { kind: 'add', nameHe: press.nameHe },
    { kind: 'swap', nameHe: curl.nameHe, slotIndex: slotOfSwap },
  ];
  await act(() => day.edits().reorder(order));
  expect(day.edits().changes).toMatchObject(wanted);
  // The programme itself keeps the squat in that slot, since the curl replaces it for today only.
  await waitFor(() => expect(day.there().at(slotOfSwap)).toMatch('סקוואט'));
  await waitFor(() => expect(day.planId()).toBe(day.planIdThere()));
  // Checked again once the saved programme has arrived: the slot was already moved ahead of the
  // answer and mustn't be moved a second time.
  expect(day.edits().changes).toMatchObject(wanted);
});

// The other session has a change on slot 2. Removing the squat from slot 1 of this session lowers
// the slots here, but the other one must still read 2, and be found under the id that the
// programme has after the save.
test('what was changed for today of another session outlasts changes of this one', async () => {
  const day = await openDay();
  const other = { sessionTitle: 'other', sessionIndex: 1, localDate: todaysChangesDate(null) };
  const change = { kind: 'remove', slotIndex: 2 } as const;
  await act(() => updateTodaysChanges({ ...other, planId: day.planId() }, () => [change]));
  await act(() => day.edits().change({ kind: 'remove', row: day.row('פלאנק') }, 'today'));
  await act(() => day.edits().change({ kind: 'remove', row: day.row('סקוואט') }, 'onwards'));
  await waitFor(() => expect(day.there()).not.toContainEqual(expect.stringContaining('סקוואט')));
  // The id is read at each attempt, since changes of today are kept by programme id and the save
  // may have brought another.
  await waitFor(async () =>
    expect(await readTodaysChanges({ ...other, planId: day.planIdThere() ?? '' })).toEqual([change]),
  );
});

// The programme is saved through the api directly, so the hook hasn't made the change itself and
// can only learn of it by reading the programme again.
test('what was changed for today stays with its exercise when the programme is changed elsewhere', async () => {
  const day = await openDay();
  const plank = day.row('פלאנק');
  await act(() => day.edits().change({ kind: 'remove', row: plank }, 'today'));
  const exerciseIndex = day.row('סקוואט').prescriptionIndex;
  const edit = { kind: 'remove_exercise', sessionIndex: 0, exerciseIndex } as const;
  await day.api.planEdit.save({ edit, scope: 'from_now_on' });
  await act(() => day.read());
  await waitFor(() => expect(day.planId()).toBe(day.planIdThere()));
  // With the squat gone from before it, the plank stands one slot lower, and the stored change has
  // to name that lower slot.
  expect(day.row('פלאנק').slotIndex).toBe(plank.slotIndex - 1);
  expect(changeOfRow(day.edits().changes, day.row('פלאנק'))).toMatchObject({ kind: 'remove' });
});

// The day turns, then the programme gets a new exercise in an old slot. A change for today has to
// work on what stands there now, not on what the page knew the day before.
test('an exercise that came into the programme since yesterday can be changed for today', async () => {
  const day = await openDay();
  turnClock(DAY_MS);
  try {
    await act(async () => dayClock.watch(0, 0)());
    const [old, curl] = [day.row('סקוואט'), day.exercise('Dumbbell Biceps Curl')];
    const target = { sessionIndex: 0, exerciseIndex: old.prescriptionIndex, exerciseKey: curl.nameEn };
    await day.api.planEdit.save({ edit: { kind: 'swap_exercise', ...target }, scope: 'from_now_on' });
    await act(() => day.read());
    await act(() => day.edits().change({ kind: 'remove', row: day.row(curl.nameHe) }, 'today'));
    // A swap keeps the place, so the newcomer is found in the slot of the exercise it replaced.
    expect(day.edits().changes).toEqual([{ kind: 'remove', slotIndex: old.slotIndex }]);
  } finally {
    // The clock is turned back even when an expectation fails, or the tests that follow would run
    // a day ahead.
    turnClock(-DAY_MS);
  }
});

// The same exercise is added for today and then for good. At no point may it be listed twice: a
// refusal leaves the addition of today, and a successful save replaces it.
test('an addition of today that is made for good stands there once, and stays for today when it is refused', async () => {
  const day = await openDay();
  const press = day.exercise('Incline Dumbbell Bench Press');
  const presses = () => day.names().filter((name) => name === press.nameHe);
  await act(() => day.edits().change({ kind: 'add', exercises: [press] }, 'today'));
  spoil({
    procedure: 'planEdit.save',
    effect: { kind: 'answer', value: { status: 'rejected', failedChecks: [] } },
    times: 1,
  });
  await act(() => day.edits().change({ kind: 'add', exercises: [press] }, 'onwards'));
  await waitFor(() => expect(currentDialog()).toBeDefined());
  // Arrays have to agree in length here, so this also proves that there is exactly one such row
  // and one change.
  expect([presses(), day.edits().changes]).toMatchObject([[press.nameHe], [{ kind: 'add' }]]);
  await act(async () => currentDialog()?.choose('ok'));

  await act(() => day.edits().change({ kind: 'add', exercises: [press] }, 'onwards'));
  await waitFor(() => expect(day.there()).toContain(press.nameHe));
  expect([presses(), day.edits().changes]).toEqual([[press.nameHe], []]);
});

// Saves outlive the page. Three removals are under way when it is left; two are slow and the third
// fails, so its dialog comes up with the hook already gone.
test('whoever leaves the page while changes are still being saved keeps those of today, and can still make more', async () => {
  const day = await openDay();
  // Reads the store itself, as an unmounted hook gives no new results. The id is taken from the
  // trainee each time because the saves go on after the page is left.
  const ofToday = () =>
    readTodaysChanges({
      planId: day.planIdThere() ?? '',
      sessionTitle: day.session().title,
      sessionIndex: 0,
      localDate: todaysChangesDate(null),
    });
  const [squat, pushUp, row] = [day.row('סקוואט'), day.row('שכיבות'), day.row('חתירה')];
  await act(() => day.edits().change({ kind: 'remove', row: day.row('פלאנק') }, 'today'));
  spoil({ procedure: 'planEdit.save', effect: { kind: 'delay', ms: 50 }, times: 2 });
  const code = 'REBUILD_BLOCKED_BY_SESSION';
  spoil({ procedure: 'planEdit.save', effect: { kind: 'fail', status: 409, code }, every: 3, times: 1 });
  await act(() => {
    for (const one of [squat, pushUp, row]) day.edits().change({ kind: 'remove', row: one }, 'onwards');
  });
  await day.leave();
  await waitFor(() => expect(currentDialog()).toBeDefined());
  expect(day.there()).not.toContain(pushUp.name);
  // Only the plank's removal is left for today, carried along through the saves that succeeded.
  expect(await ofToday()).toHaveLength(1);
  await act(async () => currentDialog()?.choose('today'));
  // Choosing 'today' in the dialog still adds the failed removal, next to that of the plank.
  expect(await ofToday()).toHaveLength(2);
});
