/*
 * Plays through what becomes of sets whose sending fails: they are held, sent again with the
 * exercise they need, or told of once their workout is over. A test typically spoils a service
 * procedure, acts through the gym's live workout, waits with allHeard, then mends the service and
 * retries. gym.there() is the service's own workout, so altering it directly stands in for another
 * phone, while gym.shown() and gym.rows() are what this phone has on its screen.
 */
import { waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { followUntold, type Refusal } from '@/session/sending/refusals';
import { type Gym, openGym } from '@/testing/gym';
import { moment, pass } from '@/testing/pass';
import { mend, spoil } from '@/testing/trainee';
import { CATALOGUE } from '../../../../service/areas/exercises/catalogue';
import { idOf } from '../../../../service/areas/exercises/exerciseRecords';
import { endWorkout as endedByService } from '../../../../service/areas/workoutSession/workouts';
import { endWorkout } from '../flow/endWorkout';

const context = { exerciseName: 'סקוואט', setOrdinal: 1, setTotal: 3 };
const inTrouble = { kind: 'fail', status: 503, code: 'HTTP_503' } as const;
const [known] = CATALOGUE;
/**
 * The expected lists look for this name, whatever the catalogue calls the entry.
 */
const target = { kind: 'catalogue', exerciseId: known ? idOf(known) : '', name: 'לחיצה' } as const;

const told: Refusal[] = [];
let stopTelling = () => {};
// The array is shared by all tests and emptied in place, so that counts and the last refusal
// belong to the running test alone.
beforeEach(() => {
  told.length = 0;
  stopTelling = followUntold((refusal) => told.push(refusal));
});
afterEach(() => stopTelling());

/** Logs a set of an exercise, the last one when none is named. */
function log(gym: Gym, reps: number, slotId?: string) {
  // An open row is one without a setId. If there is none, nothing is logged and nothing is thrown;
  // only a later expectation would show it.
  const row = gym.rows().findLast((one) => one.setId === null && (!slotId || one.slotId === slotId));
  if (row) gym.logging().confirm({ ...row, reps, loadKg: 60 }, row.slotId, null, context);
}

/** The exercises there, with the repetitions of their sets. */
const there = (gym: Gym) =>
  gym.there().exercises.map(({ performedName, sets }) => [performedName, ...sets.map(({ reps }) => reps)]);
/**
 * Looked up anew at each call, so after a removal it is the id of the exercise that moved up.
 */
const first = (gym: Gym) => gym.there().exercises[0]?.id ?? '';

async function allHeard({ workout }: Gym) {
  // Advances in steps of 5000 until no write waits, at most 40 times, so 200,000 in all. It gives
  // up without failing, which leaves it to the test to notice writes that still wait.
  for (let tries = 0; workout().waiting.get().length > 0 && tries < 40; tries += 1) await pass(5000);
  await moment();
}

const swapFirst = (gym: Gym) =>
  gym.workout().writes.swap({ sessionId: gym.sessionId, sessionExerciseId: first(gym), target });
const addPress = (gym: Gym) =>
  gym.workout().writes.addExercises([{ sessionId: gym.sessionId, commandKey: 'the added one', target }]);

test.each([
  ['swapped in', 'swap', swapFirst, [['לחיצה', 8, 9], ['דדליפט'], ['מתח']]],
  ['added', 'addExercise', addPress, [['סקוואט'], ['דדליפט'], ['מתח'], ['לחיצה', 8, 9]]],
] as const)(
  'sets on an exercise that is refused as it is %s count for no other, and are sent again with it',
  async (_, name, bring, whole) => {
    const gym = await openGym();
    const refusal = { kind: 'fail', status: 422, code: 'SWAP_EXCLUDED' } as const;
    spoil({ procedure: `workoutSession.${name}`, effect: refusal });
    // The refusal rejects this promise as well; the test looks at the held failures instead.
    bring(gym).catch(() => {});
    // An added exercise has no slot on the service yet. Without an id, log takes the last open
    // row, which is the one of the addition.
    const slotId = name === 'swap' ? first(gym) : undefined;
    log(gym, 8, slotId);
    log(gym, 9, slotId);
    await allHeard(gym);
    expect(there(gym)).toEqual([['סקוואט'], ['דדליפט'], ['מתח']]);
    expect(gym.workout().failures.get()).toHaveLength(2);

    mend();
    // Both held sets carry the same exercise; writesOf puts it before them and, through its Set,
    // only once.
    gym.workout().retryFailures();
    await allHeard(gym);
    expect(there(gym)).toEqual(whole);
    expect(gym.workout().failures.get()).toEqual([]);
  },
);

test('an exercise that another phone removes comes back with the sets that were done on it here', async () => {
  const gym = await openGym();
  swapFirst(gym);
  await allHeard(gym);
  // Nothing gets through while the other phone removes the exercise, so the set is still unsent
  // when its slot is gone.
  spoil({ effect: { kind: 'drop' } });
  log(gym, 8, first(gym));
  gym.there().exercises.shift();
  mend();
  await allHeard(gym);
  expect(gym.workout().failures.get()).toHaveLength(1);
  gym.workout().retryFailures();
  await allHeard(gym);
  // It returns at the end and not in its old first place, because it is added as a new exercise.
  expect(there(gym)).toEqual([['דדליפט'], ['מתח'], ['לחיצה', 8]]);
});

test.each([
  ['a set that was refused', 'logSet', swapFirst, first],
  ['an addition that is refused after that', 'addExercise', addPress, () => undefined],
])('an exercise that was removed stays away, also when %s is sent again', async (_, name, bring, slotOf) => {
  const gym = await openGym();
  bring(gym).catch(() => {});
  // The swap has to land first, so that only the set is refused. The addition must still be
  // unheard when its own procedure is spoiled.
  if (name === 'logSet') await allHeard(gym);
  spoil({ procedure: `workoutSession.${name}`, effect: inTrouble });
  log(gym, 8, slotOf(gym));
  if (name === 'logSet') await allHeard(gym);
  // The added slot is known to the screen only, so its id comes from shown().
  const sessionExerciseId = slotOf(gym) ?? gym.shown().exercises.at(-1)?.id ?? '';
  gym.workout().writes.removeExercise({ sessionId: gym.sessionId, sessionExerciseId });
  await allHeard(gym);
  mend();
  // The second round proves that the first left nothing behind that could still bring the exercise
  // back.
  for (let times = 0; times < 2; times += 1) {
    gym.workout().retryFailures();
    await allHeard(gym);
  }
  expect(there(gym).flat()).not.toContain('לחיצה');
  expect(gym.workout().failures.get()).toEqual([]);
});

test('a set on a swap that was refused counts for the exercise that was chosen after it', async () => {
  const gym = await openGym();
  const refusal = { kind: 'fail', status: 422, code: 'SWAP_EXCLUDED' } as const;
  spoil({ procedure: 'workoutSession.swap', effect: refusal });
  swapFirst(gym).catch(() => {});
  log(gym, 8, first(gym));
  await allHeard(gym);
  mend();
  const another = { kind: 'free_text', name: 'חתירה' } as const;
  // The later swap settles the refused one: heldThrough puts it in the place of what the held set
  // brings along, so the 8 goes out for the new choice.
  gym.workout().writes.swap({ sessionId: gym.sessionId, sessionExerciseId: first(gym), target: another });
  await allHeard(gym);
  gym.workout().retryFailures();
  await allHeard(gym);
  expect(there(gym)[0]).toEqual(['חתירה', 8]);
});

// One case lets the outbox run empty before the swap, the other gives the set no more than a
// moment.
test.each([
  ['before', allHeard],
  ['while', moment],
])(
  'a set counts for the exercise that it was done as, also when that is swapped %s it is refused',
  async (_, wait) => {
    const gym = await openGym();
    spoil({ procedure: 'workoutSession.logSet', effect: inTrouble });
    log(gym, 8, first(gym));
    await wait(gym);
    swapFirst(gym);
    await allHeard(gym);
    mend();
    // The set must go out between two swaps: back to the exercise it was done as, then the set,
    // then the newer exercise again. That is why the 9 logged afterwards counts for the swapped
    // one.
    gym.workout().retryFailures();
    await allHeard(gym);
    log(gym, 9, first(gym));
    await allHeard(gym);
    // The slot carries only its present name, so the test asks the training data, which names the
    // exercise of each completed set.
    const { completedSets } = await gym.api().training.current({});
    expect(completedSets.map(({ exerciseName, reps }) => [exerciseName, reps])).toEqual([
      ['סקוואט', 8],
      ['לחיצה', 9],
    ]);
  },
);

test('a set that arrives long after it was told as refused counts once with that of its row', async () => {
  const gym = await openGym();
  // The request isn't lost but held up for 60 seconds, long enough for the phone to count it as
  // failed.
  spoil({ procedure: 'workoutSession.logSet', effect: { kind: 'delay', ms: 60_000 } });
  log(gym, 8, first(gym));
  await allHeard(gym);
  mend();
  gym.workout().dismissFailures();
  // The row of the one before it moves on.
  const [, second] = gym.rows();
  if (second) gym.logging().confirm({ ...second, reps: 7 }, second.slotId, null, context);
  const left = gym.rows().find(({ state, reps }) => state === 'draft' && reps === 8);
  // Sends the 8 again from its draft, while the first request for it is still on its way.
  if (left) gym.logging().confirm(left, left.slotId, null, context);
  // Outlasts the delay of 60 seconds, so that the late request has arrived before the sets are
  // counted.
  await pass(120_000);
  expect(there(gym)[0]).toEqual(['סקוואט', 7, 8]);
});

test.each([
  ['before this phone hears of it', async () => {}],
  ['and this phone has heard of it', (gym: Gym) => gym.workout().read()],
])('a set that another phone removes while it is corrected here can be logged anew, %s', async (_, hear) => {
  const gym = await openGym();
  log(gym, 8, first(gym));
  await allHeard(gym);
  const [logged] = gym.rows();
  // Removes the set on the service only; the row taken just before still has its setId, so
  // confirming it is a correction and not a new set.
  gym.there().exercises[0]?.sets.pop();
  if (logged) gym.logging().confirm({ ...logged, reps: 9 }, logged.slotId, null, context);
  await hear(gym);
  await allHeard(gym);
  gym.workout().retryFailures();
  await allHeard(gym);
  expect(there(gym)[0]).toEqual(['סקוואט', 9]);
});

test('what was changed without a connection is in a workout that the service has ended meanwhile', async () => {
  const gym = await openGym();
  // The service takes the 7 but its answer never comes. The set is sent again later and must count
  // once.
  spoil({ procedure: 'workoutSession.logSet', effect: { kind: 'loseAnswer' }, times: 1 });
  log(gym, 7, gym.there().exercises[1]?.id);
  gym.workout().flush();
  await moment();
  // From here on nothing gets through: the swap, the addition, the 8 and the removal pile up on
  // the phone.
  spoil({ effect: { kind: 'drop' } });
  const { exercises } = gym.there();
  swapFirst(gym);
  addPress(gym);
  log(gym, 8);
  const removed = exercises[2]?.id ?? '';
  gym.workout().writes.removeExercise({ sessionId: gym.sessionId, sessionExerciseId: removed });
  await moment();
  endedByService(gym.there(), 'inactivity_timeout', new Date());
  mend();
  spoil({ procedure: 'workoutSession.addExercise', effect: { kind: 'loseAnswer' }, times: 1 });
  // The waiting writes must now come from the device's records, as the run of the app that made
  // them is gone.
  await gym.dieAndReopen();
  await allHeard(gym);
  // The first exercise is swapped, the third removed, and the 8 stands on the added one, which is
  // there once although its answer was lost.
  expect(there(gym)).toEqual([['לחיצה'], ['דדליפט', 7], ['לחיצה', 8]]);
  expect(gym.there().status).toBe('completed_partial');
  expect(told).toEqual([]);
});

const pressRetry = () => told.at(-1)?.action?.run();
const returnToApp = () => {
  // Calls the listeners that the mock has recorded, which is why the tests that use this spy on
  // AppState before they open the gym.
  for (const [event, heed] of jest.mocked(AppState.addEventListener).mock.calls) {
    if (event === 'change') heed('active');
  }
};

test.each([
  ['a press sends', pressRetry],
  ['coming back to the app sends', returnToApp],
])(
  'what a service in trouble left out of a workout that has ended isn’t lost: %s it again',
  async (_, act) => {
    jest.spyOn(AppState, 'addEventListener');
    const gym = await openGym();
    log(gym, 8, first(gym));
    spoil({ effect: { kind: 'drop' } });
    addPress(gym).catch(() => {});
    log(gym, 9);
    await endWorkout(gym.workout(), { sessionId: gym.sessionId, effortRating: null });
    mend();
    // Only these two procedures fail, so the end of the workout does reach the service while both
    // sets are left out.
    for (const name of ['logSet', 'addExercise']) {
      spoil({ procedure: `workoutSession.${name}`, effect: inTrouble });
    }
    await allHeard(gym);
    // One word takes the other's place.
    await waitFor(() => expect(told.at(-1)?.text).toBe('שני סטים מהאימון שהסתיים לא נשמרו'));
    expect(there(gym)).toEqual([['סקוואט'], ['דדליפט'], ['מתח']]);
    mend();
    act();
    await allHeard(gym);
    expect(there(gym)).toEqual([['סקוואט', 8], ['דדליפט'], ['מתח'], ['לחיצה', 9]]);
    expect(gym.there().status).toBe('completed_partial');
  },
);

test('a set that was left out of a workout is missed by nobody once that is thrown away', async () => {
  jest.spyOn(AppState, 'addEventListener');
  const gym = await openGym();
  log(gym, 8, first(gym));
  spoil({ effect: { kind: 'drop' } });
  await endWorkout(gym.workout(), { sessionId: gym.sessionId, effortRating: null });
  mend();
  spoil({ procedure: 'workoutSession.logSet', effect: inTrouble });
  await allHeard(gym);
  await waitFor(() => expect(told).toHaveLength(1));
  mend();
  // The service no longer knows the workout, so sending the set again can't succeed. The count of
  // refusals must stay at one all the same.
  gym.trainee.workouts = [];
  returnToApp();
  await allHeard(gym);
  expect(told).toHaveLength(1);
});

test('a note that the service refuses after a restart is not lost without a word', async () => {
  const gym = await openGym();
  spoil({ effect: { kind: 'drop' } });
  gym.workout().writes.saveNote({
    sessionId: gym.sessionId,
    option: 'pain',
    sessionExerciseId: null,
    text: 'הברך כואבת',
  });
  await moment();
  mend();
  // With 409 in place of 503 the note is refused for good and isn't kept for another try.
  spoil({ procedure: 'workoutSession.saveNote', effect: { ...inTrouble, status: 409 } });
  // Whoever called saveNote is gone after the restart, so the refusal has to be told by way of the
  // listener.
  await gym.dieAndReopen();
  await allHeard(gym);
  await waitFor(() => expect(told).toMatchObject([{ text: 'ההערה לא נשמרה' }]));
});
