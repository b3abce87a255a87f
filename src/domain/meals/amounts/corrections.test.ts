/*
 * Checks what stays of a trainee's corrections when a reading is revised, and what the report then
 * tells of them. The cases work with one item, rice, and tell apart what was sent from what was
 * changed since. That difference is one of object identity, so the fixtures share or copy their
 * records on purpose.
 */
import type { ReadingItem } from '@/contracts/nutrition/readingItems';
import { sampleQuestion, sampleReading, sampleReadingItem } from '@/testing/sampleMeals';
import { type MealPhotoCorrections, reconcileMealPhotoCorrections, reviewCorrections } from './corrections';
import type { ItemState } from './itemAmounts';

const item = (changes: Partial<ReadingItem> = {}) =>
  sampleReadingItem({ id: 'rice', grams: 150.2, ...changes });
const reading = (changes: Partial<ReadingItem> = {}) =>
  sampleReading({
    items: [item(changes)],
    questions: [sampleQuestion({ id: 'size', targetItemId: 'rice' })],
  });
const food = { foodId: 'f', label: 'קוסקוס', per100g: { kcal: 112, proteinG: 4, carbG: 23, fatG: 0 } };
const corrections = (changes: Partial<MealPhotoCorrections> = {}): MealPhotoCorrections => ({
  states: { rice: { grams: 180, removed: false, amountEdited: true } },
  pins: { rice: food },
  answers: {},
  ...changes,
});

/**
 * What the service was sent; the records below count as untouched where they are still the same
 * objects as in here.
 */
const sent = corrections();
/**
 * The state is a new object, typed after sending, while the pins are still those that were sent.
 */
const typedSince = { ...sent, states: { rice: { grams: 90, removed: false, amountEdited: true as const } } };
const removed = { ...sent, states: { rice: { grams: null, removed: true } } };
/**
 * The same food in a new object: equal in content, yet it counts as picked again.
 */
const pickedSince = { ...sent, pins: { rice: { ...food } } };

// Each row gives the change to the item, the corrections now, those that were sent, and what is
// left. Without sent ones, a restated item loses its state and pin even if they are new.
test.each<[string, Partial<ReadingItem>, MealPhotoCorrections, MealPhotoCorrections | undefined, unknown]>([
  ['the same amount to the eye', { grams: 150.4 }, sent, sent, { state: 180, pin: true }],
  ['another amount', { grams: 150.6 }, sent, sent, { state: undefined, pin: false }],
  ['another amount, typed over since', { grams: 200 }, typedSince, sent, { state: 90, pin: false }],
  ['another unit, typed over since', { unit: 'ml' }, typedSince, sent, { state: undefined, pin: false }],
  ['another amount, removed before', { grams: 200 }, removed, removed, { state: null, pin: false }],
  [
    'another food, picked anew since',
    { label: 'פתיתים' },
    pickedSince,
    sent,
    { state: undefined, pin: true },
  ],
  [
    'another amount, to nobody’s request',
    { grams: 200 },
    typedSince,
    undefined,
    { state: undefined, pin: false },
  ],
])('a revision that tells %s', (_, change, now, before, kept) => {
  const { corrections: next } = reconcileMealPhotoCorrections(reading(), reading(change), now, before);
  // A grams of null means that the removed state was kept; undefined means that the state is gone.
  expect({ state: next.states.rice?.grams, pin: 'rice' in next.pins }).toEqual(kept);
});

test('an item in exact units is told anew by every decimal', () => {
  // 150.2 and 150.4 pass for the same amount in the table above, but not in grams.
  const exact = reading({ unit: 'g' });
  const { corrections: next } = reconcileMealPhotoCorrections(
    exact,
    reading({ unit: 'g', grams: 150.4 }),
    sent,
    sent,
  );
  expect(next.states).toEqual({});
});

test('answers that were heard are gone; those that were not heard are handed back', () => {
  const answered = corrections({ answers: { size: 'חצי' } });
  const asked = reading();
  const done = { ...asked, questions: [] };
  const after = (next: typeof asked, now: MealPhotoCorrections, ids: string[]) =>
    reconcileMealPhotoCorrections(asked, next, now, answered, ids);

  expect(after(done, answered, ['size'])).toMatchObject({
    corrections: { answers: {} },
    unappliedAnswers: [],
  });
  // The question is still asked, but its answer was heard as it stands, so it goes.
  expect(after(asked, answered, ['size']).corrections.answers).toEqual({});
  // Nothing was heard, and the very same record has to come back, not a copy.
  expect(after(asked, answered, []).corrections.answers).toBe(answered.answers);

  const changedSince = { ...answered, answers: { size: 'הכול' } };
  // The service heard the earlier option only. With the question gone, the newer one can't stay
  // and is handed back, labelled from the reading before the revision.
  expect(after(done, changedSince, ['size'])).toMatchObject({
    corrections: { answers: {} },
    unappliedAnswers: [{ questionId: 'size', option: 'הכול', itemLabel: 'חזה עוף' }],
  });
});

// An amount counts only once it is marked as edited, even if it equals the reading's own; a
// removal outweighs both the 90 grams and the swap.
test.each<[string, ItemState | undefined, boolean, unknown[]]>([
  ['untouched', undefined, false, []],
  ['opened and left', { grams: 150.2, removed: false }, false, []],
  [
    'confirmed at its amount',
    { grams: 150.2, removed: false, amountEdited: true },
    false,
    [{ itemId: 'rice', grams: 150.2 }],
  ],
  ['swapped for another food', undefined, true, [{ itemId: 'rice', foodId: 'f', label: 'קוסקוס' }]],
  ['swapped, then removed', { grams: 90, removed: true }, true, [{ itemId: 'rice', removed: true }]],
])('an item %s is reported as such', (_, state, pinned, rows) => {
  expect(reviewCorrections([item()], state ? { rice: state } : {}, pinned ? { rice: food } : {})).toEqual(
    rows,
  );
});
