/*
 * Checks that logged sets survive bad lines, closed apps, swaps and quick taps. The long tests let
 * somebody() log, correct and remove sets at random and remember the outcome, and compare that
 * with the page before each act and with the service at the end. The short ones follow a single
 * case, such as a rest that outlives the app or rows that move from the phone to the service.
 * Trouble from spoil() stays until it is used up or mend() is called, so the order of these calls
 * shapes a test.
 */
import { dispatchRest } from '@/session/shell/restTimer';
import { shell } from '@/session/shell/shellState';
import { type Gym, openGym } from '@/testing/gym';
import { moment, pass } from '@/testing/pass';
import { seeded } from '@/testing/seeded';
import { mend, spoil } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import {
  CATALOGUE,
  type CatalogueExercise,
  exerciseOfKey,
} from '../../../../service/areas/exercises/catalogue';
import { idOf } from '../../../../service/areas/exercises/exerciseRecords';
import { withAddedRow } from '../kept/localRows';
import { readSessionDrafts, writeSessionDrafts } from '../kept/sessionDrafts';
import { lastingIdOf, setRowKey } from '../sets/rowKeys';
import { endWorkout } from './endWorkout';

const context = { exerciseName: 'סקוואט', setOrdinal: 1, setTotal: 3 };

/** Somebody who remembers every set, and does this and that; the same for the same seed. */
function somebody(gym: Gym, seed: number) {
  // From the key of a row to its text, such as "8 × 60". It changes with the press and knows
  // nothing of what gets lost, so it is the measure for phone and service alike.
  const remembered = new Map<string, string>();
  const roll = seeded(seed);
  // From 1 to `count`, and not 0: upTo(20) gives 1 to 20.
  const upTo = (count: number) => 1 + Math.floor(roll() * count);
  const oneOf = <One>(list: readonly One[]) => list[Math.floor(roll() * list.length)] as One;

  const retryRefused = () => gym.workout().failures.get().length > 0 && gym.workout().retryFailures();

  function look() {
    // A refused set has gone back to its row and would be missing among the logged ones, so it is
    // sent again before the rows are read.
    retryRefused();
    const rows = gym.rows();
    const logged = rows.filter(({ setId }) => setId !== null);
    expect(new Map(logged.map(({ key, reps, loadKg }) => [key, `${reps} × ${loadKg}`]))).toEqual(remembered);
    return { logged, open: rows.filter(({ setId }) => setId === null) };
  }

  function allAreThere() {
    const sets = gym.there().exercises.flatMap((slot) => slot.sets);
    const told = sets.map((set) => [setRowKey(lastingIdOf(set)), `${set.reps} × ${set.loadKg}`] as const);
    // The count is compared on its own, because a set that is there twice under one key would
    // vanish in the Map.
    expect(told).toHaveLength(remembered.size);
    expect(new Map(told)).toEqual(remembered);
  }

  return {
    look,
    allAreThere,

    /** Some tap as fast as they can, others look around first. */
    breathe: () => pass(Math.ceil(2000 ** roll())),

    /** One thing that people do between two breaths. */
    act() {
      // The page is checked before anything changes, so a fault shows at the next act and not at
      // the end of the test.
      const { logged, open } = look();
      const { addRow, confirm, removeRow } = gym.logging();
      const values = { reps: upTo(20), loadKg: upTo(100) };
      const text = `${values.reps} × ${values.loadKg}`;
      // Most often it is the last set that wasn't quite so.
      const last = logged.find(({ key }) => key === [...remembered.keys()].at(-1));
      // `last` is the set logged most recently, as a Map keeps a key in its place when its value
      // is corrected. With nothing logged yet the row is undefined, and the act goes on to an open
      // row.
      const row = roll() < 0.5 ? last : oneOf(logged);
      // Given a logged row, 20% of the acts remove it, 30% of the other 80% correct it, which
      // makes 24%, and 56% log a new set or add a row. Beyond 40 sets it removes, so the workout
      // doesn't grow without end.
      if (row && (logged.length > 40 || roll() < 0.2)) {
        removeRow(row, row.slotId);
        remembered.delete(row.key);
      } else if (row && roll() < 0.3) {
        confirm({ ...row, ...values }, row.slotId, null, context);
        remembered.set(row.key, text);
      } else if (open.length === 0) {
        addRow(oneOf(gym.shown().exercises).id, 'working');
      } else {
        const next = oneOf(open);
        confirm({ ...next, ...values }, next.slotId, null, context);
        const sets = gym.shown().exercises.flatMap((slot) => slot.sets.map(lastingIdOf));
        const fresh = sets.map(setRowKey).filter((key) => !remembered.has(key));
        // Exactly one key may be new after a press. It is read from the workout on the phone, so
        // what is remembered has the key that the set will keep.
        expect(fresh).toHaveLength(1);
        remembered.set(fresh[0] ?? '', text);
      }
    },

    /** Back upstairs everything gets through, and all tell the same. */
    async comeBackUp() {
      mend();
      const { waiting, failures, flush } = gym.workout();
      // Retried sets go back in line and may be refused again, so both lists have to be empty at
      // the same time.
      while (waiting.get().length > 0 || failures.get().length > 0) {
        retryRefused();
        await flush().catch(() => {});
      }
      look();
      // The phone has what came to it as JSON, so the service's record is put through JSON as well
      // before the two are compared.
      expect(gym.shown()).toEqual(JSON.parse(JSON.stringify(gym.there())));
      allAreThere();
    },
  };
}

/** What is asked later may be answered before it, and some is answered only once the app has given it up. */
function slowDown() {
  // A request sent 1 second after one that takes 3 seconds is answered after 1.3 seconds, and so
  // overtakes it.
  spoil({ effect: { kind: 'delay', ms: 300 } });
  spoil({ effect: { kind: 'delay', ms: 3000 }, every: 5 });
  spoil({ effect: { kind: 'delay', ms: 12_000 }, every: 17 });
}

function loseSome() {
  spoil({ effect: { kind: 'loseAnswer' }, every: 3 });
  spoil({ effect: { kind: 'drop' }, every: 7 });
}

function goDownstairs() {
  loseSome();
  // Refusals come on top of the losses: they are answers, so the set goes back to the trainee
  // instead of being quietly tried again.
  for (const procedure of ['logSet', 'editSet', 'deleteSet']) {
    const effect = { kind: 'fail', status: 422, code: 'INVALID_SET' } as const;
    spoil({ procedure: `workoutSession.${procedure}`, effect, every: 11 });
  }
}

test('a thousand changes over a connection that loses every third answer leave each set there once', async () => {
  const gym = await openGym();
  const trainee = somebody(gym, 1);
  goDownstairs();
  slowDown();
  for (let count = 0; count < 1000; count++) {
    trainee.act();
    // A hundred reads in a thousand acts, not awaited, so that an answer can come in while sets
    // are on their way and tell of an older state.
    if (count % 10 === 0)
      gym
        .workout()
        .read()
        .catch(() => {});
    // A breath takes from 1 to 2000 milliseconds, unevenly spread: half of them are over after
    // about 45.
    await trainee.breathe();
  }
  await trainee.comeBackUp();
});

test('a phone that dies again and again opens with every set, and sends what it still had', async () => {
  const gym = await openGym();
  const trainee = somebody(gym, 2);
  for (let life = 0; life < 15; life++) {
    // Set anew in each of the 15 lives, because mend() has ended the trouble of the one before.
    goDownstairs();
    for (let count = 0; count < 20; count++) {
      trainee.act();
      await trainee.breathe();
    }
    mend();
    await gym.dieAndReopen();
    // Looks straight after the start, when the sets that the service hasn't heard of can come from
    // the device alone.
    trainee.look();
  }
  await trainee.comeBackUp();
});

test.each([3, 4, 5, 6, 7, 8])('a workout that ends on a bad line has every set (%i)', async (seed) => {
  const gym = await openGym();
  const trainee = somebody(gym, seed);
  loseSome();
  slowDown();
  for (let count = 0; count < 30; count++) {
    trainee.act();
    if (count % 3 === 0) await trainee.breathe();
  }
  // Worst where nothing else gets through than the question how things stand.
  spoil({ procedure: 'workoutSession.logSet', effect: { kind: 'drop' }, times: seed });
  const ended = endWorkout(gym.workout(), { sessionId: gym.sessionId, effortRating: null });
  // With an odd seed the end isn't awaited, and its rejection would otherwise be an unhandled one.
  ended.catch(() => {});
  await moment();
  // Even seeds wait for the end. Odd ones close the app in the middle of it, and the next run has
  // to finish the job on a line that still loses some.
  if (seed % 2 === 0) await ended;
  else {
    mend();
    await gym.dieAndReopen();
    loseSome();
  }
  const { waiting, flush } = gym.workout();
  while (waiting.get().length > 0) await flush().catch(() => {});
  // The workout is over and its rows are off the page, so the service's records are what can be
  // compared.
  trainee.allAreThere();
  expect(gym.there().status).not.toBe('in_progress');
});

function firstOpenRow(gym: Gym) {
  const row = gym.rows().find(({ setId }) => setId === null);
  if (!row) throw new Error('There is nothing left to do');
  return { ...row, reps: 8, loadKg: 60 };
}

test('without a connection a set stays logged and its rest goes on', async () => {
  const gym = await openGym();
  const { flush, writes, failures } = gym.workout();
  const row = firstOpenRow(gym);
  spoil({ effect: { kind: 'drop' } });
  gym.logging().confirm(row, row.slotId, 90, context);
  // While nothing gets through at all, a set isn't given up: sending fails, but the row stays
  // logged and the failures stay empty.
  await expect(flush()).rejects.toThrow();
  await expect(writes.finish({ sessionId: gym.sessionId })).rejects.toThrow();
  expect(gym.rows()[0]).toMatchObject({ state: 'committed', reps: 8, loadKg: 60 });
  expect(shell.get().rest).toMatchObject({ phase: 'running', target: 90 });
  expect(failures.get()).toEqual([]);

  mend();
  await flush();
  expect(gym.there().exercises[0]?.sets).toMatchObject([{ reps: 8, loadKg: 60 }]);
});

/** By then the device has written down what the service may not have heard yet. */
const writtenDown = () => pass(1);

test('a rest goes on after the system has ended the app, until its set is taken back', async () => {
  const gym = await openGym();
  const row = firstOpenRow(gym);
  gym.logging().confirm(row, row.slotId, 90, context);
  // The rest is changed after the set was logged, so what comes back must be the changed one and
  // not a new rest of 90 seconds.
  dispatchRest({ type: 'ADD_REST', sec: 300, at: Date.now() });
  const { rest } = shell.get();
  await writtenDown();
  await gym.dieAndReopen();
  // The target may be another number after the restart, while the other fields have to be the
  // same.
  expect(shell.get().rest).toEqual({ ...rest, target: expect.any(Number) });

  const [logged] = gym.rows();
  if (logged) gym.logging().removeRow(logged, logged.slotId);
  expect(shell.get().rest.phase).toBe('idle');
  await writtenDown();
  // A second restart shows that the device has forgotten the rest too, and doesn't bring it back
  // without its set.
  await gym.dieAndReopen();
  expect(shell.get().rest.phase).toBe('idle');
});

test.each([
  [2, 'done'],
  [10, 'idle'],
])(
  'a rest that ended while the app was closed is told, if it is news: %s minutes later, %s',
  async (minutes, phase) => {
    const gym = await openGym();
    const row = firstOpenRow(gym);
    gym.logging().confirm(row, row.slotId, 60, context);
    await writtenDown();
    // The rest lasts 60 seconds. After 2 minutes it has been over for one, which is still news,
    // and after 10 minutes for nine, which isn't.
    turnClock(minutes * 60_000);
    await gym.dieAndReopen();
    turnClock(-minutes * 60_000);
    expect(shell.get().rest.phase).toBe(phase);
  },
);

test('two quick taps take one set back, and the values of the rows after it move once', async () => {
  const gym = await openGym();
  const row = firstOpenRow(gym);
  gym.logging().confirm(row, row.slotId, null, context);
  const [logged, , third] = gym.rows();
  if (!logged || !third) throw new Error('There are no such rows');
  gym.logging().setDraft(third, { loadKg: 77 });
  gym.logging().removeRow(logged, logged.slotId);
  gym.logging().removeRow(logged, logged.slotId);
  // The 77 kg stood in the third row, at index 2. One removal moves them to 1, and a second one
  // that counted would have moved them to 0.
  expect(gym.rows().findIndex(({ loadKg }) => loadKg === 77)).toBe(1);
});

test('what was chosen for an exercise is gone once another one takes its place', async () => {
  const gym = await openGym();
  const { sessionId } = gym;
  const [row] = gym.rows();
  if (!row) throw new Error('There is nothing to do');
  gym.logging().setDraft(row, { reps: 45, loadKg: 80 });
  const target = { kind: 'free_text', name: 'לאנג׳' } as const;
  gym.workout().writes.swap({ sessionId, sessionExerciseId: row.slotId, target });
  expect(gym.rows()[0]).toMatchObject({ state: 'planned', reps: null, loadKg: null });
});

test('a set that is put right once a ride has taken its exercise’s place keeps its weight', async () => {
  const gym = await openGym();
  const { sessionId } = gym;
  const press = (changes: object) => {
    const [row] = gym.rows();
    if (row) gym.logging().confirm({ ...row, ...changes }, row.slotId, null, context);
    return row?.slotId ?? '';
  };
  const sessionExerciseId = press({ reps: 8, loadKg: 60 });
  const bike = exerciseOfKey('Stationary Bike') as CatalogueExercise;
  const target = { kind: 'catalogue', exerciseId: idOf(bike), name: bike.nameHe } as const;
  gym.workout().writes.swap({ sessionId, sessionExerciseId, target });
  await gym.workout().flush();
  // The first row is the logged set, so this corrects it. Though the slot now holds a ride, the 9
  // must stay repetitions and not become seconds.
  press({ reps: 9 });
  await gym.workout().flush();
  expect(gym.there().exercises[0]?.sets).toMatchObject([{ reps: 9, durationSeconds: null, loadKg: 60 }]);
});

test('a set that the service alone leaves unanswered goes back to its row, to be sent again', async () => {
  const gym = await openGym();
  const { flush, failures, retryFailures } = gym.workout();
  const row = firstOpenRow(gym);
  spoil({ procedure: 'workoutSession.logSet', effect: { kind: 'silence' } });
  gym.logging().confirm(row, row.slotId, 90, context);
  await expect(flush()).rejects.toThrow();
  // Unlike a dead line, where the set stays logged, the rest of the service still answers here. So
  // the set is given up, its row is open again with the numbers kept, and its rest ends.
  expect(failures.get()).toMatchObject([{ key: row.key, operation: 'log' }]);
  expect(gym.rows()[0]).toMatchObject({ key: row.key, state: 'draft', reps: 8, loadKg: 60 });
  expect(shell.get().rest.phase).toBe('idle');

  mend();
  retryFailures();
  await flush();
  expect(gym.there().exercises[0]?.sets).toMatchObject([{ reps: 8, loadKg: 60 }]);
  expect(gym.rows()[0]).toMatchObject({ state: 'committed' });
});

test('sets logged on an exercise before the service knows of it arrive with it, twice the same one too', async () => {
  const gym = await openGym();
  const { flush, writes } = gym.workout();
  const [press] = CATALOGUE;
  const target = { kind: 'catalogue', exerciseId: press ? idOf(press) : '', name: 'לחיצה' } as const;
  // Two lost answers make the phone ask again for something already done. The keys tell the two
  // additions apart, so neither is carried out twice and they aren't taken for one.
  spoil({ effect: { kind: 'loseAnswer' }, times: 2 });
  const add = (commandKey: string) => ({ sessionId: gym.sessionId, commandKey, target });
  writes.addExercises([add('the first one'), add('the second one')]);
  // The first row of each exercise. The last two belong to the additions, and they get 5 and 6
  // repetitions so that a mix-up would show.
  const added = gym.rows().filter(({ ordinal }) => ordinal === 1);
  for (const [reps, row] of [added.at(-2), added.at(-1)].entries()) {
    if (row) gym.logging().confirm({ ...row, reps: reps + 5 }, row.slotId, null, context);
  }
  await flush();
  // Three exercises were there before. The rest must be exactly these two, since a list of another
  // length doesn't match.
  expect(gym.there().exercises.slice(3)).toMatchObject([
    { performedName: 'לחיצה', sets: [{ reps: 5 }] },
    { performedName: 'לחיצה', sets: [{ reps: 6 }] },
  ]);
});

test('rows that the phone has counted go over to a service that counts them, as soon as it takes them', async () => {
  const gym = await openGym();
  const { flush, read } = gym.workout();
  const slotId = firstOpenRow(gym).slotId;
  // Written straight into the drafts, as a row that so far exists on the phone alone.
  writeSessionDrafts(gym.sessionId, (local) => withAddedRow(local, slotId, 'working', null));
  const effect = { kind: 'fail', status: 409, code: 'SESSION_ORDER_STALE' } as const;
  spoil({ procedure: 'workoutSession.editExercises', effect, times: 1 });
  await expect(read()).resolves.toMatchObject({ session: { id: gym.sessionId } });
  // The refused hand-over must leave the phone's row where it is, or it would be gone from both
  // sides.
  await expect(flush()).rejects.toThrow();
  expect(readSessionDrafts(gym.sessionId).extraRows[slotId]).toHaveLength(1);

  await read();
  await flush();
  expect(gym.there().exercises[0]).toMatchObject({ addedSets: 1, skippedSets: 0 });
  // Once the service counts the row, the phone lets go of its own, or the exercise would have it
  // twice.
  expect(readSessionDrafts(gym.sessionId).extraRows).toEqual({});
});
