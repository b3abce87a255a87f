/*
 * Runs the start of a workout in an app opened for a sample trainee and checks what the trainee's
 * last workout then holds. startWith stores changes for today, presses start twice at once,
 * flushes the writes and hands back the scope with the exercises. The carry-over test goes past
 * the app and gives carryOverChanges mocked writes, so that only the matching of slots counts. The
 * last tests check how a list of changes is merged and how a stored record is read.
 */
import { type PlanSession, planSlots } from '@/domain/program/planSession';
import { objectOfSession } from '@/session/sessionObject';
import { shell } from '@/session/shell/shellState';
import { samplePlanSession } from '@/testing/samplePlanSession';
import { sampleSlot, sampleWorkout } from '@/testing/sampleWorkout';
import { openApp, traineeWith } from '@/testing/trainee';
import { CATALOGUE } from '../../../../service/areas/exercises/catalogue';
import { idOf } from '../../../../service/areas/exercises/exerciseRecords';
import { armShortSession } from '../../../../service/areas/training/variants';
import type { Trainee } from '../../../../service/trainee';
import { liveWorkout } from '../cache/liveWorkout';
import type { WorkoutSessionWrites } from '../cache/workoutSessionWrites';
import { carryOverChanges, startTodaysWorkout } from './startToday';
import type { TodaysChange } from './storedChanges';
import { asStoredChanges } from './storedChanges';
import { readTodaysChanges, todaysChangesDate, updateTodaysChanges, withChange } from './todaysChanges';

const NOBODYS = { exerciseId: '', nameHe: '' };
const [first = NOBODYS, second = NOBODYS] = CATALOGUE.map((exercise) => ({
  exerciseId: idOf(exercise),
  nameHe: exercise.nameHe,
}));

/** Presses start twice, on a day with these changes. */
async function startWith(
  changesOf: (target: PlanSession) => TodaysChange[],
  prepare: (trainee: Trainee) => void = () => {},
) {
  const trainee = traineeWith('joined');
  prepare(trainee);
  const app = await openApp(trainee);
  const program = trainee.training.plan?.program;
  const target = program?.sessions[0];
  if (!program || !target) throw new Error('nothing to start');
  // Must equal the scope that startTodaysWorkout works out for itself, or the changes stored below
  // would not be found. The target is the first session, hence index 0.
  const scope = {
    planId: program.id,
    sessionTitle: target.title,
    sessionIndex: 0,
    localDate: todaysChangesDate(null),
  };
  updateTodaysChanges(scope, () => changesOf(target));

  const workout = objectOfSession(liveWorkout, app.session(), app.queryClient);
  const press = () =>
    startTodaysWorkout({ queryClient: app.queryClient, program, target, writes: workout.writes });
  // Both presses are under way before either is awaited, as in a quick double tap.
  await Promise.all([press(), press()]);
  // A start resolves without waiting for its swaps, additions and removals, so these are flushed
  // before the exercises are read.
  await workout.flush();
  return { scope, exercises: trainee.workouts.at(-1)?.session.exercises ?? [] };
}

const addition: TodaysChange = { kind: 'add', ...second, muscleGroup: 'nonsense', instructions: [] };

test('two quick presses start one workout with what was changed for today, and keep the changes of its warm-up', async () => {
  const prep: TodaysChange = { kind: 'remove_prep', prescriptionIndex: 0 };
  const { scope, exercises } = await startWith(() => [
    { kind: 'remove', slotIndex: 1 },
    { kind: 'swap', slotIndex: 2, ...first },
    addition,
    prep,
  ]);
  // Slot 1 was left out of the start, and the next exercise keeps its planned number 2 instead of
  // moving up.
  expect(exercises[0]).toMatchObject({ slotIndex: 2, performedExerciseId: first.exerciseId });
  // The match also fixes the length: a second press that added the exercise again would fail here.
  expect(exercises.filter(({ userAdded }) => userAdded)).toMatchObject([
    { performedExerciseId: second.exerciseId },
  ]);
  expect(await readTodaysChanges(scope)).toEqual([prep]);
  expect(await readTodaysChanges({ ...scope, localDate: '2020-01-01' })).toEqual([]);
});

test('changes that a workout only hears of later follow their exercises, wherever they stand by then', async () => {
  const swap = jest.fn(async () => null);
  const removeExercise = jest.fn(async () => null);
  const target = traineeWith('joined').training.plan?.program.sessions[0] ?? samplePlanSession('גב');
  const [one, two] = planSlots(target).map(({ exercise }) => exercise.name);
  // The workout holds the two in reverse order. Each id is the planned name, so the expectations
  // below can tell which exercise was hit.
  const slots = [two, one].map((plannedName, at) =>
    sampleSlot({ id: plannedName, plannedName, slotIndex: at + 1 }),
  );
  const changes: TodaysChange[] = [
    { kind: 'swap', slotIndex: 1, ...first },
    { kind: 'remove', slotIndex: 2 },
  ];
  // Even with nothing to add, addExercises is called and its promise gets a catch, so the mock has
  // to answer with one.
  const writes = { swap, removeExercise, addExercises: async () => null } as unknown as WorkoutSessionWrites;
  carryOverChanges(sampleWorkout({ exercises: slots }), target, changes, writes);
  // Planned slot 1 now stands second in the workout. Going by number alone would swap the other
  // exercise.
  expect(swap).toHaveBeenCalledWith(expect.objectContaining({ sessionExerciseId: one }));
  expect(removeExercise).toHaveBeenCalledWith(expect.objectContaining({ sessionExerciseId: two }));
});

test.each([
  ['is told of', 'notice', (trainee: Trainee) => armShortSession(trainee, 0, 25)],
  ['needs no word where there is none', null, () => {}],
])('a short version that was prepared earlier %s at the start', async (_, tone, prepare) => {
  await startWith(() => [], prepare);
  // With no toast this gives null whatever tone is still set, which is what the second case
  // expects.
  expect(shell.get().toast && shell.get().toastTone).toBe(tone);
});

test('a workout can be made of nothing but exercises of one’s own', async () => {
  const { exercises } = await startWith((target) => [
    ...planSlots(target).map(({ slotIndex }): TodaysChange => ({ kind: 'remove', slotIndex })),
    addition,
  ]);
  // One exercise in all: the planned one that was kept for the start is gone again.
  expect(exercises).toMatchObject([{ userAdded: true, performedExerciseId: second.exerciseId }]);
});

test('a later change of the same thing takes the place of the earlier one', () => {
  const swap: TodaysChange = { kind: 'swap', slotIndex: 2, exerciseId: 'x', nameHe: 'מתח' };
  const others: TodaysChange[] = [{ kind: 'remove_prep', prescriptionIndex: 2 }];
  const removal: TodaysChange = { kind: 'remove', slotIndex: 2 };
  // The removal replaces the swap of slot 2 and goes to the end. The preparation change stays,
  // though its number is also 2, since it counts prescriptions and not slots.
  expect(withChange([swap, ...others], removal)).toEqual([...others, removal]);
});

const stored = (...changes: object[]) => ({
  planId: 'plan',
  sessionTitle: samplePlanSession('גב').title,
  sessionIndex: -1,
  localDate: '2026-03-01',
  changes,
});

// Slots count from 1, so the removal of slot 0 is unreadable and takes the good change beside it
// down too.
test.each([
  ['a good list', stored({ kind: 'remove_prep', prescriptionIndex: 0 }), 1],
  [
    'a list with one change that can’t be read',
    stored({ kind: 'remove', slotIndex: 1 }, { kind: 'remove', slotIndex: 0 }),
    null,
  ],
  ['a change of another kind', stored({ kind: 'dance', slotIndex: 1 }), null],
  ['something else', ['words'], null],
])('the phone reads %s whole or not at all', (_, record, count) => {
  expect(asStoredChanges(record)?.changes.length ?? null).toBe(count);
});
