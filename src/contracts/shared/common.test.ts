/*
 * Pins down what the shared schemas accept, what they hand back and which message a refusal
 * carries. The values that get trimmed or rewritten are checked through `parse`, the refusals
 * through `safeParse`. The last two tests cover the helpers of `terms` on which these schemas are
 * built.
 */
import {
  internationalPhoneSchema,
  localDateSchema,
  macroTotalsSchema,
  nutritionTargetsSchema,
  timezoneSchema,
} from './common';
import { countedList, text, textUpTo } from './terms';

/**
 * Undefined when the parse succeeded, so comparing it with a list also proves the refusal.
 */
const messages = (result: { error?: { issues: { message: string }[] } }) =>
  result.error?.issues.map(({ message }) => message);

test.each([
  ['2024-02-29', true],
  ['2023-02-29', false],
  ['2024-2-9', false],
  [' 2024-02-09', false],
])('%s is a local date: %s', (date, valid) => {
  const result = localDateSchema.safeParse(date);
  expect(result.success).toBe(valid);
  if (!valid) expect(messages(result)).toEqual(['Invalid calendar date']);
});

test('a phone number is carried in international form and counted as typed', () => {
  expect(internationalPhoneSchema.parse('050-123-4567')).toBe('+972501234567');
  // Long enough, but with neither "+" nor a leading 0 the country can't be told, so it is refused.
  expect(messages(internationalPhoneSchema.safeParse('972501234567'))).toEqual([
    'Invalid international phone number',
  ]);
  // 3 + 31 + 7 makes 41 characters, one over the limit, though the digits alone are a good number.
  expect(internationalPhoneSchema.safeParse(`050${'-'.repeat(31)}1234567`).success).toBe(false);
});

test('a time zone is carried trimmed', () => {
  expect(timezoneSchema.parse(' Asia/Jerusalem ')).toBe('Asia/Jerusalem');
  expect(messages(timezoneSchema.safeParse('Mars/Olympus'))).toEqual([
    'Not an IANA timezone this runtime can resolve',
  ]);
});

test('closed records refuse what they do not list', () => {
  const totals = { kcal: 1, proteinG: 1, carbsG: 1, fatG: 1, fiberG: 1 };
  expect(macroTotalsSchema.safeParse(totals).success).toBe(true);
  expect(macroTotalsSchema.safeParse({ ...totals, sugarG: 1 }).success).toBe(false);
  // Extending a strict record keeps it strict: `sugarG` is now listed, `saltG` still isn't.
  expect(nutritionTargetsSchema.safeParse({ ...totals, sugarG: 1 }).success).toBe(true);
  expect(nutritionTargetsSchema.safeParse({ ...totals, saltG: 1 }).success).toBe(false);
});

test('a counted list is refused for its length before any item is looked at', () => {
  const list = countedList(text, 1, 2);
  expect(list.parse([' a ', 'b'])).toEqual(['a', 'b']);
  // Three items against a limit of two give just the one issue on the list itself; the blank items
  // go unreported.
  expect(list.safeParse(['', '', '']).error?.issues).toMatchObject([{ code: 'too_big', path: [] }]);
  expect(list.safeParse(['a', '']).error?.issues).toMatchObject([{ code: 'too_small', path: [1] }]);
});

test('a text is as long as its `length` says, whatever it is written with', () => {
  expect(textUpTo(2).safeParse('💪').success).toBe(true);
  // The emoji takes two UTF-16 units, so with "!" the length is 3.
  expect(textUpTo(2).safeParse('💪!').success).toBe(false);
});
