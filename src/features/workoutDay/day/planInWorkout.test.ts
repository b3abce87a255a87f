/*
 * Checks how the exercises of a workout are matched with the rows of its plan. Each test builds a
 * plan from bare names and a session from sample slots, adjusts the slots, and compares the
 * skipped row ids and the list of changes. An expected id such as 3-working-a starts with the slot
 * number, which is what tells two lines of one name apart.
 */
import { buildWorkoutPlan } from '@/domain/program/workoutPlan';
import { sampleSession } from '@/testing/sampleTrack';
import { sampleExercise, sampleProgramSession } from '@/testing/sampleTraining';
import { planInWorkout } from './planInWorkout';

const planOf = (...names: string[]) =>
  buildWorkoutPlan(sampleProgramSession({ exercises: names.map((name) => sampleExercise({ name })) }));

test('a skipped exercise marks its own line, also among lines of one name', () => {
  const session = sampleSession([{}, {}, { skipped: true }]);
  // The first slot takes row 1 out of the open ones, so the skipped third slot can only match row
  // 3.
  const names = ['a', 'b', 'a'];
  const exercises = session.exercises.map((slot, at) => ({ ...slot, plannedName: names[at] ?? '' }));
  expect(planInWorkout(planOf('a', 'b', 'a'), { exercises })).toEqual({
    skipped: new Set(['3-working-a']),
    changes: [],
  });
});

test('an exercise that was swapped is known by its planned name', () => {
  const session = sampleSession([{ skipped: true }]);
  const exercises = session.exercises.map((slot) => ({
    ...slot,
    performedName: 'x',
    swappedAt: slot.skippedAt,
  }));
  const { skipped, changes } = planInWorkout(planOf('a'), { exercises });
  expect([...skipped]).toEqual(['1-working-a']);
  expect(changes).toMatchObject([{ kind: 'swap', slotIndex: 1, nameHe: 'x' }]);

  // swappedAt stays set here; the equal names alone keep the slot from counting as a swap.
  const backAgain = exercises.map((slot) => ({ ...slot, performedName: slot.plannedName }));
  expect(planInWorkout(planOf('a'), { exercises: backAgain }).changes).toEqual([]);
});

test('what the workout adds and lacks is told apart from the plan', () => {
  const session = sampleSession([{}, { userAdded: true }]);
  const exercises = session.exercises.map((slot) => ({ ...slot, targetHoldSeconds: 30 }));
  // Slot 1 takes row a and the added slot takes none, so row c at slot 2 stays open and is
  // reported as removed.
  const { skipped, changes } = planInWorkout(planOf('a', 'c'), { exercises });
  expect(skipped.size).toBe(0);
  expect(changes).toMatchObject([
    { kind: 'add', nameHe: 'b', holdSeconds: 30 },
    { kind: 'remove', slotIndex: 2 },
  ]);
});
