/*
 * Follows sets that were logged out of reach of the service while it ended their workout. Such a
 * set is refused because the workout isn't live, so the workout is opened once more for it, and a
 * `close` that was put in the outbox beforehand shuts it again. The tests log on the phone, end
 * the workout directly on the service, then flush and compare what the service holds with what the
 * trainee was told.
 */
import { waitFor } from '@testing-library/react-native';
import { deviceRecord } from '@/session/deviceRecords';
import { followUntold } from '@/session/sending/refusals';
import { type Gym, openGym } from '@/testing/gym';
import { moment } from '@/testing/pass';
import { mend, spoil } from '@/testing/trainee';
import { startWorkout } from '../../../../service/areas/workoutSession/start';
import { endWorkout } from '../../../../service/areas/workoutSession/workouts';

const context = { exerciseName: 'סקוואט', setOrdinal: 1, setTotal: 3 };
const told: string[] = [];
// The listeners push into this one array, so it is emptied in place.
beforeEach(() => {
  told.length = 0;
});

/** Logs the first sets of the first exercise, out of reach of the service. */
async function logInCellar(gym: Gym, sets: number) {
  spoil({ effect: { kind: 'drop' } });
  for (let reps = 1; reps <= sets; reps++) {
    // Looked up anew for each set, since a confirmed row has a set id at once and the next open
    // one takes its turn. The reps count up from 1, so they also show the order of arrival.
    const row = gym.rows().find(({ setId }) => setId === null);
    if (row) gym.logging().confirm({ ...row, reps, loadKg: 60 }, row.slotId, null, context);
  }
  await moment();
}

const repsThere = (gym: Gym) => gym.there().exercises.flatMap(({ sets }) => sets.map(({ reps }) => reps));

test.each(['inactivity_timeout', 'user_finished'] as const)(
  'sets of a workout that ended meanwhile (%s) are saved, and it is over again',
  async (reason) => {
    const gym = await openGym();
    const stop = followUntold(({ text }) => told.push(text));
    await logInCellar(gym, 3);
    endWorkout(gym.there(), reason, new Date());
    mend();
    // Each of these is carried out once without the phone hearing of it. It has to find its set in
    // the workout when it looks again, or the set would be there twice.
    for (const name of ['resumePartial', 'logSet', 'finish']) {
      spoil({ procedure: `workoutSession.${name}`, effect: { kind: 'loseAnswer' }, times: 1 });
    }
    await gym.dieAndReopen();
    // Taken after the reopening, because the new run has its own workout object, filled from what
    // the device kept.
    const { flush, shown, waiting } = gym.workout();
    // A lost answer can fail a flush though its write stays in the outbox, so this goes on until
    // nothing waits.
    while (waiting.get().length > 0) await flush().catch(() => {});
    expect(repsThere(gym)).toEqual([1, 2, 3]);
    expect(gym.there().status).toBe('completed_partial');
    expect(shown.get()).toEqual({ session: null });
    expect(told).toEqual([]);
    stop();
  },
);

test('a set that is corrected and one that is taken back as the service gives the workout up end so', async () => {
  const gym = await openGym();
  for (const reps of [8, 9]) {
    const row = gym.rows().find(({ setId }) => setId === null);
    if (row) gym.logging().confirm({ ...row, reps }, row.slotId, null, context);
  }
  await gym.workout().flush();
  const [first, second] = gym.rows();
  if (!first || !second) throw new Error('The sets are gone');
  // Nothing is awaited from here until the workout is ended, so no answer to either change can
  // come in before that. Of 8 and 9, the first goes and the second becomes 10.
  gym.logging().removeRow(first, first.slotId);
  gym.logging().confirm({ ...second, reps: 10 }, second.slotId, null, context);
  endWorkout(gym.there(), 'inactivity_timeout', new Date());
  await gym.workout().read();
  await gym.workout().flush();
  expect(repsThere(gym)).toEqual([10]);
  expect(gym.there().status).toBe('completed_partial');
});

test('sets that nothing can take any more are counted to the trainee, but for those that had arrived', async () => {
  const gym = await openGym();
  const stop = followUntold(({ text }) => told.push(text));
  spoil({ procedure: 'workoutSession.logSet', effect: { kind: 'loseAnswer' }, times: 1 });
  const [first] = gym.rows();
  if (first) gym.logging().confirm({ ...first, reps: 9 }, first.slotId, null, context);
  // Not awaited: the set has to reach the service while the phone is still without its answer.
  gym.workout().flush();
  await moment();
  expect(repsThere(gym)).toEqual([9]);
  await logInCellar(gym, 2);
  // With each exercise skipped the workout counts as completed in full, not in part. `sendLate`
  // doesn't open such a one again, but lets the refusal stand.
  for (const slot of gym.there().exercises) slot.skippedAt = new Date().toISOString();
  endWorkout(gym.there(), 'user_finished', new Date());
  mend();
  await gym
    .workout()
    .flush()
    .catch(() => {});
  // Three sets were waiting, but the one of 9 reps is found in the ended workout and counts as
  // landed, which leaves two to tell of.
  await waitFor(() => expect(told).toEqual(['שני סטים מהאימון שהסתיים לא נשמרו']));
  expect(gym.workout().waiting.get()).toEqual([]);
  stop();
});

test('a set that the service will never take is told once, and then its workout stays closed', async () => {
  const gym = await openGym();
  const stop = followUntold(({ text }) => told.push(text));
  const [row] = gym.rows();
  // Without a number of times and without a later `mend`, the refusal meets the set again after
  // the reopening.
  spoil({ procedure: 'workoutSession.logSet', effect: { kind: 'fail', status: 422, code: 'INVALID_SET' } });
  if (row) gym.logging().confirm({ ...row, reps: 9 }, row.slotId, null, context);
  await gym
    .workout()
    .flush()
    .catch(() => {});
  expect(gym.workout().failures.get()).toHaveLength(1);
  endWorkout(gym.there(), 'inactivity_timeout', new Date());
  await gym.dieAndReopen();
  // The refused set was kept on the device along with the waiting writes, so the new run takes it
  // up as one still to be sent.
  const { flush, waiting, failures } = gym.workout();
  while (waiting.get().length > 0) await flush().catch(() => {});
  await waitFor(() => expect(told).toEqual(['סט אחד מהאימון שהסתיים לא נשמר']));
  expect([gym.there().status, failures.get()]).toEqual(['completed_partial', []]);
  // A set left here would be sent by the next run, and open its workout yet again.
  expect(await deviceRecord('workoutWrites').read()).toEqual([]);
  stop();
});

test('while the next workout runs they wait, on the device as well', async () => {
  const gym = await openGym();
  // Held on to now, as `there()` gives the next workout once that has started.
  const first = gym.there();
  await logInCellar(gym, 2);
  endWorkout(first, 'inactivity_timeout', new Date());
  startWorkout(gym.trainee, {
    commandKey: 'next',
    exercises: [{ slotIndex: 1, name: 'מתח', targetSets: 3 }],
  });
  mend();
  await gym.dieAndReopen();
  // This reading tells the phone of the next workout, and the sets of the first are parked: the
  // service has only one open at a time.
  await gym.workout().read();
  const next = gym.there();
  expect(next.id).not.toBe(first.id);
  await moment();
  expect(first.exercises[0]?.sets).toEqual([]);

  // When the running workout is over, the parked sets go back into the outbox, and the flush below
  // sends them.
  await gym.workout().writes.finish({ sessionId: next.id });
  await gym.workout().flush();
  expect(first.exercises[0]?.sets).toMatchObject([{ reps: 1 }, { reps: 2 }]);
  expect([first.status, next.status]).toEqual(['completed_partial', 'completed_partial']);
});
