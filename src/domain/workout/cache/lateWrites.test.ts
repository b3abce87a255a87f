/*
 * Lets a request arrive long after the phone gave it up, when a newer change has already been
 * carried out, and checks that the newer one wins in the end. The phone gives up after ten
 * seconds, so a delay beyond that makes a request late, while its second try goes through
 * undelayed. A test first sees the late one undo the newer change, then waits for the phone to
 * look and send the newer one again.
 */
import { type Gym, openGym } from '@/testing/gym';
import { pass } from '@/testing/pass';
import { spoil } from '@/testing/trainee';
import { pairShape } from '../focus/editShapes';

const context = { exerciseName: 'סקוואט', setOrdinal: 1, setTotal: 3 };

test('a correction on its way isn’t undone with the late one that it corrects', async () => {
  const gym = await openGym();
  const slowly = (ms: number) =>
    spoil({ procedure: 'workoutSession.editSet', effect: { kind: 'delay', ms }, times: 1 });
  const confirm = (reps: number) => {
    const [row] = gym.rows();
    if (row) gym.logging().confirm({ ...row, reps }, row.slotId, null, context);
  };
  const there = () => gym.there().exercises[0]?.sets.map(({ reps }) => reps);
  confirm(8);
  await pass(5000);
  // Given up before it is carried out, and sent again by then.
  slowly(25_000);
  // This correction is held back for 25 seconds. The reps become 10 after 11 seconds, and 26
  // seconds later the late 9 has overwritten them.
  confirm(9);
  await pass(11_000);
  confirm(10);
  await pass(26_000);
  expect(there()).toEqual([9]);

  slowly(8000);
  // Eight seconds is within the deadline, so 11 isn't given up but is under way for long. A look
  // that falls into that time must wait again, and not have 10 sent after it.
  confirm(11);
  await pass(120_000);
  expect(there()).toEqual([11]);
});

type Edit = (gym: Gym, slots: string[]) => unknown;
const pair =
  (one: number, other: number): Edit =>
  ({ workout, sessionId }, slots) =>
    workout().writes.editExercises({
      sessionId,
      ...pairShape(slots, slots[one] ?? '', slots[other] ?? ''),
    });
const split: Edit = ({ workout, sessionId }, slots) =>
  workout().writes.editExercises({
    sessionId,
    slots: slots.map((sessionExerciseId) => ({ sessionExerciseId, supersetWithNext: false })),
  });
/**
 * `toReversed` makes a copy, so `slots` keeps the order in which it was first read for the other
 * edits.
 */
const turnRound: Edit = ({ workout, sessionId }, slots) =>
  workout().writes.reorderExercises({ sessionId, order: slots.toReversed() });

test.each<[string, Edit[]]>([
  ['another superset', [pair(0, 2)]],
  ['none', [split]],
  ['another order', [turnRound]],
  ['the same two the other way round, in another order', [pair(1, 0), turnRound]],
])('a superset that arrives late doesn’t undo what came after it: %s', async (_, later) => {
  const gym = await openGym();
  const slots = gym.there().exercises.map(({ id }) => id);
  const there = () => gym.there().exercises.map(({ id, supersetWithNext }) => [id, supersetWithNext]);
  spoil({
    procedure: 'workoutSession.editExercises',
    effect: { kind: 'delay', ms: 25_000 },
    times: 1,
  });
  pair(0, 1)(gym, slots);
  // Given up, and sent again by then.
  await pass(12_000);
  for (const edit of later) edit(gym, slots);
  await pass(5000);
  // Seventeen seconds after the first superset was sent, so its late copy is still to come. It
  // arrives at 25, and the reading at 26 must differ from this one.
  const wanted = there();
  await pass(9000);
  expect(there()).not.toEqual(wanted);
  await pass(120_000);
  expect(there()).toEqual(wanted);
});

test('a correction stands, though the app is closed and opened twice before the one before it arrives', async () => {
  const gym = await openGym();
  const confirm = (reps: number) => {
    const [row] = gym.rows();
    if (row) gym.logging().confirm({ ...row, reps }, row.slotId, null, context);
  };
  const there = () => gym.there().exercises.flatMap(({ sets }) => sets.map(({ reps }) => reps));
  confirm(8);
  await pass(5000);
  spoil({ procedure: 'workoutSession.editSet', effect: { kind: 'delay', ms: 20_000 }, times: 1 });
  confirm(9);
  // Given up, and sent again by then.
  await pass(12_000);
  confirm(10);
  await pass(1000);
  // The timer for the look ends with the app, so each run has to take up from the device what was
  // kept and start waiting anew. The second closing shows that the first restoring didn't use it
  // up.
  await gym.dieAndReopen();
  await gym.dieAndReopen();
  expect(there()).toEqual([10]);
  await pass(10_000);
  expect(there()).toEqual([9]);
  await pass(60_000);
  expect(there()).toEqual([10]);
});
