/*
 * Checks which days the ledger schema takes and refuses, and which answers may be set after a
 * meal.
 */
import { sampleLedger, sampleMeal, sampleMealItem } from '@/testing/sampleMeals';
import { dailyLedgerSchema, setMealAftermathInputSchema } from './ledger';

test('a day is read whole', () => {
  // Zero grams, a match confidence above 1 and gaps in completeTotals are all valid, so none of
  // them may be tightened away.
  const ledger = sampleLedger({
    completeTotals: { kcal: null, proteinG: 46, carbsG: 0, fatG: 5, fiberG: null },
    meals: [sampleMeal({ items: [sampleMealItem({ grams: 0, unit: 'ml', matchConfidence: 1.2 })] })],
  });
  expect(dailyLedgerSchema.parse(ledger)).toEqual(ledger);
});

// Every row breaks one rule, hence the single issue; reported steps may be 0, but a goal may not.
test.each([
  ['totals with a gap', { totals: { ...sampleLedger().totals, kcal: null } }],
  ['a meal of which nothing was eaten', { meals: [mealEaten(0)] }],
  ['a meal of which more than all was eaten', { meals: [mealEaten(1.1)] }],
  ['a goal of no steps', { steps: { reported: 0, goal: 0 } }],
])('a day with %s is refused', (_, changes) => {
  expect(dailyLedgerSchema.safeParse({ ...sampleLedger(), ...changes }).error?.issues).toHaveLength(1);
});

test('answers after a meal are set one by one, without the portion', () => {
  const input = { mealId: sampleMeal().id, rating: 'loved' };
  expect(setMealAftermathInputSchema.parse(input)).toEqual(input);
  expect(setMealAftermathInputSchema.safeParse({ ...input, portionEaten: 1 }).success).toBe(false);
});

/**
 * It has to be a function declaration: the table above calls it while the module loads, before a
 * const here would be set.
 */
function mealEaten(portionEaten: number) {
  return sampleMeal({ aftermath: { fullness: null, bodyFeel: null, rating: null, portionEaten } });
}
