/*
 * Checks that the changes of a day show up alike in the list of rows and in the session that the
 * workout starts from, and that moved rows give the programme the right order. The tests share one
 * session and the sections built from it, which the functions under test leave as they are. The
 * palette is mostly beside the point here, so it is passed empty and the names come from the
 * changes themselves.
 */
import { changedPlanSession } from '@/domain/program/edit/planChange';
import { sessionAmounts, workingRows } from '@/domain/program/planSession';
import { buildWorkoutPlan, effortText } from '@/domain/program/workoutPlan';
import { sessionOfToday } from '@/domain/workout/flow/sessionOfToday';
import type { TodaysChange } from '@/domain/workout/flow/storedChanges';
import { curl } from '@/testing/curl';
import { sampleExercise, sampleProgramSession } from '@/testing/sampleTraining';
import { traineeWith } from '@/testing/trainee';
import { withGroupMoved, withRowMoved, workingRowsOf } from './planOrder';
import { changeOfRow } from './rowChanges';
import { planOfToday } from './todaysPlan';

/**
 * An exercise built without a prescription stays without one; otherwise only its kind of set and
 * its muscle are replaced.
 */
const line = (name: string, muscle: string, setKind: 'working' | 'warmup' = 'working') => {
  const exercise = sampleExercise({ name });
  return {
    ...exercise,
    prescribed: exercise.prescribed && { ...exercise.prescribed, setKind, primaryMuscles: [muscle] },
  };
};

/** A warm-up, two exercises for the chest around one for the legs, and the core. */
const session = sampleProgramSession({
  exercises: [
    line('הליכה', 'quadriceps', 'warmup'),
    line('לחיצת חזה', 'chest'),
    line('סקוואט', 'quadriceps'),
    line('פרפר', 'chest'),
    line('פלאנק', 'abdominals'),
  ],
});
/**
 * The sections stand as preparation, chest, legs and core, so index 2 below is legs. Slots count
 * working exercises from 1, while prescription indexes count from 0 with the warm-up included: the
 * squat is slot 2 and also index 2.
 */
const sections = buildWorkoutPlan(session);
const add = (nameHe: string, muscleGroup: string | null): TodaysChange => ({
  kind: 'add',
  exerciseId: nameHe,
  nameHe,
  muscleGroup,
  instructions: [],
});
/**
 * Each section becomes its key followed by the names of its rows, so one comparison covers both
 * orders.
 */
const shown = (plan: typeof sections) => plan.map(({ key, rows }) => [key, ...rows.map(({ name }) => name)]);

test('additions stand with the exercises of their muscles, before the finisher', () => {
  const changes = [add('מתח', 'lats'), add('מקבילים', 'chest'), add('משהו', null), add('בטן', 'abdominals')];
  // Chest and core are there already and grow at their end. Back and other are new, and go in
  // before the core in the order in which they were added.
  expect(shown(planOfToday(sections, changes, []))).toEqual([
    ['preparation', 'הליכה'],
    ['chest', 'לחיצת חזה', 'פרפר', 'מקבילים'],
    ['legs', 'סקוואט'],
    ['back', 'מתח'],
    ['other', 'משהו'],
    ['core', 'פלאנק', 'בטן'],
  ]);

  // This walk is working, not a warm-up, and has neither muscles nor a substitution group, so no
  // muscle section claims it. An addition still has to come before it.
  const walk = line('הליכה', '');
  const prescribed = walk.prescribed && { ...walk.prescribed, primaryMuscles: [], substitutionGroup: '' };
  const withWalk = { ...session, exercises: [line('לחיצת חזה', 'chest'), { ...walk, prescribed }] };
  const names = ['לחיצת חזה', 'מתח', 'הליכה'];
  const today = [add('מתח', 'lats')];
  // The workout and the list work out their order separately, so both are held against the same
  // names.
  expect(sessionOfToday(withWalk, today).exercises.map(({ name }) => name)).toEqual(names);
  const rows = planOfToday(buildWorkoutPlan(withWalk), today, []).flatMap((section) => section.rows);
  expect(rows.map(({ name }) => name)).toEqual(names);
});

test('a change of today is told of its own line only', () => {
  const rows = sections.flatMap((section) => section.rows);
  // Each row is asked about a single change, so a match on the wrong row would show up as a second
  // name.
  const changed = (change: TodaysChange) =>
    rows.filter((row) => changeOfRow([change], row)).map(({ name }) => name);
  expect(changed({ kind: 'remove', slotIndex: 1 })).toEqual(['לחיצת חזה']);
  expect(changed({ kind: 'remove_prep', prescriptionIndex: 0 })).toEqual(['הליכה']);
  const swap: TodaysChange = { kind: 'swap', slotIndex: 2, exerciseId: 'x', nameHe: 'לחיצת רגליים' };
  expect(shown(planOfToday(sections, [swap], []))[2]).toEqual(['legs', 'לחיצת רגליים']);
});

test('a hold in the place of repetitions is told in seconds, wherever the day is told of', () => {
  const plank = { exerciseId: 'x', nameHe: 'פלאנק צידי', holdSeconds: 25 };
  const swap: TodaysChange = { kind: 'swap', slotIndex: 2, ...plank };
  // A hold has no range of repetitions: the two exclude each other in an aim.
  const aim = { repRange: null, holdSeconds: 25 };
  const row = planOfToday(sections, [swap], [])[2]?.rows[0];
  expect(row).toMatchObject({ name: plank.nameHe, aim });
  expect(row?.sets[0]).toMatchObject({ effort: effortText(aim), load: null });
  expect(sessionOfToday(session, [swap]).exercises[2]?.prescribed).toMatchObject(aim);
  // A change for good finds its line by the index among all prescriptions, here 2, and not by the
  // slot.
  const line = { name: 'סקוואט', prepKind: null, index: 2 };
  const forGood = changedPlanSession(session, { kind: 'swap', line, exercise: { ...curl, holdSeconds: 25 } });
  expect(forGood.exercises[2]?.prescribed).toMatchObject(aim);
});

test('nothing prepares for an exercise that is left out today or gives way to a ride, and only what is done counts', () => {
  const prepared = sampleProgramSession({
    estimatedMinutes: 40,
    exercises: [
      line('הליכה', 'quadriceps', 'warmup'),
      line('לחיצת חזה', 'chest'),
      line('סקוואט קל', 'quadriceps', 'warmup'),
      line('סקוואט', 'quadriceps'),
    ],
  });
  const plan = buildWorkoutPlan(prepared);
  const amounts = (...changes: TodaysChange[]) => sessionAmounts(sessionOfToday(prepared, changes));
  const full = amounts();
  const first: TodaysChange = { kind: 'remove', slotIndex: 1 };
  const second: TodaysChange = { kind: 'remove', slotIndex: 2 };
  // The walk is the first exercise's warm-up and serves the whole workout, so it stays even when
  // that exercise is left out. The light squat prepares for slot 2 only and goes with it.
  expect(shown(planOfToday(plan, [first], []))[0]).toEqual(['preparation', 'הליכה', 'סקוואט קל']);
  expect(shown(planOfToday(plan, [second], []))[0]).toEqual(['preparation', 'הליכה']);
  // Swapping in a hold of 300 seconds takes the preparation away as leaving the exercise out does,
  // though the slot itself is still done.
  const ride: TodaysChange = {
    kind: 'swap',
    slotIndex: 2,
    exerciseId: 'x',
    nameHe: 'אופניים',
    holdSeconds: 300,
  };
  expect(shown(planOfToday(plan, [ride], []))[0]).toEqual(['preparation', 'הליכה']);
  expect(amounts(ride).prep).toBe(full.prep / 2);
  // One of two exercises remains with one of two warm-ups, so 40 minutes become 20 and the sets
  // are halved.
  expect(amounts(second)).toEqual({
    minutes: 20,
    exercises: 1,
    working: full.working / 2,
    prep: full.prep / 2,
  });
  // The addition brings three working sets and no preparation.
  expect(amounts(second, add('מתח', 'lats')).working).toBe(full.working / 2 + 3);
});

test('without the walk that ends it a session is shorter by its minutes', () => {
  const planned = traineeWith('joined').training.plan?.program.sessions[0];
  if (!planned?.estimatedMinutes) throw new Error('no session');
  // Slots count from 1, so the number of working rows is also the slot of the last one.
  const walk: TodaysChange = { kind: 'remove', slotIndex: workingRows(planned).length };
  const { estimatedMinutes } = sessionOfToday(planned, [walk]);
  expect(estimatedMinutes).toBeLessThan(planned.estimatedMinutes - 10);
});

test('rows move within their muscles and muscles among each other; the programme hears of its own exercises', () => {
  const today = planOfToday(sections, [add('מקבילים', 'chest')], []);
  // Taking the first of three rows out and putting it back at 2 makes it the last, since the place
  // is counted after it was taken out.
  const rowMoved = withRowMoved(today, 'chest', 0, 2);
  expect(shown(rowMoved)[1]).toEqual(['chest', 'פרפר', 'מקבילים', 'לחיצת חזה']);
  // Places 0 and 1 are chest and legs here: the preparation isn't counted and keeps its position.
  const groupMoved = withGroupMoved(rowMoved, 0, 1);
  expect(groupMoved.map(({ key }) => key)).toEqual(['preparation', 'legs', 'chest', 'core']);
  const namesIn = (order: typeof session) => workingRowsOf(groupMoved, order).map(({ name }) => name);
  // The warm-up and today's addition are missing, because the programme is told only of working
  // rows it holds itself.
  expect(namesIn(session)).toEqual(['סקוואט', 'פרפר', 'לחיצת חזה', 'פלאנק']);

  const exercises = session.exercises.map((one) => ({
    ...one,
    prescribed: one.prescribed && {
      ...one.prescribed,
      supersetWithNext: one.name === 'לחיצת חזה' ? ('antagonist' as const) : null,
    },
  }));
  // The squat comes first in the list but follows the chest press in a superset, so it draws the
  // press in front of it. The press isn't repeated when its own row is reached.
  expect(namesIn({ ...session, exercises })).toEqual(['לחיצת חזה', 'סקוואט', 'פרפר', 'פלאנק']);
});
