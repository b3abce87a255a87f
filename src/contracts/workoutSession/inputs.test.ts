/*
 * Exercises the input schemas on their own, without a service, at the rules that their field types
 * don't show: uniqueness within a list, the difference between null and an absent field, and which
 * targets may be free text. Most cases look only at whether parsing succeeds or at the issues that
 * it reports.
 */
import {
  workoutSessionAddExerciseInputSchema,
  workoutSessionEditExercisesInputSchema,
  workoutSessionEditSetInputSchema,
  workoutSessionStartInputSchema,
  workoutSessionSwapTargetSchema,
} from './inputs';

const ID = '5e550000-0000-4000-8000-000000000001';
const OTHER_ID = '5e550000-0000-4000-8000-000000000002';

describe('the exercises of a start', () => {
  // Gives path and message of each issue, or undefined when the input parses, so one helper serves
  // both outcomes.
  const issuesOf = (slots: number[]) =>
    workoutSessionStartInputSchema
      .safeParse({
        commandKey: 'start-01',
        exercises: slots.map((slotIndex) => ({ slotIndex, name: 'סקוואט' })),
      })
      .error?.issues.map(({ path, message }) => [path, message]);

  test('may leave gaps', () => expect(issuesOf([1, 4, 60])).toBeUndefined());

  // Both 3 and 2 repeat, but the second 2 is reached before the second 3, so only 2 is reported,
  // and once.
  test('name the first slot that comes twice', () =>
    expect(issuesOf([3, 2, 2, 3])).toEqual([[['exercises'], 'duplicate slotIndex 2']]));

  // Zero is below the lowest slot index, and it repeats. Still a single issue on the list is
  // expected: an overlong list must not yield one issue for each of its 61 items.
  test('are counted before they are looked at', () =>
    expect(issuesOf(Array.from({ length: 61 }, () => 0))).toEqual([[['exercises'], expect.any(String)]]));
});

test('an edit of slots names each once', () => {
  const edit = (...ids: string[]) =>
    workoutSessionEditExercisesInputSchema.safeParse({
      sessionId: ID,
      order: [ID, OTHER_ID],
      slots: ids.map((sessionExerciseId) => ({ sessionExerciseId, addedSets: 1 })),
    });

  expect(edit().success).toBe(true);
  expect(edit(ID, OTHER_ID).success).toBe(true);
  expect(edit(ID, ID).error?.issues).toMatchObject([
    { path: ['slots'], message: 'each exercise may be edited once per request' },
  ]);
});

test('an edit of a set tells what stays from what is cleared', () => {
  // The strict comparison also fails on a key that is present but undefined, so `loadKg` must stay
  // null and the omitted `reps` must not turn up at all.
  const edit = { sessionId: ID, setId: OTHER_ID, loadKg: null };
  expect(workoutSessionEditSetInputSchema.parse(edit)).toStrictEqual(edit);
});

test('a free text stands in for an exercise, but adds none', () => {
  const target = { kind: 'free_text', name: 'הליכת איכר' };
  expect(workoutSessionSwapTargetSchema.safeParse(target).success).toBe(true);
  expect(workoutSessionSwapTargetSchema.safeParse({ ...target, exerciseId: ID }).success).toBe(false);
  expect(
    workoutSessionAddExerciseInputSchema.safeParse({ sessionId: ID, commandKey: 'add-0001', target }).success,
  ).toBe(false);
});
