/*
 * Plays random sequences of a trainee's actions while requests are dropped, delayed or refused,
 * and checks that the service ends up with just what was done. Beside the gym the test keeps its
 * own model: names holds the exercises by slot id, and sets holds the logged sets with their slot.
 * Each action changes both the gym and the model. At the end the faults are mended, the waiting
 * writes are let through, and the service's workout is compared with the model.
 */
import { followUntold, type Refusal } from '@/session/sending/refusals';
import { openGym } from '@/testing/gym';
import { moment, pass } from '@/testing/pass';
import { seeded } from '@/testing/seeded';
import { mend, spoil } from '@/testing/trainee';
import { CATALOGUE } from '../../../service/areas/exercises/catalogue';
import { idOf } from '../../../service/areas/exercises/exerciseRecords';
import { addSet } from '../../../service/areas/workoutSession/sets';
import type { Effect } from '../../../service/switches';
import { endWorkout as endedByService } from '../../../service/areas/workoutSession/workouts';
import { endWorkout } from './flow/endWorkout';

/**
 * FROM is the first seed and COUNT how many follow: FROM=41 with COUNT=5 runs 41 to 45. The seed
 * is in the test's name, so one sequence can be run again with COUNT=1.
 */
const FROM = Number(process.env.FROM ?? 1);
const COUNT = Number(process.env.COUNT ?? 20);
const context = { exerciseName: 'סקוואט', setOrdinal: 1, setTotal: 3 };
/**
 * An effect listed twice is picked twice as often: a lost answer comes up in 2 of 7 picks.
 */
const EFFECTS: Effect[] = [
  { kind: 'drop' },
  { kind: 'loseAnswer' },
  { kind: 'loseAnswer' },
  { kind: 'delay', ms: 15_000 },
  { kind: 'delay', ms: 900 },
  { kind: 'fail', status: 503, code: 'HTTP_503' },
  { kind: 'fail', status: 429, code: 'HTTP_429' },
];
// The 99 is more than the list holds, so the splice empties it before the three slow effects go
// in.
if (process.env.SLOW)
  EFFECTS.splice(0, 99, { kind: 'delay', ms: 15_000 }, { kind: 'delay', ms: 22_000 }, { kind: 'loseAnswer' });
beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'error').mockImplementation();
});

test.each(Array.from({ length: COUNT }, (_, at) => FROM + at))('sequence %i', async (seed) => {
  // All choices draw from this one generator. One draw more or less, even an unused one, shifts
  // every later choice and gives a known seed another sequence.
  const random = seeded(seed * 7919);
  random();
  random();
  // Undefined for an empty list, so callers check what they get. It draws a number even then.
  const pick = <One>(list: readonly One[]): One | undefined => list[Math.floor(random() * list.length)];
  const told: Refusal[] = [];
  const stop = followUntold((refusal) => told.push(refusal));
  const gym = await openGym();
  const log: string[] = [];
  // The key is the number a set was first logged with and stays through corrections; only reps
  // changes.
  const sets = new Map<string, { reps: number; slot: string }>();
  // Each logged or corrected set takes the next number as its reps. No two sets share one, so the
  // reps alone tell which set a row shows.
  let last = 0;
  let order = 0;
  const names = new Map<string, string>();
  for (const s of gym.shown().exercises) names.set(s.id, s.performedName);
  const real = (slot: string) => gym.workout().lastingSlotId(slot);
  // From 6 to 19 steps.
  const steps = 6 + Math.floor(random() * 14);
  for (let step = 0; step < steps; step += 1) {
    const { writes } = gym.workout();
    const session = gym.workout().shown.get()?.session;
    if (!session) throw new Error(`no workout any more: ${log.join(' | ')}`);
    const sessionId = session.id;
    // Each branch's share is the gap to the bound before it: logging 0.3, correcting 0.1, and so
    // on. A roll whose branch also needs a slot or enough exercises falls through to the next that
    // fits: 0.64 with only two exercises becomes a reorder.
    const dice = random();
    const slot = pick(session.exercises);
    if (dice < 0.3) {
      const row = pick(gym.rows().filter(({ setId }) => setId === null));
      if (row) {
        last += 1;
        gym.logging().confirm({ ...row, reps: last, loadKg: 60 }, row.slotId, null, context);
        sets.set(`${last}`, { reps: last, slot: real(row.slotId) });
        log.push(`log ${last} on ${real(row.slotId)}`);
      }
    } else if (dice < 0.4) {
      const row = pick(gym.rows().filter(({ setId }) => setId !== null));
      if (row) {
        const old = [...sets].find(([, one]) => one.reps === row.reps);
        last += 1;
        gym.logging().confirm({ ...row, reps: last }, row.slotId, null, context);
        log.push(`correct ${row.reps} to ${last}`);
        if (old) old[1].reps = last;
        else log.push('?? unknown');
      }
    } else if (dice < 0.48) {
      const row = pick(gym.rows().filter(({ setId }) => setId !== null));
      if (row) {
        const old = [...sets].find(([, one]) => one.reps === row.reps);
        gym.logging().removeRow(row, row.slotId);
        log.push(`remove ${row.reps}`);
        if (old) sets.delete(old[0]);
      }
    } else if (dice < 0.55) {
      const known = pick(CATALOGUE.slice(0, 8));
      order += 1;
      // The running number keeps names apart even when the same exercise is added twice. The
      // restart step relies on this, as it finds exercises again by name.
      if (known && session.exercises.length < 8) {
        const name = `${known.nameHe}+${order}`;
        writes
          .addExercises([
            {
              sessionId,
              commandKey: `addition number ${order}`,
              target: { kind: 'catalogue', exerciseId: idOf(known), name },
            },
          ])
          .catch(() => {});
        // Read at once, without waiting for the write: the addition is expected to be on screen,
        // in the last place, as soon as it is called.
        const id = gym.workout().shown.get()?.session?.exercises.at(-1)?.id ?? '';
        names.set(real(id), name);
        log.push(`add ${name} ${id}`);
      }
    } else if (dice < 0.62 && slot) {
      order += 1;
      const name = `קפיצות ${order}`;
      writes
        .swap({ sessionId, sessionExerciseId: slot.id, target: { kind: 'free_text', name } })
        .catch(() => {});
      // Only the name changes in the model. Sets logged before the swap stay with the slot and are
      // expected under the new name.
      names.set(real(slot.id), name);
      log.push(`swap ${real(slot.id)} to ${name}`);
    } else if (dice < 0.66 && slot && session.exercises.length > 2) {
      // Runs only with more than two exercises, so that later steps still have some to work on.
      // The exercise's sets leave the model with it.
      writes.removeExercise({ sessionId, sessionExerciseId: slot.id }).catch(() => {});
      names.delete(real(slot.id));
      for (const [key, one] of sets) if (one.slot === real(slot.id)) sets.delete(key);
      log.push(`remove exercise ${real(slot.id)}`);
    } else if (dice < 0.7) {
      const ids = session.exercises.map(({ id }) => id);
      // Moves the first exercise to the end. The model needs no change, since the final comparison
      // sorts the exercises.
      writes.reorderExercises({ sessionId, order: [...ids.slice(1), ...ids.slice(0, 1)] }).catch(() => {});
      log.push('reorder');
    } else if (dice < 0.82) {
      const effect = pick(EFFECTS);
      if (effect) spoil({ effect, times: 1 + Math.floor(random() * 6) });
      log.push(`spoil ${JSON.stringify(effect)}`);
    } else if (dice < 0.84) {
      const target = pick(gym.there().exercises);
      // The service may still hold an exercise that the trainee has already removed; a set on it
      // would have no place in the model.
      if (target && names.has(real(target.id))) {
        last += 1;
        const set = addSet(gym.there(), target, { reps: last, loadKg: 5, commandKey: `elsewhere ${last}` } as never);
        if (set) sets.set(`${last}`, { reps: last, slot: real(target.id) });
        log.push(`elsewhere ${last}`);
      }
    } else if (dice < 0.86) {
      mend();
      log.push('mend');
    } else if (dice < 0.9) {
      const lasting = new Map(session.exercises.map(({ id }) => [id, real(id)]));
      log.push('restart');
      mend();
      await moment();
      await gym.dieAndReopen();
      // names of slots are new then
      void lasting;
      const after = gym.shown().exercises;
      const moved = new Map<string, string>();
      // Slot ids differ after the restart, so each old id is led to its new one through the
      // exercise's name. Both names and the slots in sets must be moved over, or the two would no
      // longer match.
      for (const [id, name] of names) {
        const now = after.find((one) => one.performedName === name);
        if (now) moved.set(id, gym.workout().lastingSlotId(now.id));
        else throw new Error(`lost ${name} at restart: ${log.join(' | ')}`);
      }
      // Copied into an array first, because names is emptied before it is filled again.
      const again = [...names].map(([id, name]) => [moved.get(id) ?? id, name] as const);
      names.clear();
      for (const [id, name] of again) names.set(id, name);
      for (const one of sets.values()) one.slot = moved.get(one.slot) ?? one.slot;
    } else await pass(Math.floor(random() * 12_000));
    if (random() < 0.5) await pass(Math.floor(random() * 2000));
  }
  const night = random() < 0.4;
  if (night) {
    // The swap may still be waiting when the service ends the workout. The model counts it all the
    // same, so it is expected to reach the ended workout.
    if (random() < 0.7) spoil({ effect: { kind: 'drop' } });
    const slot = pick(gym.shown().exercises);
    if (slot) {
      const name = 'בלילה';
      gym.workout().writes.swap({ sessionId: gym.sessionId, sessionExerciseId: slot.id, target: { kind: 'free_text', name } }).catch(() => {});
      names.set(real(slot.id), name);
    }
    if (random() < 0.5) await pass(5000);
    log.push('the service ends it');
    endedByService(gym.there(), 'inactivity_timeout', new Date());
    // No ids are led over after this restart. The model joins names and sets by the same old ids,
    // and the comparison sees only names and reps.
    if (random() < 0.5) { await moment(); await gym.dieAndReopen(); log.push('restart'); }
  }
  const ends = !night && random() < 0.5;
  if (ends) {
    log.push('end');
    await endWorkout(gym.workout(), { sessionId: gym.shown().id, effortRating: null }).catch((error) =>
      log.push(`end failed ${error}`),
    );
  }
  mend();
  // Stops once nothing waits and nothing has failed, or after 60 rounds. Failures are sent again
  // in each round, since they are held until retried.
  for (
    let tries = 0;
    tries < 60 && (gym.workout().waiting.get().length > 0 || gym.workout().failures.get().length > 0);
    tries += 1
  ) {
    if (gym.workout().failures.get().length > 0) log.push(`held ${gym.workout().failures.get().length}`);
    gym.workout().retryFailures();
    await pass(5000);
  }
  await pass(60_000);
  await gym.workout().read();
  await pass(10_000);
  await gym.workout().read();
  const there = gym.there();
  // One line per exercise, such as "name: 3,7", with sets and lines sorted, so that order doesn't
  // count. The model is written in the same form below.
  const state = (list: typeof there.exercises) =>
    list
      .map(
        ({ performedName, sets: done }) =>
          `${performedName}: ${done
            .map(({ reps }) => reps)
            .sort((a, b) => a - b)
            .join(',')}`,
      )
      .sort();
  const wanted = [...names]
    .map(
      ([id, name]) =>
        `${name}: ${[...sets.values()]
          .filter(({ slot }) => slot === id)
          .map(({ reps }) => reps)
          .sort((a, b) => a - b)
          .join(',')}`,
    )
    .sort();
  const failed = log.some((line) => line.startsWith('end failed'));
  const outcome = {
    there: state(there.exercises),
    status: there.status === 'in_progress',
    told: told.map(({ text }) => text),
    log,
  };
  if (JSON.stringify(outcome.there) !== JSON.stringify(wanted))
    process.stderr.write(`LOG ${seed}: ${log.join(' | ')}\n`);
  // The workout should still run only if the service didn't end it, and the trainee either didn't
  // end it or failed to. The log stands on both sides and can't make them differ.
  expect(outcome).toEqual({ there: wanted, status: !night && (!ends || failed), told: [], log });
  if (!ends && !night) expect(state(gym.shown().exercises)).toEqual(outcome.there);
  stop();
});
