/*
 * Checks that the drawers schema takes an object with each enum group as a key, and refuses one
 * where a group is missing or unknown.
 */
import { warmupDrawersSchema, warmupGroupSchema } from './workoutWarmup';

test('the warm-up drawers have exactly one drawer a group', () => {
  const groups = Object.fromEntries(warmupGroupSchema.options.map((group) => [group, []]));
  const { calves, ...withoutCalves } = groups;

  expect(warmupDrawersSchema.safeParse({ groups }).success).toBe(true);
  expect(warmupDrawersSchema.safeParse({ groups: withoutCalves }).success).toBe(false);
  expect(warmupDrawersSchema.safeParse({ groups: { ...groups, neck: calves } }).success).toBe(false);
});
