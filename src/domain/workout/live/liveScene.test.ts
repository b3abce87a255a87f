/*
 * Checks what a live scene says of each exercise and in its glance: muscle, last weight, aim, and
 * progress with added or skipped sets. Most cases pass no plan, so the numbers have to come from
 * the workout's own slots.
 */
import { effortText } from '@/domain/program/workoutPlan';
import { sampleProgramSession } from '@/testing/sampleTraining';
import { sampleSet, sampleSlot, sampleWorkout } from '@/testing/sampleWorkout';
import { liveSceneOf } from './liveScene';

test('a walk to cool down is filed under no muscle', () => {
  const session = sampleProgramSession();
  const [first] = session.exercises;
  if (!first?.prescribed) throw new Error('no exercise');
  // With no primary muscles in the plan and no metadata on the slot, the substitution group is all
  // that is left to tell a muscle from, and this one must give none.
  const prescribed = {
    ...first.prescribed,
    primaryMuscles: [],
    substitutionGroup: 'conditioning_low_impact',
  };
  const planned = { ...session, exercises: [{ ...first, name: 'הליכה', prescribed }] };
  const workout = sampleWorkout({ exercises: [sampleSlot({ plannedName: 'הליכה', metadata: null })] });
  expect(liveSceneOf(workout, planned).rows[0]?.muscle).toBeNull();
});

// Sets logged with 0 kg don't count as a weight: after 20, 22.5 and 0 the answer is 22.5, and with
// zeros alone it is null.
test.each([
  ['no weight', [0, 0], null],
  ['the last weight', [20, 22.5, 0], 22.5],
])('an exercise that was done with %s says so', (_, loads, load) => {
  const sets = loads.map((loadKg) => sampleSet({ loadKg }));
  const { rows, glance } = liveSceneOf(sampleWorkout({ exercises: [sampleSlot({ sets })] }), null);
  expect([rows[0]?.loadKg, glance?.nextLoadKg]).toEqual([load, load]);
});

test('what an exercise aims at is told as the workout has it today', () => {
  const exercises = [
    sampleSlot({ id: 'shorter', targetReps: 5 }),
    sampleSlot({ id: 'held', targetReps: null, targetHoldSeconds: 30 }),
  ];
  const { rows } = liveSceneOf(sampleWorkout({ exercises }), null);
  expect(rows.map(({ effort }) => effort)).toEqual([
    effortText({ repRange: { min: 5, max: 5 }, holdSeconds: null }),
    effortText({ repRange: null, holdSeconds: 30 }),
  ]);
});

// The shorter slot has 3 - 1 = 2 sets, both logged, so it is done. The longer one has 3 + 1 = 4
// with 3 logged, so its fourth is next. Together 5 of 6 sets are logged, which gives the ratio.
test('sets that were added or left out count as in the workout itself', () => {
  const done = (count: number) => Array.from({ length: count }, (_, at) => sampleSet({ id: `set-${at}` }));
  const workout = sampleWorkout({
    exercises: [
      sampleSlot({ id: 'shorter', slotIndex: 1, targetSets: 3, addedSets: 0, skippedSets: 1, sets: done(2) }),
      sampleSlot({ id: 'longer', slotIndex: 2, targetSets: 3, addedSets: 1, skippedSets: 0, sets: done(3) }),
    ],
  });
  const { rows, glance } = liveSceneOf(workout, null);
  expect(rows.map(({ state, total }) => [state, total])).toEqual([
    ['done', 2],
    ['current', 4],
  ]);
  expect(glance).toMatchObject({ exerciseId: 'longer', setOrdinal: 4, setTotal: 4, ratio: 5 / 6 });
});
