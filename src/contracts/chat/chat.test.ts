/*
 * Pins down the edges of what the chat schemas take: message sends, reactions, suggested openings,
 * stream events and the two check-in inputs. Each table pairs an input with the verdict expected
 * from safeParse, mostly values just inside and just outside a limit.
 */
import {
  chatOpeningsSchema,
  chatStreamEventSchema,
  traineeChatReactInputSchema,
  traineeChatSendInputSchema,
} from './chat';
import { chatAnswerCheckInInputSchema, chatStartCheckInInputSchema } from './checkIns';

const id = '00000000-0000-4000-8000-000000000001';

test('a message carries one attachment at most', () => {
  // 8002 characters with the two spaces, yet it passes: the text is trimmed before it is measured,
  // leaving exactly 8000.
  const send = { conversationId: id, text: ` ${'א'.repeat(8000)} ` };
  const recipe = { recipeId: id, recipeVersionId: id };
  expect(traineeChatSendInputSchema.parse(send)).toEqual({
    conversationId: id,
    text: send.text.trim(),
    recipe: null,
    meal: null,
  });
  expect(traineeChatSendInputSchema.safeParse({ ...send, text: 'א'.repeat(8001) }).success).toBe(false);
  expect(traineeChatSendInputSchema.safeParse({ ...send, text: '  ' }).success).toBe(false);
  expect(traineeChatSendInputSchema.safeParse({ ...send, recipe }).success).toBe(true);
  // Both attachments are valid by themselves, so the one issue comes from the rule across the two
  // fields, and it is reported on meal.
  expect(
    traineeChatSendInputSchema.safeParse({ ...send, recipe, meal: { mealId: id } }).error?.issues,
  ).toMatchObject([{ path: ['meal'], message: 'a message carries at most one attachment' }]);
});

// The enum compares whole strings, so the heart without its U+FE0F selector is a different value
// and fails.
test.each([
  ['\u2764\uFE0F', true],
  ['\u2764', false],
  [null, true],
])('the reaction %j is taken: %s', (reaction, taken) => {
  const input = { conversationId: id, messageId: id, reaction };
  expect(traineeChatReactInputSchema.safeParse(input).success).toBe(taken);
});

// Length counts UTF-16 units, two for this emoji: 30 of them make 60 and fit, 31 make 62 and
// don't.
test.each([
  [{ status: 'ready', openings: [['מה אוכלים היום?', ' מה לאכול? ']] }, true],
  [{ status: 'ready', openings: [['?']] }, false],
  [{ status: 'ready', openings: [['💪'.repeat(30)]] }, true],
  [{ status: 'ready', openings: [['💪'.repeat(31)]] }, false],
  [{ status: 'ready', openings: [[]] }, false],
  [{ status: 'ready', openings: null }, false],
  [{ status: 'suppressed', openings: null }, true],
])('openings %j are read: %s', (openings, read) => {
  expect(chatOpeningsSchema.safeParse(openings).success).toBe(read);
});

test.each([
  [{ type: 'beat' }, true],
  [{ type: 'status', status: 'thinking' }, false],
  [{ type: 'text', text: '' }, true],
])('an event %j is read: %s', (event, read) => {
  expect(chatStreamEventSchema.safeParse(event).success).toBe(read);
});

// Only the form of the date is checked: 30 February passes, while a month without its leading zero
// fails.
test.each([
  [{ localDate: '2026-02-30', sleepHalfHours: 48 }, true],
  [{ localDate: '2026-3-1' }, false],
  [{ localDate: '2026-03-01', sleepHalfHours: 49 }, false],
])('a check-in with %j starts: %s', (changes, starts) => {
  expect(chatStartCheckInInputSchema.safeParse({ kind: 'short_night', ...changes }).success).toBe(starts);
});

test.each([
  ['as_planned', true],
  ['As_planned', false],
  ['', false],
  ['a'.repeat(33), false],
])('the option %j can be answered with: %s', (optionId, valid) => {
  expect(chatAnswerCheckInInputSchema.safeParse({ messageId: id, optionId }).success).toBe(valid);
});
