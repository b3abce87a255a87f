/*
 * Checks rules of the nutrition contract that types alone can't show: fields that depend on each
 * other, and which inputs the procedures accept once all groups are merged.
 */
import { loggedMealCorrectionSchema } from './meals';
import { traineeNutritionContract } from './nutrition';
import { mealPhotoReportInputSchema } from './readingProcedures';

const id = '00000000-0000-4000-8000-000000000001';

// The same report is parsed with and without `intoMealId`, so that field alone makes the
// difference. The issue must point at `existingEdits`, not at the missing id.
test('edits of logged food need the meal that holds it', () => {
  const report = { draftId: id, corrections: [], answers: [], existingEdits: [{ itemId: 'rice', count: 2 }] };
  expect(mealPhotoReportInputSchema.safeParse({ ...report, intoMealId: id }).success).toBe(true);
  expect(mealPhotoReportInputSchema.safeParse(report).error?.issues).toMatchObject([
    { path: ['existingEdits'], message: 'existingEdits needs the intoMealId they are edits to' },
  ]);
});

// The last case lacks only `draftId`, which "needs_review" can't do without.
test.each([
  [{ status: 'unread', mealId: null }, true],
  [{ status: 'needs_review', mealId: id, draftId: id }, true],
  [{ status: 'needs_review', mealId: id }, false],
])('a correction answered by %j is read: %s', (answer, read) => {
  expect(loggedMealCorrectionSchema.safeParse(answer).success).toBe(read);
});

// Takes each schema from the merged contract, so a procedure lost in merging fails here too.
// Validation yields either `value` or `issues`, and the presence of that key is the verdict.
test.each<[keyof typeof traineeNutritionContract, unknown, boolean]>([
  ['daily', {}, true],
  ['daily', { date: '2026-03-01' }, false],
  ['backgroundMeals', { jobIds: [] }, false],
  ['updateMeal', { mealId: id, items: [], portionEaten: 0.5 }, true],
  ['updateMeal', { mealId: id, items: [], portionEaten: 0.3 }, false],
  ['updateMeal', { mealId: id, portionEaten: 0.5 }, false],
  ['searchFoods', { query: ' ' }, true],
  ['relogFood', { foodId: id, requestId: id, grams: 10_000.5 }, false],
  ['relogMeal', { from: { kind: 'favorite', mealId: id }, requestId: id }, false],
])('%s takes %j: %s', async (procedure, input, taken) => {
  const schema = traineeNutritionContract[procedure]['~orpc'].inputSchema;
  expect(await schema?.['~standard'].validate(input)).toHaveProperty(taken ? 'value' : 'issues');
});
