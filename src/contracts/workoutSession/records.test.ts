/*
 * Tests the bounds of the stored workout view: the cap on sets across slots, and single faults
 * within a slot.
 */
import { sampleSet, sampleSlot, sampleWorkout } from '@/testing/sampleWorkout';
import { workoutSessionViewSchema } from './records';

/**
 * Makes one slot for each count, holding that many sample sets.
 */
const workoutWithSets = (...counts: number[]) =>
  sampleWorkout({
    exercises: counts.map((count) => sampleSlot({ sets: Array.from({ length: count }, () => sampleSet()) })),
  });

const messagesOf = (workout: unknown) =>
  workoutSessionViewSchema.safeParse(workout).error?.issues.map(({ message }) => message);

test('a live workout holds 300 sets in all, and no more', () => {
  // The counts add up to 300, and to 301 below, while no slot exceeds its own 100. Only the rule
  // on the total can refuse the second.
  const full = workoutWithSets(100, 100, 99, 1);
  expect(workoutSessionViewSchema.parse(full)).toEqual(full);
  expect(messagesOf(workoutWithSets(100, 100, 99, 2))).toEqual(['workout session has too many sets']);
});

test.each<[string, Parameters<typeof sampleSlot>[0]]>([
  ['a name of spaces', { performedName: '  ' }],
  ['101 sets', { sets: Array.from({ length: 101 }, () => sampleSet()) }],
  ['a timed set without time', { sets: [sampleSet({ durationSeconds: 0 })] }],
  [
    'an exclusion without its reason',
    { performedIdentity: { source: 'excluded_by_constraints', reason: ' ' } },
  ],
])('a slot with %s is refused', (_, changes) => {
  // Exactly one issue shows that the changed field alone is at fault and the rest of the sample is
  // valid.
  expect(messagesOf(sampleWorkout({ exercises: [sampleSlot(changes)] }))).toHaveLength(1);
});
