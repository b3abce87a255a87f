/*
 * Checks which notification messages parse, table by table: meal results in both forms, push
 * tokens, category switches, coaching pushes and steps checks. Most rows sit just beside a limit,
 * so a loosened or tightened schema shows up as one named case.
 */
import {
  coachingNotificationPreferencesSchema,
  coachingPushDataSchema,
  stepsGoalCheckSchema,
} from './coachingNotifications';
import { COACHING_NOTIFICATION_DEFAULTS } from './limits';
import { mealNotificationResponseSchema, traineeNotificationsContract } from './notifications';

/**
 * Has the form of a version 4 UUID, because the `uuid` fields would otherwise fail before the rule
 * under test is reached.
 */
const id = '00000000-0000-4000-8000-000000000001';
const legacy = { title: 'הארוחה נרשמה', body: 'עוף ואורז', mealId: id };
/**
 * `proteinG` of the meal is a fraction on purpose: amounts may have one, while what remains of the
 * day is counted in whole numbers, as the row with 0.5 calories shows.
 */
const result = {
  kind: 'success',
  meal: { id, name: 'עוף ואורז', proteinG: 42.5 },
  remaining: { proteinG: 60, calories: null },
  standing: 'ok',
};

// The row without its result is the telling one: the message would fit the older form but for
// `version`, which a strict object refuses.
test.each([
  ['the current form', { ...legacy, version: 2, result }, true],
  ['the older form', legacy, true],
  ['a version without its result', { ...legacy, version: 2 }, false],
  ['a version to come', { ...legacy, version: 3, result }, false],
  [
    'a fraction of the calories left',
    { ...legacy, version: 2, result: { ...result, remaining: { proteinG: 1, calories: 0.5 } } },
    false,
  ],
])('the result of a meal in %s is read: %s', (_, response, read) => {
  const parsed = mealNotificationResponseSchema.safeParse(response);
  expect(parsed.success).toBe(read);
  // Success alone wouldn't show that keys were dropped on the way, so the parsed data must equal
  // the input.
  if (read) expect(parsed.data).toEqual(response);
});

// The last token is 18 characters up to the bracket, 238 letters and a closing bracket, 257 in all
// and one over the limit of 256. The row with a line break shows that the pattern has to match to
// the very end.
test.each([
  ['ExponentPushToken[aB3-_x]', true],
  ['ExpoPushToken[aB3-_x]', true],
  ['ExponentPushToken[a b]', false],
  ['ExponentPushToken[]', false],
  ['ExponentPushToken[a]\n', false],
  [`ExponentPushToken[${'a'.repeat(238)}]`, false],
])('%j is a push token: %s', async (token, valid) => {
  // The token schema isn't exported, so the test reaches it through the definition that oRPC keeps
  // on the procedure.
  const schema = traineeNotificationsContract.register['~orpc'].inputSchema;
  const input = { token, platform: 'android', notificationSecret: id };
  // A standard schema answers with either `value` or `issues`, possibly as a promise, hence the
  // `await`. If the schema were undefined, neither property would be found and each row would
  // fail.
  expect(await schema?.['~standard'].validate(input)).toHaveProperty(valid ? 'value' : 'issues');
});

test('every category has its switch, and no other', () => {
  const reads = (preferences: unknown) =>
    coachingNotificationPreferencesSchema.safeParse({ preferences }).success;
  // Takes one category out by destructuring; the rest is a map that lacks only `steps_goal`.
  const { steps_goal, ...incomplete } = COACHING_NOTIFICATION_DEFAULTS;
  expect(reads(COACHING_NOTIFICATION_DEFAULTS)).toBe(true);
  expect(reads(incomplete)).toBe(false);
  expect(reads({ ...COACHING_NOTIFICATION_DEFAULTS, weekly_poem: true })).toBe(false);
});

// The key of 41 letters is one longer than an action name may be.
test.each([
  [{ tap: '/chat', actions: { walk: '/walk' } }, true],
  [{ tap: 'chat', actions: {} }, false],
  [{ tap: '/chat', actions: { walk: 'https://elsewhere.example' } }, false],
  [{ tap: '/chat', actions: { ['a'.repeat(41)]: '/walk' } }, false],
])('a coaching push with %j is read: %s', (routes, read) => {
  const push = { type: 'coaching', category: 'steps_goal', ...routes };
  expect(coachingPushDataSchema.safeParse(push).success).toBe(read);
});

test.each([
  [{ send: false, reason: 'goal_met' }, true],
  [{ send: false, reason: 'too_early', remaining: 0 }, false],
  [{ send: true, remaining: 900, localDate: '2026-03-01' }, true],
  [{ send: true, remaining: 900 }, false],
])('a steps check %j is read: %s', (check, read) => {
  expect(stepsGoalCheckSchema.safeParse(check).success).toBe(read);
});
