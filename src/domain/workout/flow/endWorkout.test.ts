/*
 * Ends workouts while the line hangs, drops requests or loses answers, and checks three sides
 * afterwards: what the phone shows, what the service holds and what the trainee is told. A test
 * usually logs sets, sets the trouble with spoil(), ends the workout and then lets allHeard()
 * empty the waiting list. The order matters, because trouble set before the end can hit the sets
 * in line ahead of it. Messages gather in the shared list `told`, which is emptied before each
 * test.
 */
import { deviceRecord } from '@/session/deviceRecords';
import { followUntold } from '@/session/sending/refusals';
import { type Gym, openGym } from '@/testing/gym';
import { moment, pass } from '@/testing/pass';
import { mend, spoil } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { startWorkout } from '../../../../service/areas/workoutSession/start';
import { endWorkout as endedByService } from '../../../../service/areas/workoutSession/workouts';
import { endWorkout } from './endWorkout';

const NEXT = { commandKey: 'start the next one', exercises: [{ slotIndex: 1, name: 'מתח', targetSets: 3 }] };
const LOG = 'workoutSession.logSet';
const told: string[] = [];
let stopTelling = () => {};
beforeEach(() => {
  // Emptied in place, as the listener and the tests use the same array.
  told.length = 0;
  stopTelling = followUntold(({ text }) => told.push(text));
});
// Without this the listeners of earlier tests would go on pushing into `told`, and one message
// would be there several times.
afterEach(() => stopTelling());

function logSet(gym: Gym, reps: number) {
  // Takes the first row without a set, so a second call logs the next one.
  const row = gym.rows().find(({ setId }) => setId === null);
  if (!row) throw new Error('There is nothing left to do');
  const context = { exerciseName: 'סקוואט', setOrdinal: 1, setTotal: 3 };
  gym.logging().confirm({ ...row, reps, loadKg: 60 }, row.slotId, null, context);
}
const repsThere = (gym: Gym) => gym.there().exercises.flatMap(({ sets }) => sets.map(({ reps }) => reps));

async function allHeard(gym: Gym) {
  const { waiting, flush } = gym.workout();
  // A rejected flush isn't the end: the loop goes on until nothing waits. Writes that were given
  // up aren't looked at here, so a test that cares asks for the failures itself.
  while (waiting.get().length > 0) await flush().catch(() => {});
  await moment();
}

/**
 * endWorkout() prefers the id of the workout on the phone, and falls back on this one where none
 * is shown.
 */
const end = (gym: Gym) => endWorkout(gym.workout(), { sessionId: gym.there().id, effortRating: null });

test('where the line hangs, a workout is soon over all the same, and the next one can begin', async () => {
  const gym = await openGym();
  const first = gym.there();
  // Longer than anybody waits.
  spoil({ effect: { kind: 'delay', ms: 60_000 } });
  // The answer would take 60 seconds, but endWorkout() waits 5 and then works out the ended
  // workout itself, which is what comes back here.
  const ended = await end(gym);
  expect(ended.status).toBe('completed_partial');
  const { shown, waiting, writes } = gym.workout();
  expect(shown.get()).toEqual({ session: null });
  expect(waiting.get()).toMatchObject([{ kind: 'close' }]);

  mend();
  // Not awaited yet: the next workout has to be on the page at once, while the end of the first
  // may still be on its way.
  const start = writes.start(NEXT);
  expect(shown.get()?.session).toMatchObject({ status: 'in_progress', plannedExercises: 1 });
  await start;
  // `first` is the service's own record, so its status read now tells whether the late end has
  // reached it.
  expect([first.status, gym.there().status]).toEqual(['completed_partial', 'in_progress']);
  const outcomesOf = ({ exercises }: typeof ended) => exercises.map(({ outcome }) => outcome);
  // The outcomes that the phone worked out alone must be those that the service came to.
  expect(outcomesOf(ended)).toEqual(outcomesOf(first));
  expect(gym.there().id).not.toBe(first.id);
});

test('an end that the service hasn’t heard of holds when another workout is taken up again', async () => {
  const gym = await openGym();
  const leftOpen = gym.there();
  endedByService(leftOpen, 'inactivity_timeout', new Date());
  startWorkout(gym.trainee, NEXT);
  // The phone has to learn of the second workout first, or the end would be meant for the one it
  // still shows.
  await gym.workout().read();
  spoil({ effect: { kind: 'drop' } });
  await end(gym);
  mend();
  await gym.workout().writes.resume({ sessionId: leftOpen.id });
  // The end was meant for the second workout, and must not fall on the one that is open again.
  expect([leftOpen.status, gym.there().status]).toEqual(['in_progress', 'completed_partial']);
});

test.each([LOG, 'workoutSession.finish'])(
  'a workout that is being ended as the app is closed ends with the next run of the app (%s is lost)',
  async (procedure) => {
    const gym = await openGym();
    logSet(gym, 8);
    spoil({ procedure, effect: { kind: 'drop' } });
    // The app dies before this settles, so nobody waits for it, and a rejection must not fail the
    // test by itself.
    end(gym).catch(() => {});
    await moment();
    await gym.dieAndReopen();
    mend();
    await allHeard(gym);
    expect(gym.workout().shown.get()).toEqual({ session: null });
    expect(gym.there().status).toBe('completed_partial');
    expect(repsThere(gym)).toEqual([8]);
  },
);

// After three losses a set can be given up, as a test further down shows. 2 stays below that,
// while 5 and 9 go past it and need the set to be sent anew.
test.each([2, 5, 9])('a last set that gets lost %i times is in the workout that has ended', async (times) => {
  const gym = await openGym();
  logSet(gym, 8);
  spoil({ procedure: LOG, effect: { kind: 'drop' }, times });
  expect((await end(gym)).status).toBe('completed_partial');
  await allHeard(gym);
  expect(repsThere(gym)).toEqual([8]);
  expect(gym.there().status).toBe('completed_partial');
  expect(told).toEqual([]);
});

test.each([0, 1])(
  'a swap that gets lost three times is in the workout with the %i sets after it',
  async (sets) => {
    const gym = await openGym();
    spoil({ procedure: 'workoutSession.swap', effect: { kind: 'drop' }, times: 3 });
    const [{ id: sessionExerciseId = '' } = {}] = gym.there().exercises;
    const target = { kind: 'free_text', name: 'קפיצות' } as const;
    gym.workout().writes.swap({ sessionId: gym.sessionId, sessionExerciseId, target });
    // With 1, a set follows and everything is heard before the end, so the swap has used up its
    // three losses by then. With 0 the end comes right behind the swap.
    if (sets > 0) {
      logSet(gym, 8);
      await allHeard(gym);
    }
    await end(gym);
    await allHeard(gym);
    expect(gym.there().exercises[0]).toMatchObject({ performedName: 'קפיצות' });
    expect(repsThere(gym)).toHaveLength(sets);
    expect(told).toEqual([]);
  },
);

test('a set that was given up before, because nobody answered, is sent again as the workout ends', async () => {
  const gym = await openGym();
  logSet(gym, 8);
  spoil({ procedure: LOG, effect: { kind: 'drop' }, times: 3 });
  const { flush, failures } = gym.workout();
  await flush().catch(() => {});
  expect(failures.get()).toHaveLength(1);
  // The end puts the lost set back in line ahead of itself, so the set arrives while its workout
  // can still take it.
  await end(gym);
  expect(repsThere(gym)).toEqual([8]);
});

test('sets that are refused once their workout is over are told, and don’t open it again', async () => {
  const gym = await openGym();
  logSet(gym, 8);
  logSet(gym, 9);
  spoil({ effect: { kind: 'drop' } });
  await end(gym);
  mend();
  // The sets get through this time and are refused, after the phone has already shown the workout
  // as over. There is no row left to put them back in, so the trainee is told of both in one
  // message.
  spoil({ procedure: LOG, effect: { kind: 'fail', status: 422, code: 'INVALID_SET' } });
  await allHeard(gym);
  expect(told.at(-1)).toMatch(/^שני סטים .*לא נשמרו/);
  expect(gym.workout().failures.get()).toEqual([]);
  // Nor does the next run of the app.
  expect(await deviceRecord('workoutWrites').read()).toEqual([]);
});

test('where the end itself gets lost, nobody hears that it failed', async () => {
  const gym = await openGym();
  // With the line cleared first, the end is what the trouble meets, and not an earlier write.
  await gym.workout().flush();
  const ended = end(gym);
  spoil({ effect: { kind: 'drop' } });
  expect((await ended).status).toBe('completed_partial');
  await moment();
  expect(told).toEqual([]);
});

test('a workout of whose start nobody has heard can’t be ended yet', async () => {
  const gym = await openGym();
  await end(gym);
  const { writes, shown } = gym.workout();
  // 8 seconds are more than the 5 that endWorkout() gives an unheard start, so the first try has
  // to fail and leave the workout running.
  spoil({ procedure: 'workoutSession.start', effect: { kind: 'delay', ms: 8000 } });
  const start = writes.start(NEXT);
  await expect(end(gym)).rejects.toThrow();
  expect(shown.get()?.session?.status).toBe('in_progress');
  await start;
  const { id } = await end(gym);
  expect(gym.there()).toMatchObject({ id, status: 'completed_partial' });
});

test('who ended a workout without a line isn’t asked about it when the service has given it up meanwhile', async () => {
  const gym = await openGym();
  spoil({ effect: { kind: 'drop' } });
  await end(gym);
  mend();
  const flightMs = 8 * 3_600_000;
  turnClock(flightMs);
  await allHeard(gym);
  // The clock goes back, so the eight hours don't reach into the tests that follow.
  turnClock(-flightMs);
  expect(gym.there()).toMatchObject({ completionReason: 'inactivity_timeout', reasonConfirmed: true });
});

test('the end of a workout doesn’t stay on the phone because another one runs', async () => {
  const gym = await openGym();
  const first = gym.there();
  endedByService(first, 'user_finished', new Date());
  startWorkout(gym.trainee, NEXT);
  spoil({ procedure: 'workoutSession.finish', effect: { kind: 'delay', ms: 3000 } });
  // The answer takes 3 of the 5 seconds that are allowed. Meanwhile the read tells the phone that
  // another workout runs, which must not leave this end lying on the device.
  const ended = endWorkout(gym.workout(), { sessionId: first.id, effortRating: null });
  await gym.workout().read();
  await ended;
  await moment();
  expect(await deviceRecord('workoutWrites').read()).toEqual([]);
});

test('an end that was carried out, but never answered, is no failure', async () => {
  const gym = await openGym();
  // The question how things stand goes unanswered too, so the phone can't simply look up that the
  // end was carried out.
  for (const procedure of ['workoutSession.finish', 'workoutSession.get']) {
    spoil({ procedure, effect: { kind: 'loseAnswer' }, times: 3 });
  }
  expect((await end(gym)).status).toBe('completed_partial');
  await allHeard(gym);
  expect(told).toEqual([]);
});

test('what a session that is over was still sending stays off the device of the next one', async () => {
  const gym = await openGym();
  logSet(gym, 8);
  spoil({ procedure: LOG, effect: { kind: 'drop' } });
  // Not awaited, so that the app dies with the set still being sent. The old run must not write it
  // to the device again once the new run has sent it.
  gym.workout().flush();
  await moment();
  await gym.dieAndReopen();
  mend();
  await allHeard(gym);
  // It would have been sent again by now.
  await pass(5000);
  expect(await deviceRecord('workoutWrites').read()).toEqual([]);
});

test('a set that gets lost while the service gives its workout up is in it all the same', async () => {
  const gym = await openGym();
  logSet(gym, 8);
  // The service closes the workout without the phone knowing, so the set comes late for a workout
  // that nobody ended by hand.
  endedByService(gym.there(), 'inactivity_timeout', new Date());
  spoil({ procedure: LOG, effect: { kind: 'drop' }, times: 3 });
  await allHeard(gym);
  expect(repsThere(gym)).toEqual([8]);
  expect(told).toEqual([]);
});
