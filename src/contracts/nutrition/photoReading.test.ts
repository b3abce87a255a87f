/*
 * Checks the limits and shapes of meal photos, background meals, progress events and readings.
 * Most cases differ from a valid value in one detail, so a failure points to the rule that moved.
 */
import { sampleLedger, sampleQuestion, sampleReading, sampleReadingItem } from '@/testing/sampleMeals';
import {
  backgroundMealInputSchema,
  mealPhotoProgressSchema,
  mealPhotoReadingSchema,
  mealPhotoSchema,
  revisedReadingSchema,
} from './photoReading';

const id = '00000000-0000-4000-8000-000000000001';
/**
 * Only length matters to these tests: the schema counts characters and doesn't decode them.
 */
const photo = (chars: number) => ({ imageBase64: 'a'.repeat(chars), mediaType: 'image/jpeg' });
/**
 * Gives undefined, not an empty list, when the photos are accepted.
 */
const issuesOf = (images: unknown[]) =>
  mealPhotoSchema.safeParse({ images }).error?.issues.map(({ message }) => message);

// Each step runs only if those before it found nothing. Five invalid photos give one message,
// about their number. 12,000,001 + 4,000,000 is over the total as well, yet only the single photo
// is reported. Exactly 16,000,000 together still passes.
test('photos are counted, then looked at one by one, then measured together', () => {
  expect(issuesOf([photo(12_000_000), photo(4_000_000)])).toBeUndefined();
  expect(issuesOf([])).toHaveLength(1);
  expect(issuesOf(Array.from({ length: 5 }, () => 'not even a photo'))).toEqual([
    expect.stringContaining('<=4 items'),
  ]);
  expect(issuesOf([photo(12_000_001), photo(4_000_000)])).toEqual([
    expect.stringContaining('<=12000000 characters'),
  ]);
  expect(issuesOf([photo(12_000_000), photo(4_000_001)])).toEqual([
    'meal photos exceed 16000000 base64 characters in total',
  ]);
});

// A background photo can't name a meal to go into: that key is omitted from a strict schema, so it
// is refused, not ignored. A blank note fails too; leave the key out instead.
test.each([
  [{ kind: 'photo', requestId: id, images: [photo(1)], note: ' בלי רוטב ', scan: true }, true],
  [{ kind: 'photo', requestId: id, images: [photo(1)], intoMealId: id }, false],
  [{ kind: 'photo', requestId: id, images: [photo(1)], note: ' ' }, false],
  [{ kind: 'text', requestId: id, sentence: 'שתי ביצים', localDate: '2026-03-01' }, true],
  [{ kind: 'text', requestId: id, sentence: 'שתי ביצים', images: [photo(1)] }, false],
  [{ kind: 'text', sentence: 'שתי ביצים' }, false],
])('a background meal %j is taken: %s', (input, taken) => {
  expect(backgroundMealInputSchema.safeParse(input).success).toBe(taken);
});

// "working" is the one event without a time, and strictness refuses it with one. A time of 0 is
// valid, a count of 0 questions isn't.
test.each([
  [{ kind: 'working' }, true],
  [{ kind: 'working', atMs: 1 }, false],
  [{ kind: 'item', label: 'ביצה', certainty: 'unsure', count: 2, atMs: 0 }, true],
  [{ kind: 'item', label: 'ביצה', certainty: 'unsure' }, false],
  [{ kind: 'questions', count: 0, atMs: 1 }, false],
  [{ kind: 'chewing', atMs: 1 }, false],
])('an event %j is read: %s', (event, read) => {
  expect(mealPhotoProgressSchema.safeParse(event).success).toBe(read);
});

// Comparing the parsed result with the input shows that no field is dropped or changed on the way.
// The refusal fails because it has no message.
test('a reading is read whole, and holds at least one food', () => {
  const reading = sampleReading({
    committed: { mealId: 'meal', day: sampleLedger() },
    questions: [
      sampleQuestion({
        targetItemId: 'chicken',
        amountScope: 'item',
        answerShape: { kind: 'grams', guess: null, presets: [{ option: 'מנה קטנה', value: 100 }] },
      }),
    ],
  });
  expect(mealPhotoReadingSchema.parse(reading)).toEqual(reading);
  expect(mealPhotoReadingSchema.safeParse(sampleReading({ items: [] })).success).toBe(false);
  expect(mealPhotoReadingSchema.safeParse({ status: 'refused', reason: 'person' }).success).toBe(false);
});

// An ordinary food is parsed in the same wrapper first, so a refusal can only come from the
// altered food. Coordinates end at 1000, and an outline needs three points.
test.each([
  ['no grams, which null would say', sampleReadingItem({ grams: 0 })],
  ['a box outside the photo', sampleReadingItem({ region: { box: [0, 0, 1001, 10] } })],
  [
    'an outline of two points',
    sampleReadingItem({
      region: {
        box: [0, 0, 9, 9],
        polygon: [
          [0, 0],
          [9, 9],
        ],
      },
    }),
  ],
  ['carbohydrates by their ledger name', { ...sampleReadingItem(), carbsG: 3 }],
])('a revised reading refuses a food with %s', (_, item) => {
  const revised = { status: 'revised', totals: sampleReading().totals, questions: [] };
  expect(revisedReadingSchema.safeParse({ ...revised, items: [sampleReadingItem()] }).success).toBe(true);
  expect(revisedReadingSchema.safeParse({ ...revised, items: [item] }).success).toBe(false);
});
