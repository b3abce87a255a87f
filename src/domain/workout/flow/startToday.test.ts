import { samplePlanSession } from '@/domain/program/samplePlanSession';
import { openApp, traineeWith } from '@/testing/trainee';
import { CATALOGUE } from '../../../../service/areas/exercises/catalogue';
import { idOf } from '../../../../service/areas/exercises/exerciseRecords';
import { createLiveWorkout } from '../cache/liveWorkout';
import { startTodaysWorkout } from './startToday';
import { asStoredChanges } from './storedChanges';
import {
  readTodaysChanges,
  type TodaysChange,
  todaysChangesDate,
  updateTodaysChanges,
  withChange,
} from './todaysChanges';

const [first, second] = CATALOGUE.map((exercise) => ({
  exerciseId: idOf(exercise),
  nameHe: exercise.nameHe,
}));

test('a workout starts with what was changed for today, and keeps the changes of its warm-up', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const program = trainee.training.plan?.program;
  const target = program?.sessions[0];
  if (!program || !target || !first || !second) throw new Error('nothing to start');
  const scope = {
    planId: program.id,
    sessionTitle: target.title,
    sessionIndex: 0,
    localDate: todaysChangesDate(null),
  };
  const prep: TodaysChange = { kind: 'remove_prep', prescriptionIndex: 0 };
  updateTodaysChanges(scope, () => [
    { kind: 'remove', slotIndex: 1 },
    { kind: 'swap', slotIndex: 2, ...first },
    { kind: 'add', ...second, muscleGroup: 'nonsense', instructions: [] },
    prep,
  ]);

  const { api } = app.session();
  const workout = createLiveWorkout({ api, queryClient: app.queryClient, isCurrent: () => true });
  await startTodaysWorkout({ program, target, writes: workout.writes });
  await workout.flush();
  const exercises = trainee.workouts.at(-1)?.session.exercises ?? [];
  expect(exercises[0]).toMatchObject({ slotIndex: 2, performedExerciseId: first.exerciseId });
  expect(exercises.at(-1)).toMatchObject({ userAdded: true, performedExerciseId: second.exerciseId });
  expect(await readTodaysChanges(scope)).toEqual([prep]);
  expect(await readTodaysChanges({ ...scope, localDate: '2020-01-01' })).toEqual([]);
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
