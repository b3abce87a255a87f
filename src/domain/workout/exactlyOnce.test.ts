/*
 * Plays random workouts on a phone whose line to the service keeps failing, and compares what the
 * service holds in the end with a list kept by the test. That list is the map `done`, which the
 * steps change at the moment of the press, without waiting for an answer. Its numbers come from
 * one counter, so the repetitions and the weight of a set tell which press it came from. After the
 * steps the workout may be ended, settle() lets through what still waits, and the day's sets and
 * the recap are both held against `done`.
 */
import type { WorkoutSessionSwapTarget } from '@/contracts/workoutSession/inputs';
import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import { type Gym, openGym } from '@/testing/gym';
import { moment, pass } from '@/testing/pass';
import { seeded } from '@/testing/seeded';
import { mend, spoil } from '@/testing/trainee';
import { CATALOGUE, type CatalogueExercise } from '../../../service/areas/exercises/catalogue';
import { idOf } from '../../../service/areas/exercises/exerciseRecords';
import { addSet } from '../../../service/areas/workoutSession/sets';
import { endWorkout as endedByService } from '../../../service/areas/workoutSession/workouts';
import type { Effect } from '../../../service/switches';
import { endWorkout } from './flow/endWorkout';
import { buildSessionRecapView } from './recap/recapView';

const SEQUENCES = 20;
const STEPS = 20;

const TROUBLE: Effect[] = [
  { kind: 'drop' },
  { kind: 'loseAnswer' },
  // Longer than the app waits for an answer.
  { kind: 'delay', ms: 15_000 },
  { kind: 'fail', status: 503, code: 'HTTP_503' },
];

const PLANK = CATALOGUE.find(({ nameEn }) => nameEn === 'Plank') as CatalogueExercise;

/** An exercise as it stands on the page; each place in the workout has another planned name. */
type Exercise = Pick<WorkoutSessionExercise, 'plannedName' | 'performedName'>;
type Done = Exercise & { isHeld: boolean };

beforeEach(() => {
  // What goes wrong on the way is told there.
  jest.spyOn(console, 'warn').mockImplementation();
});

/** Sends all that waits, and again what was given up meanwhile. */
async function settle({ workout }: Gym) {
  // The line has to be good first, or the retries below would get lost like the writes before
  // them.
  mend();
  // Both lists count: a write that was given up stands among the failures and still has to be
  // sent.
  const isOpen = () => workout().waiting.get().length + workout().failures.get().length > 0;
  // At most 60 rounds of 5 seconds, five minutes on the test's clock, so a write that can't get
  // through shows up in the comparison and not as an endless loop.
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
    // The random choices hang on the seed, so a failing number can be run again by itself.
    const random = seeded(seed * 7919);
    // On an empty list the index is 0 and the result undefined, which is why the steps check what
    // they have picked.
    const pick = <One>(list: readonly One[]) => list[Math.floor(random() * list.length)];
    const gym = await openGym();
    const context = { exerciseName: 'סקוואט', setOrdinal: 1, setTotal: 3 };
    /** Each set has a number of its own, which is its repetitions or seconds and its weight. */
    const done = new Map<number, Done>();
    // Grows with each press, swap and addition and isn't set back by a restart, so no two of them
    // share a number or a name made from it.
    let last = 0;

    const slotOf = (slotId: string) => gym.shown().exercises.find(({ id }) => id === slotId);
    const press = (
      row: ReturnType<Gym['rows']>[number],
      exercise: Exercise | undefined = slotOf(row.slotId),
    ) => {
      if (!exercise) return;
      const { plannedName, performedName } = exercise;
      last += 1;
      // The names are noted as they stand at the press: a later swap changes what the slot
      // performs, but not what this set was.
      done.set(last, { plannedName, performedName, isHeld: row.hold });
      gym.logging().confirm({ ...row, reps: last, loadKg: last }, row.slotId, null, context);
    };
    function swap() {
      const slot = pick(gym.shown().exercises);
      if (!slot) return;
      last += 1;
      const target = pick<WorkoutSessionSwapTarget>([
        { kind: 'free_text', name: `תרגיל ${last}` },
        // There and back.
        { kind: 'free_text', name: slot.plannedName },
        { kind: 'catalogue', exerciseId: idOf(PLANK), name: PLANK.nameHe },
      ]);
      if (target) gym.workout().writes.swap({ sessionId: gym.sessionId, sessionExerciseId: slot.id, target });
    }
    const steps: (() => unknown)[] = [
      function log() {
        // Where a set was given up, its numbers wait to be sent again.
        const held = gym.workout().failures.get();
        const isFree = (key: string) => held.every((failure) => failure.key !== key);
        const row = pick(gym.rows().filter(({ setId, key }) => setId === null && isFree(key)));
        if (row) press(row);
      },
      function correct() {
        const row = pick(gym.rows().filter(({ setId }) => setId !== null));
        const known = done.get(row?.reps ?? 0);
        if (!row || !known) return;
        // The correction gets a new number, so set 7 may become set 9 and 7 must not be expected
        // any more. It hands on the names in `known`, because the slot may have been swapped since
        // then.
        done.delete(row.reps ?? 0);
        press(row, known);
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
        // The planned name marks the place in the workout even after a swap, so sets done there
        // under another performed name go as well. A Map may lose entries while it is walked
        // through.
        for (const [number, { plannedName }] of done)
          if (plannedName === slot.plannedName) done.delete(number);
        gym.workout().writes.removeExercise({ sessionId: gym.sessionId, sessionExerciseId: slot.id });
      },
      function add() {
        last += 1;
        const exercise = CATALOGUE[last];
        if (!exercise) return;
        const target = { kind: 'catalogue', exerciseId: idOf(exercise), name: `תרגיל ${last}` } as const;
        gym
          .workout()
          .writes.addExercises([{ sessionId: gym.sessionId, commandKey: `addition ${last}.`, target }]);
      },
      function logElsewhere() {
        const slot = pick(gym.there().exercises);
        // An exercise that the phone has already taken out is skipped, or a set would be expected
        // whose exercise is about to go.
        if (!slot || !slotOf(slot.id)) return;
        const { plannedName, performedName } = slot;
        last += 1;
        done.set(last, { plannedName, performedName, isHeld: false });
        addSet(gym.there(), slot, { reps: last, loadKg: last });
      },
      async function restart() {
        mend();
        await moment();
        await gym.dieAndReopen();
      },
      () => spoil({ effect: pick(TROUBLE) ?? { kind: 'drop' }, times: Math.ceil(random() * 4) }),
      () => pass(random() * 12_000),
    ];
    for (let step = 0; step < STEPS; step += 1) {
      // The first two steps are in the list twice, so logging and correcting have 2 chances in 12
      // each, and the others 1 in 12.
      await pick([...steps, ...steps.slice(0, 2)])?.();
      // No exercise is proposed with another one’s weight.
      const strange = gym.rows().filter(({ slotId, setId, loadKg }) => {
        // The weight proposed in an open row names the set it was taken from: 7 kg leads to set 7,
        // whose exercise must be the one the slot performs now. Rows without a weight look up 0,
        // which is no set's number.
        const from = setId === null && done.get(loadKg ?? 0);
        return from && from.performedName !== slotOf(slotId)?.performedName;
      });
      expect(strange).toEqual([]);
    }

    const end = pick(['here', 'by the service', null]);
    if (end === 'here') await endWorkout(gym.workout(), { sessionId: gym.sessionId, effortRating: null });
    if (end === 'by the service') endedByService(gym.there(), 'inactivity_timeout', new Date());
    await settle(gym);

    const { completedSets } = await gym.api().training.current({});
    const onDay = completedSets.map(
      ({ exerciseName, reps, durationSeconds, loadKg }) =>
        `${exerciseName}: ${reps ?? `${durationSeconds} seconds`}, ${loadKg} kg`,
    );
    const pressed = [...done].map(
      ([number, { performedName, isHeld }]) =>
        `${performedName}: ${number}${isHeld ? ' seconds' : ''}, ${number} kg`,
    );
    // Sorted, because the order of the presses needn't be that of the service. A set that arrived
    // twice makes the list longer, and a lost one makes it shorter.
    expect(onDay.sort()).toEqual(pressed.sort());

    const recap = buildSessionRecapView(gym.there(), 'Asia/Jerusalem', null, { setsOfDay: completedSets });
    // An exercise shown without single sets has its weight in the summary instead. The pattern
    // takes the number with no other digit before the unit, so "8 × 60 ק״ג" gives 60 and not 8.
    const loads = recap.groups
      .flatMap(({ exercises }) => exercises)
      .flatMap(({ name, summary, sets }) =>
        (sets.length > 0 ? sets.map(({ load }) => load) : [summary ?? '']).flatMap((text) =>
          (text.match(/\d+(?=\D*ק״ג)/) ?? []).map((load) => `${name}: ${load}`),
        ),
      );
    expect(loads.sort()).toEqual(
      [...done].map(([number, { performedName }]) => `${performedName}: ${number}`).sort(),
    );
    expect(gym.there().status === 'in_progress').toBe(end === null);
  },
);
