import { type PlanSession, planSlots } from '@/domain/program/planSession';
import { samplePlanSession } from '@/domain/program/samplePlanSession';
import { objectOfSession } from '@/session/sessionObject';
import { openApp, traineeWith } from '@/testing/trainee';
import { CATALOGUE } from '../../../../service/areas/exercises/catalogue';
import { idOf } from '../../../../service/areas/exercises/exerciseRecords';
import { liveWorkout } from '../cache/liveWorkout';
import { startTodaysWorkout } from './startToday';
import { asStoredChanges } from './storedChanges';
import {
  readTodaysChanges,
  type TodaysChange,
  todaysChangesDate,
  updateTodaysChanges,
  withChange,
} from './todaysChanges';

const NOBODYS = { exerciseId: '', nameHe: '' };
const [first = NOBODYS, second = NOBODYS] = CATALOGUE.map((exercise) => ({
  exerciseId: idOf(exercise),
  nameHe: exercise.nameHe,
}));

/** Presses start twice, on a day with these changes. */
async function startWith(changesOf: (target: PlanSession) => TodaysChange[]) {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const program = trainee.training.plan?.program;
  const target = program?.sessions[0];
  if (!program || !target) throw new Error('nothing to start');
  const scope = {
    planId: program.id,
    sessionTitle: target.title,
    sessionIndex: 0,
    localDate: todaysChangesDate(null),
  };
  updateTodaysChanges(scope, () => changesOf(target));

  const workout = objectOfSession(liveWorkout, app.session(), app.queryClient);
  const press = () => startTodaysWorkout({ program, target, writes: workout.writes });
  await Promise.all([press(), press()]);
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
  expect(exercises[0]).toMatchObject({ slotIndex: 2, performedExerciseId: first.exerciseId });
  expect(exercises.filter(({ userAdded }) => userAdded)).toMatchObject([
    { performedExerciseId: second.exerciseId },
  ]);
  expect(await readTodaysChanges(scope)).toEqual([prep]);
  expect(await readTodaysChanges({ ...scope, localDate: '2020-01-01' })).toEqual([]);
});

test('a workout can be made of nothing but exercises of one’s own', async () => {
  const { exercises } = await startWith((target) => [
    ...planSlots(target).map(({ slotIndex }): TodaysChange => ({ kind: 'remove', slotIndex })),
    addition,
  ]);
  expect(exercises).toMatchObject([{ userAdded: true, performedExerciseId: second.exerciseId }]);
});

test('a later change of the same thing takes the place of the earlier one', () => {
  const swap: TodaysChange = { kind: 'swap', slotIndex: 2, exerciseId: 'x', nameHe: 'מתח' };
  const others: TodaysChange[] = [{ kind: 'remove_prep', prescriptionIndex: 2 }];
  const removal: TodaysChange = { kind: 'remove', slotIndex: 2 };
  expect(withChange([swap, ...others], removal)).toEqual([...others, removal]);
});

const stored = (...changes: object[]) => ({
  planId: 'plan',
  sessionTitle: samplePlanSession('גב').title,
  sessionIndex: -1,
  localDate: '2026-03-01',
  changes,
});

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
