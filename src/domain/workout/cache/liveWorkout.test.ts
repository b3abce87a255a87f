/*
 * Runs the live workout against a slow, failing or refusing service, and compares the rows on the
 * phone with the sets that the service holds. Changes are painted at once and wait in the outbox,
 * so a test can act on something that the service hasn't heard of yet, and flush or let time pass
 * afterwards. What matters is how two writes bear on each other: a set on an added, swapped or
 * removed exercise, or a removal and the log before it.
 */
import { waitFor } from '@testing-library/react-native';
import { type Gym, openGym } from '@/testing/gym';
import { moment, pass } from '@/testing/pass';
import { spoil } from '@/testing/trainee';
import { CATALOGUE } from '../../../../service/areas/exercises/catalogue';
import { idOf } from '../../../../service/areas/exercises/exerciseRecords';

const context = { exerciseName: 'לחיצה', setOrdinal: 1, setTotal: 3 };

/** Adds an exercise, and logs its first set before the service can know of it. */
function workOnAddedExercise(gym: Gym) {
  const [press] = CATALOGUE;
  const target = { kind: 'catalogue', exerciseId: press ? idOf(press) : '', name: 'לחיצה' } as const;
  gym.workout().writes.addExercises([{ sessionId: gym.sessionId, commandKey: 'the added one', target }]);
  // The added exercise stands last, so the last row with ordinal 1 is its first set. Its slot has
  // a provisional id until the service answers.
  const row = gym.rows().findLast(({ ordinal }) => ordinal === 1);
  if (row) gym.logging().confirm({ ...row, reps: 8, loadKg: 60 }, row.slotId, null, context);
}

test('an exercise that gets through only after a while keeps the sets that were done on it', async () => {
  const gym = await openGym();
  spoil({ procedure: 'workoutSession.addExercise', effect: { kind: 'drop' }, times: 4 });
  workOnAddedExercise(gym);
  await gym
    .workout()
    .flush()
    .catch(() => {});
  await gym.workout().flush();
  // The set was logged under the provisional id, so it lands here only if the outbox renamed its
  // slot once the exercise got through.
  expect(gym.there().exercises.at(-1)).toMatchObject({ performedName: 'לחיצה', sets: [{ reps: 8 }] });
});

test('an exercise that takes another one’s place asks for its own weight, however slow the answers are', async () => {
  const gym = await openGym();
  const slotId = gym.rows()[0]?.slotId ?? '';
  const log = (loadKg: number) => {
    const row = gym.rows().find((one) => one.slotId === slotId && one.setId === null);
    if (row) gym.logging().confirm({ ...row, reps: 8, loadKg }, slotId, null, context);
  };
  const proposals: (number | null | undefined)[] = [];
  // Reads the proposed weight once a second and gives back the distinct values, emptying the list
  // for the next call. A weight that shows for a single reading in between thus appears as an
  // extra value.
  const lookFor = async (seconds: number) => {
    for (let second = 0; second < seconds; second += 1) {
      await pass(1000);
      proposals.push(gym.rows().findLast((row) => row.slotId === slotId)?.loadKg);
    }
    return [...new Set(proposals.splice(0))];
  };
  spoil({ effect: { kind: 'delay', ms: 4000 } });
  log(60);
  await pass(1000);
  const target = { kind: 'free_text', name: 'לחיצת רגליים' } as const;
  // The log of 60 is still on its way, with its answer due about three seconds from now. The
  // readings run past that, and 60 must not come back as a proposal for the new exercise.
  gym.workout().writes.swap({ sessionId: gym.sessionId, sessionExerciseId: slotId, target });
  expect(await lookFor(5)).toEqual([null]);
  log(100);
  expect(await lookFor(10)).toEqual([100]);
});

test('a set that the service refuses needs no word once its exercise is removed', async () => {
  const gym = await openGym();
  const { flush, failures, writes } = gym.workout();
  const [row] = gym.rows();
  if (!row) throw new Error('There is nothing to do');
  const effect = { kind: 'fail', status: 422, code: 'INVALID_SET' } as const;
  spoil({ procedure: 'workoutSession.logSet', effect });
  gym.logging().confirm({ ...row, reps: 8 }, row.slotId, null, context);
  writes.removeExercise({ sessionId: gym.sessionId, sessionExerciseId: row.slotId });
  // Not caught, so the refused set must not fail the flush either once the removal has followed
  // it.
  await flush();
  expect(failures.get()).toEqual([]);
  expect(gym.there().exercises).toHaveLength(2);
});

test('a set that was taken back stays away when its log reaches the service after all', async () => {
  const gym = await openGym();
  const { flush } = gym.workout();
  const [row] = gym.rows();
  if (!row) throw new Error('There is nothing to do');
  const procedure = 'workoutSession.logSet';
  spoil({ procedure, effect: { kind: 'drop' }, times: 2 });
  // Longer than the app waits for an answer.
  spoil({ procedure, effect: { kind: 'delay', ms: 15_000 }, times: 3 });
  gym.logging().confirm({ ...row, reps: 8 }, row.slotId, null, context);
  // Not awaited, so that the set can be taken back while its log is still being tried.
  const sent = flush();
  await moment();
  const [logged] = gym.rows();
  if (logged) gym.logging().removeRow(logged, logged.slotId);
  await sent;
  const setsThere = () => gym.there().exercises.flatMap(({ sets }) => sets);
  // The late log does bring the set back for a while; after that the phone has to look and send
  // the removal again.
  await waitFor(() => expect(setsThere()).toHaveLength(1));
  // By then whatever the phone gave up has arrived.
  await pass(40_000);
  expect(setsThere()).toEqual([]);
});

test('a timed set that was taken back here can be done on another phone, under the same key', async () => {
  const gym = await openGym();
  const { flush, read } = gym.workout();
  const [row] = gym.rows();
  if (!row) throw new Error('There is nothing to do');
  const setsThere = () => gym.there().exercises[0]?.sets ?? [];
  gym.logging().confirm({ ...row, reps: 8 }, row.slotId, null, context, [], 'timer:the first set');
  await flush();
  // A copy of the list, since the removal may empty the original.
  const done = setsThere().slice(0, 1);
  const [logged] = gym.rows();
  if (logged) gym.logging().removeRow(logged, logged.slotId);
  await flush();
  expect(setsThere()).toEqual([]);

  // Puts the same set, key included, straight into the service's list, as another phone would. The
  // removal from here has landed by now and must not be applied to it again.
  setsThere().push(...done);
  await read();
  await flush();
  expect(setsThere()).toEqual(done);
});
