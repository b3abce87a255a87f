/*
 * Checks how what was read about a food, the trainee's typed amount, their answers and a picked
 * food combine into one item's view and into the meal's sums. Most cases spread changes over one
 * rice item and pass it through `itemView`, `itemScale`, `previewTotals` or `previewMinors`. The
 * expected values fix an order of precedence: an answer of none beats a typed amount, which beats
 * other amount answers, and a picked food beats an answered identity. Null stands for unknown
 * throughout and is kept apart from zero.
 */
import type { ReadingItem, ReadingQuestion } from '@/contracts/nutrition/readingItems';
import { sampleQuestion, sampleReadingItem } from '@/testing/sampleMeals';
import {
  countedAmountLine,
  countedFoodName,
  type ItemState,
  type ItemStates,
  itemScale,
  itemView,
  previewMinors,
  previewTotals,
  unitOf,
} from './itemAmounts';
import { per100Of, readBasis } from './itemBases';

/**
 * The baseline for the expected numbers: 200 g at 130 kcal per 100 g is 260 kcal.
 */
const RICE = sampleReadingItem({
  id: 'rice',
  label: 'אורז',
  grams: 200,
  per100g: { kcal: 130, proteinG: 2.7, carbG: 28, fatG: 0.3 },
});
/**
 * The factors that apply are multiplied, so half the plate and twice the rice give 0.5 × 2 = 1.
 * `other` is aimed at soup and must leave rice alone even when it is answered.
 */
const ASKED = {
  plate: sampleQuestion({ id: 'plate', amountFactors: { חצי: 0.5, כלום: 0 } }),
  rice: sampleQuestion({
    id: 'more',
    targetItemId: 'rice',
    amountScope: 'item',
    amountFactors: { פעמיים: 2 },
  }),
  other: sampleQuestion({
    id: 'other',
    targetItemId: 'soup',
    amountScope: 'item',
    amountFactors: { פעמיים: 2 },
  }),
};
/**
 * `amountEdited` makes the amount count as typed even if it equals the one that was read.
 */
const typed = (grams: number): ItemState => ({ grams, removed: false, amountEdited: true });

// Typed 300 g against 200 g read is a scale of 1.5, and the half-plate answer is ignored. Without
// a read amount there is nothing to compare with, so the scale is null though the typed grams
// still give kcal. "constructor" is no own key of the factors, so it counts as 1 instead of
// reaching an inherited property.
test.each<[string, Partial<ReadingItem>, ItemState | undefined, Record<string, string>, unknown]>([
  ['as it was read', {}, undefined, {}, { grams: 200, kcal: 260, scale: 1 }],
  ['half the plate', {}, undefined, { plate: 'חצי' }, { grams: 100, kcal: 130, scale: 0.5 }],
  [
    'half the plate, but twice of this',
    {},
    undefined,
    { plate: 'חצי', more: 'פעמיים', other: 'פעמיים' },
    { grams: 200, kcal: 260, scale: 1 },
  ],
  ['weighed, whatever was answered', {}, typed(300), { plate: 'חצי' }, { grams: 300, kcal: 390, scale: 1.5 }],
  ['weighed, but none eaten', {}, typed(300), { plate: 'כלום' }, { grams: 0, kcal: 0, scale: 0 }],
  ['an answer in own words', {}, undefined, { plate: 'constructor' }, { grams: 200, kcal: 260, scale: 1 }],
  ['counted from the true amount', { grams: 123.6 }, undefined, {}, { grams: 124, kcal: 161, scale: 1 }],
  [
    'exact in a unit',
    { grams: 250.55, unit: 'ml' },
    undefined,
    {},
    { grams: 250.55, kcal: 325.72, scale: 1 },
  ],
  ['of unknown amount', { grams: null }, undefined, {}, { grams: null, kcal: null, scale: null }],
  ['weighed where none was read', { grams: null }, typed(100), {}, { grams: 100, kcal: 130, scale: null }],
  ['of unknown food', { per100g: null }, undefined, {}, { grams: 200, kcal: null, scale: 1 }],
])('an item %s', (_, changes, state, answers, expected) => {
  const item = { ...RICE, ...changes };
  const questions = Object.values(ASKED);
  const { grams, kcal } = itemView(item, state, questions, answers);
  // The scale comes from the unrounded amount: 123.6 g shows as 124, yet its scale stays exactly
  // 1.
  expect({ grams, kcal, scale: itemScale(item, state, questions, answers) }).toEqual(expected);
});

test('an answer or a picked food names the item and brings its own nutrients', () => {
  // A null `amountScope` keeps this question from scaling the amount. Only the first of the two
  // options has nutrients, which is what separates the first two expectations below.
  const question: ReadingQuestion = sampleQuestion({
    id: 'which',
    targetItemId: 'rice',
    amountScope: null,
    identityOptions: ['קוסקוס', 'כוסמת'],
    optionPer100g: { קוסקוס: { kcal: 112, proteinG: 3.8, carbG: 23, fatG: 0.2 } },
  });
  const view = (answers: Record<string, string>, pin?: Parameters<typeof itemView>[4]) => {
    const { label, kcal, assumption } = itemView(
      { ...RICE, assumption: 'אורז לבן' },
      undefined,
      [question],
      answers,
      pin,
    );
    return { label, kcal, assumption };
  };
  expect(view({ which: 'קוסקוס' })).toEqual({ label: 'קוסקוס', kcal: 224, assumption: null });
  // An answered identity without nutrients is dropped whole: label, kcal and assumption all stay
  // those of the rice, so a new name is never paired with old numbers.
  expect(view({ which: 'כוסמת' })).toEqual({ label: 'אורז', kcal: 260, assumption: 'אורז לבן' });
  const pasta = { foodId: 'f', label: 'פסטה', per100g: { kcal: 158, proteinG: 6, carbG: 31, fatG: 1 } };
  // The picked food wins over the answer, at the same 200 g: 158 × 2 = 316.
  expect(view({ which: 'קוסקוס' }, pasta)).toEqual({ label: 'פסטה', kcal: 316, assumption: null });
});

test('so many pieces are named as are left of them', () => {
  const eggs = { ...RICE, label: 'ביצה', count: 4, labelPlural: 'ביצים' };
  const view = (answers: Record<string, string>, pin?: Parameters<typeof itemView>[4]) => {
    const { label, count } = itemView(eggs, undefined, Object.values(ASKED), answers, pin);
    return [label, count];
  };
  expect(view({})).toEqual(['4 ביצים', 4]);
  // Half of 4 pieces leaves 2, and the name is built from that scaled count.
  expect(view({ plate: 'חצי' })).toEqual(['2 ביצים', 2]);
  const pasta = { foodId: 'f', label: 'פסטה', per100g: { kcal: 158, proteinG: 6, carbG: 31, fatG: 1 } };
  // The count belonged to the eggs, so it is not carried over to another food.
  expect(view({}, pasta)).toEqual(['פסטה', undefined]);
});

describe('the meal', () => {
  const chicken = sampleReadingItem();
  // No questions are passed, so here only the items and their states decide the amounts.
  const totals = (items: ReadingItem[], states = {}) => previewTotals(items, states, [], {}, {});

  test('adds what is known, and is unknown where one part is', () => {
    expect(totals([chicken, RICE])).toEqual({ kcal: 508, proteinG: 52, carbG: 56, fatG: 6 });
    expect(totals([chicken, { ...RICE, grams: null }]).kcal).toBeNull();
    // The unknown value comes first on purpose: the sum also starts as null, and a later known
    // value must not restart it.
    const noFat = { ...RICE, per100g: { kcal: 130, proteinG: 2.7, carbG: 28, fatG: null } };
    expect(totals([noFat, chicken])).toMatchObject({ kcal: 508, fatG: null });
  });

  test('without anything eaten it has no totals, not zeros', () => {
    const none = { kcal: null, proteinG: null, carbG: null, fatG: null };
    expect(totals([RICE], { rice: { grams: null, removed: true } })).toEqual(none);
    // Answering none drops the item from the sum just as removing it does, and an empty sum is
    // null.
    expect(previewTotals([RICE], {}, [ASKED.plate], { plate: 'כלום' }, {})).toEqual(none);
  });

  test('adds decimals without a tail', () => {
    // The unit matters: without one, values are rounded to whole numbers and both sips would be 0.
    // With it, 0.1 + 0.2 is rounded to two decimals at each step, giving 0.3.
    const sip = (id: string, kcal: number) =>
      sampleReadingItem({ id, unit: 'ml', grams: 100, per100g: { kcal, proteinG: 0, carbG: 0, fatG: 0 } });
    expect(totals([sip('a', 0.1), sip('b', 0.2)]).kcal).toBe(0.3);
  });

  // A panel value applies to the grams eaten, 5 × 2 = 10, and an explicit null there blocks the
  // item's own 8. The item's own value covers the amount read, so 100 g typed against 200 g read
  // halves 8 to 4.
  test.each<[string, Partial<ReadingItem>, ItemState | undefined, number | null]>([
    ['from the panel', { per100g: { ...PANEL(), sugarG: 5 } }, undefined, 10],
    [
      'unknown where the panel says so',
      { per100g: { ...PANEL(), sugarG: null }, sugarG: 8 },
      undefined,
      null,
    ],
    ['from the item where the panel is silent', { per100g: PANEL(), sugarG: 8 }, typed(100), 4],
    ['unknown without a panel', { per100g: null, sugarG: 8 }, undefined, null],
    ['unknown where the item has no amount to scale', { grams: null, sugarG: 8 }, typed(100), null],
  ])('takes its sugar %s', (_, changes, state, sugarG) => {
    const states: ItemStates = state ? { rice: state } : {};
    expect(previewMinors([{ ...RICE, ...changes }], states, [], {}, {}).sugarG).toBe(sugarG);
  });
});

/**
 * The `sugarG` key is absent rather than null, which is what lets the item's own sugar be used.
 * Being a function declaration, it is hoisted and can be called in the table above.
 */
function PANEL() {
  return { kcal: 130, proteinG: 2.7, carbG: 28, fatG: 0.3 };
}

test('a basis is worked out only from an amount', () => {
  const macros = { kcal: 100, proteinG: null, carbG: 1, fatG: 0 };
  expect(per100Of(macros, 50)).toEqual({ kcal: 200, proteinG: null, carbG: 2, fatG: 0 });
  expect(per100Of(macros, 0).kcal).toBeNull();
  // A null panel means unknown and is not worked out from the item's 100 kcal and 200 g; only an
  // undefined panel is.
  expect(readBasis({ ...RICE, kcal: 100, per100g: null }).kcal).toBeNull();
});

test('pieces are counted in the name, and units go by the kind of food', () => {
  expect(countedFoodName('ביצה', 3, ' ביצים ')).toBe('3 ביצים');
  // One piece, or a plural that is blank after trimming, falls back to the plain label.
  expect([countedFoodName('ביצה', 1, 'ביצים'), countedFoodName('ביצה', 3, ' ')]).toEqual(['ביצה', 'ביצה']);
  const each = (line: string) => `${line} ליחידה`;
  expect(countedAmountLine('60 גרם', 1, 'ביצים', each)).toBe('60 גרם ליחידה');
  expect(countedAmountLine('60 גרם', 2, 'ביצים', each)).toBe('60 גרם');
  // An explicit unit wins over the kind of food; a kind that is null falls back to grams.
  expect([unitOf({ kind: 'drink' }), unitOf({ kind: null }), unitOf({ kind: 'food', unit: 'ml' })]).toEqual([
    'ml',
    'g',
    'ml',
  ]);
});
