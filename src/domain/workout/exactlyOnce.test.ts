import { type Gym, openGym } from '@/testing/gym';
import { moment, pass } from '@/testing/pass';
import { seeded } from '@/testing/seeded';
import { mend, spoil } from '@/testing/trainee';
import { addSet } from '../../../service/areas/workoutSession/sets';
import { endWorkout as endedByService } from '../../../service/areas/workoutSession/workouts';
import type { Effect } from '../../../service/switches';
import { endWorkout } from './flow/endWorkout';

const SEQUENCES = 20;
const STEPS = 20;

const TROUBLE: Effect[] = [
  { kind: 'drop' },
  { kind: 'loseAnswer' },
  // Longer than the app waits for an answer.
  { kind: 'delay', ms: 15_000 },
  { kind: 'fail', status: 503, code: 'HTTP_503' },
];

beforeEach(() => {
  // What goes wrong on the way is told there.
  jest.spyOn(console, 'warn').mockImplementation();
});

/** Sends all that waits, and again what was given up meanwhile. */
async function settle({ workout }: Gym) {
  mend();
  const isOpen = () => workout().waiting.get().length + workout().failures.get().length > 0;
  for (let tries = 0; isOpen() && tries < 60; tries += 1) {
    workout().retryFailures();
    await pass(5000);
  }
  // By then whatever the phone gave up has arrived, and was put right.
  await pass(60_000);
}

test.each(Array.from({ length: SEQUENCES }, (_, at) => at + 1))(
  'a workout of many presses over a bad line holds what was done, once (%i)',
  async (seed) => {
    const random = seeded(seed * 7919);
    const pick = <One>(list: readonly One[]) => list[Math.floor(random() * list.length)];
    const gym = await openGym();
    const context = { exerciseName: 'סקוואט', setOrdinal: 1, setTotal: 3 };
    /** Each set has a number of repetitions of its own, and each exercise a name. */
    const done = new Map<number, string>();
    let last = 0;

    const swap = () => {
      const slot = pick(gym.shown().exercises);
      if (!slot) return;
      last += 1;
      const name = `תרגיל ${last}`;
      const target = { kind: 'free_text', name } as const;
      gym.workout().writes.swap({ sessionId: gym.sessionId, sessionExerciseId: slot.id, target });
      for (const [reps, exercise] of done) if (exercise === slot.performedName) done.set(reps, name);
    };
    const nameOf = (slotId: string) =>
      gym.shown().exercises.find(({ id }) => id === slotId)?.performedName ?? '';
    const steps: (() => unknown)[] = [
      function log() {
        // Where a set was given up, its numbers wait to be sent again.
        const held = gym.workout().failures.get();
        const isFree = (key: string) => held.every((failure) => failure.key !== key);
        const row = pick(gym.rows().filter(({ setId, key }) => setId === null && isFree(key)));
        if (!row) return;
        last += 1;
        done.set(last, nameOf(row.slotId));
        gym.logging().confirm({ ...row, reps: last }, row.slotId, null, context);
      },
      function correct() {
        const row = pick(gym.rows().filter(({ setId }) => setId !== null));
        if (!row) return;
        last += 1;
        done.delete(row.reps ?? 0);
        done.set(last, nameOf(row.slotId));
        gym.logging().confirm({ ...row, reps: last }, row.slotId, null, context);
      },
      function takeBack() {
        const row = pick(gym.rows().filter(({ setId }) => setId !== null));
        if (!row) return;
        done.delete(row.reps ?? 0);
        gym.logging().removeRow(row, row.slotId);
      },
      swap,
      function remove() {
        const { exercises } = gym.shown();
        const slot = pick(exercises);
        if (!slot || exercises.length === 1) return;
        gym.workout().writes.removeExercise({ sessionId: gym.sessionId, sessionExerciseId: slot.id });
        for (const [reps, exercise] of done) if (exercise === slot.performedName) done.delete(reps);
      },
      function logElsewhere() {
        const slot = pick(gym.there().exercises);
        const name = slot && nameOf(slot.id);
        if (!name) return;
        last += 1;
        done.set(last, name);
        addSet(gym.there(), slot, { reps: last });
      },
      async function restart() {
        mend();
        await moment();
        await gym.dieAndReopen();
      },
      () => spoil({ effect: pick(TROUBLE) ?? { kind: 'drop' }, times: Math.ceil(random() * 4) }),
      () => pass(random() * 12_000),
    ];
    for (let step = 0; step < STEPS; step += 1) await pick([...steps, ...steps.slice(0, 2)])?.();

    const end = pick(['here', 'by the service', null]);
    if (end === 'here') await endWorkout(gym.workout(), { sessionId: gym.sessionId, effortRating: null });
    if (end === 'by the service') endedByService(gym.there(), 'inactivity_timeout', new Date());
    await settle(gym);

    const there = gym
      .there()
      .exercises.flatMap(({ performedName, sets }) => sets.map(({ reps }) => [reps, performedName]));
    expect(there.sort()).toEqual([...done].sort());
    expect(gym.there().status === 'in_progress').toBe(end === null);
  },
);
