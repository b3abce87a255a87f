/*
 * Checks the figures drawn for a logged day: bar splits, the energy reading, sums of nutrients,
 * coaching lines and rows beside a target. Small builders make meals and days in which unknown
 * nutrients are null, and the tests follow how that null travels into partial sums, labels and
 * spoken text. Expected texts are the full Hebrew strings, so a change of wording or number format
 * fails here too.
 */
import type { DailyLedger, Meal } from '@/contracts/nutrition/ledger';
import { sampleLedger, sampleMeal, sampleMealItem } from '@/testing/sampleMeals';
import { calorieReading } from './calorieReading';
import { dayNutritionCoaching } from './coachingLines';
import { dayAmount, minorDayAmount, NO_EVIDENCE, nutrientEvidence } from './dayEvidence';
import { compactAmount, macroRow } from './macroRow';
import { mealTotals } from './mealTotals';
import { macroIsOverTarget, splitAgainstTarget } from './overTarget';

// Past the target the bar stands for everything eaten: at twice the target, half of it is target
// and half is excess. Negative and NaN ratios draw as empty.
test.each([
  [0.5, { fill: 0.5, targetShare: 1, over: 0 }, false],
  [-0.3, { fill: 0, targetShare: 1, over: 0 }, false],
  [Number.NaN, { fill: 0, targetShare: 1, over: 0 }, false],
  [2, { fill: 0.5, targetShare: 0.5, over: 0.5 }, true],
])('%d times a target fills a bar', (ratio, split, isOver) => {
  expect(splitAgainstTarget(ratio)).toEqual(split);
  expect(macroIsOverTarget(split.targetShare, split.over)).toBe(isOver);
});

test('a tenth above a target is no matter', () => {
  // The check receives the two shares and not the ratio, so exactly 1.1 must still count as within
  // the tolerance after the split.
  const marked = [1.05, 1.1, 1.2].map((ratio) => {
    const { targetShare, over } = splitAgainstTarget(ratio);
    return macroIsOverTarget(targetShare, over);
  });
  expect(marked).toEqual([false, false, true]);
});

const TARGETS = { kcal: 2000, proteinG: 120, carbsG: 200, fatG: 60, fiberG: 30 };
/**
 * Null means that the meal doesn't tell the nutrient, which is not the same as zero.
 */
const NOTHING = { kcal: null, proteinG: null, carbsG: null, fatG: null, fiberG: null };

const eaten = (kcal: number | null): Meal =>
  sampleMeal({ totals: kcal === null ? NOTHING : { ...NOTHING, kcal } });

/**
 * The day's totals count an unknown meal as 0, so only the meals themselves reveal a gap.
 * `changes` is spread last and can override any field, including the derived totals.
 */
const dayOf = (meals: Meal[], changes: Partial<DailyLedger> = {}) =>
  sampleLedger({
    meals,
    targets: TARGETS,
    availability: meals.length ? 'available' : 'empty',
    totals: {
      kcal: meals.reduce((sum, { totals }) => sum + (totals.kcal ?? 0), 0),
      proteinG: 0,
      carbsG: 0,
      fatG: 0,
      fiberG: 0,
    },
    ...changes,
  });

const readingOf = (day: DailyLedger) =>
  calorieReading(day, nutrientEvidence(day, 'kcal'), day.meals.length > 0, day.isToday);

// The percentage is rounded away from the target: 1999 of 2000 is 99.95% and shows 99%, since 100%
// is kept for an exact hit. Where the only meal has no energy of its own but the day's total is
// 250, that 250 is shown as partial, with a ratio of 250 / 2000 = 0.125.
test.each([
  ['nothing yet today', dayOf([]), '0', 'נשארו 2,000 קל׳', '0%', 0],
  ['nothing on a past day', dayOf([], { isToday: false }), '0', 'באותו יום לא נרשם כלום', '0', 0],
  ['above the target', dayOf([eaten(1500), eaten(600)]), '2,100', '100 קל׳ מעל היעד', '105%', 1.05],
  ['a breath below the target', dayOf([eaten(1999)]), '1,999', 'נשארו 1 קל׳', '99%', 0.9995],
  // The sum of what is known, which says so.
  [
    'a meal without energy',
    dayOf([eaten(500), eaten(null)]),
    '500',
    'מתוך 2,000 קל׳. לחלק מהארוחות חסר נתון, אז זה הסכום של השאר.',
    'חלקי',
    0.25,
  ],
  [
    'only a meal without energy',
    dayOf([eaten(null)]),
    'לא ידוע',
    'מתוך 2,000 קל׳. לחלק מהארוחות חסר נתון, אז זה הסכום של השאר.',
    'חלקי',
    0,
  ],
  [
    'only a meal with a food that nobody knows',
    dayOf([eaten(null)], { totals: { kcal: 250, proteinG: 0, carbsG: 0, fatG: 0, fiberG: 0 } }),
    '250',
    'מתוך 2,000 קל׳. לחלק מהארוחות חסר נתון, אז זה הסכום של השאר.',
    'חלקי',
    0.125,
  ],
  ['no target', dayOf([eaten(500)], { targets: null }), '500', 'לפי מה שנרשם עד עכשיו', 'בלי יעד', 0],
])('the energy of a day: %s', (_, day, value, detail, ringLabel, ratio) => {
  expect(readingOf(day)).toMatchObject({ value, detail, ringLabel, ratio });
});

test('what a day tells of a nutrient is counted, and nothing is counted of a day that can not be measured', () => {
  const day = dayOf([eaten(500), eaten(null), eaten(300)]);
  expect(nutrientEvidence(day, 'kcal')).toEqual({ counted: 2, missing: 1 });
  // `toBe` asks for the shared constant itself, not just equal counts.
  expect(nutrientEvidence({ ...day, availability: 'unavailable' }, 'kcal')).toBe(NO_EVIDENCE);
});

test('sugar and sodium are summed from the items, each by itself', () => {
  const item = (sugarG: number | null, sodiumMg: number) =>
    sampleMealItem({ totals: { ...NOTHING, sugarG, sodiumMg } });
  const withItems = sampleMeal({ items: [item(3, 100), item(null, 50)] });
  const withoutItems = sampleMeal({ items: [], totals: { ...NOTHING, sugarG: 4, sodiumMg: 20 } });
  // The meal without items contributes its own totals: sugar is 3 + 4 = 7 and partial because of
  // the null item, sodium is 100 + 50 + 20 = 170 and complete.
  const day = dayOf([withItems, withoutItems]);
  expect(minorDayAmount(day, 'sugarG')).toEqual({ amount: 7, isPartial: true });
  expect(minorDayAmount(day, 'sodiumMg')).toEqual({ amount: 170, isPartial: false });
});

test('one item without a value leaves the sum of the meal unknown, and so does having none', () => {
  // Each nutrient is judged alone: the missing protein doesn't spoil the 150 kcal.
  expect(mealTotals([{ calories: 100, protein: 3 }, { calories: 50 }])).toMatchObject({
    kcal: 150,
    protein: null,
  });
  expect(mealTotals([]).kcal).toBeNull();
});

// 66 g of fat against 60 is exactly 1.1 and passes, so the protein line shows; 67 g is over and
// takes its place although 70 g of protein are still missing.
test.each([
  [118.4, 40, 'נשארו 2 גרם חלבון עד היעד של היום.'],
  [119.6, 40, null],
  [50, 66, 'נשארו 70 גרם חלבון עד היעד של היום.'],
  [50, 67, 'השומן היום כבר מעל היעד. בארוחה הבאה כדאי משהו קל יותר.'],
])('with %d g of protein and %d g of fat the coach says "%s"', (proteinG, fatG, line) => {
  // The meal and the day share these totals, so no nutrient is missing and the day counts as
  // complete.
  const totals = { kcal: 900, proteinG, carbsG: 20, fatG, fiberG: 5 };
  const day = dayOf([sampleMeal({ totals })], { totals });
  expect(dayNutritionCoaching(day)).toBe(line);
  expect(dayNutritionCoaching({ ...day, isToday: false })).toBeNull();
});

test('a nutrient that one meal lacks is the sum of the others', () => {
  expect(dayAmount(dayOf([eaten(500), eaten(null)]), 'kcal')).toEqual({ amount: 500, isPartial: true });
  // The day's total for fat is 0 here, but no meal tells it, so the amount is null and not 0.
  expect(dayAmount(dayOf([eaten(500)]), 'fatG')).toEqual({ amount: null, isPartial: true });
});

const whole = (amount: number | null) => ({ amount, isPartial: false });

// Above its target a row's ratio is the target's share of the bar, 1568 / 1960 = 0.8. The drawn
// numbers are shortened while the spoken ones stay exact, and a partial amount gets a plus sign.
test.each([
  [macroRow('protein', 'חלבון', whole(60), 120, true), { value: '60', target: '/ 120', ratio: 0.5, over: 0 }],
  [
    macroRow('sodium', 'נתרן', whole(1960), 1568, true),
    { value: '2K', target: '/ 1.6K', ratio: 0.8, spoken: 'נתרן, 1,960 מתוך 1,568 מיליגרם' },
  ],
  [
    macroRow('fat', 'שומן', whole(null), 60, true),
    { value: 'לא ידוע', known: false, spoken: 'שומן, לא ידוע' },
  ],
  [macroRow('fat', 'שומן', whole(null), null, false), { value: '0', known: true, hasTarget: false }],
  [
    macroRow('fat', 'שומן', { amount: 20, isPartial: true }, 60, true),
    { value: '20+', spoken: expect.stringMatching(/^שומן, 20 מתוך 60 גרם. לחלק/) },
  ],
])('a nutrient beside its target', (row, expected) => {
  expect(row).toMatchObject(expected);
});

test('large amounts are told in thousands', () => {
  // 999.6 must come out as 1K, not as 1,000, and a decimal of zero is dropped.
  expect([999.6, 1234, 1960, 10_000].map(compactAmount)).toEqual(['1K', '1.2K', '2K', '10K']);
});
