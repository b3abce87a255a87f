/*
 * Writes records straight to the device and reads them back through keptWorkout, to show which
 * shapes it lets through.
 */
import { deviceRecord } from '@/session/deviceRecords';
import { sampleSlot, sampleWorkout } from '@/testing/sampleWorkout';
import { openApp, traineeWith } from '@/testing/trainee';
import { keptWorkout } from './keptWorkout';

const set = { kind: 'set', sessionId: 's', slotId: 'a', setId: 'key', count: 8 };

test('after an update of the app, what has another shape is dropped, and no more than that', async () => {
  await openApp(traineeWith('joined'));
  const workout = sampleWorkout({ exercises: [sampleSlot()] });
  const read = async (session: object) => {
    await deviceRecord('liveWorkout').write(session);
    return (await keptWorkout().read()).session;
  };
  // An unknown key is the one mismatch that is forgiven.
  expect(await read({ ...workout, newer: 1 })).toMatchObject({ id: workout.id });
  expect(await read({ ...workout, exercises: [{ id: 'a' }] })).toBeNull();

  // The first lacks its input and the second has null there; only the third has the fields that
  // isWrite compares.
  await deviceRecord('workoutWrites').write([
    { write: { kind: 'swap' } },
    { write: { kind: 'skip', input: null } },
    { write: set, tried: true },
  ]);
  // A running phase isn't enough: context and a finite target are missing.
  await deviceRecord('workoutRest').write({ rest: { phase: 'running' }, rows: [] });
  expect(await keptWorkout().read()).toMatchObject({ rest: null, writes: [{ write: set }] });
});
