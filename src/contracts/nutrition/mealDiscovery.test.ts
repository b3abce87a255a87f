/*
 * Checks how the meal discovery schemas treat unknown keys, incomplete decisions and serving
 * sizes.
 */
import { sampleRecommendations } from '@/testing/sampleRecipes';
import {
  dinnerTimeDecisionSchema,
  mealRecommendationsSchema,
  pantryPhotoInputSchema,
  recipeFilterChoiceSchema,
  traineeMealDiscoveryContract,
} from './mealDiscovery';

const id = '00000000-0000-4000-8000-000000000001';

// Unknown keys are dropped here, not refused, so an older build can still read an answer that has
// gained a field.
test('recommendations are read whole, without what is new to this build', () => {
  const recommendations = sampleRecommendations();
  expect(mealRecommendationsSchema.parse({ ...recommendations, weather: 'rain' })).toEqual(recommendations);
  expect(recipeFilterChoiceSchema.parse({ maxMinutes: 600, cuisine: 'thai' })).toEqual({ maxMinutes: 600 });
});

// The extra width is refused, unlike the unknown keys above. The text "a" passes, so the shape is
// checked and not whether a picture can be decoded.
test('a photo of the fridge is as strict as one of a meal', () => {
  const image = { imageBase64: 'a', mediaType: 'image/png' };
  expect(pantryPhotoInputSchema.safeParse({ image }).success).toBe(true);
  expect(pantryPhotoInputSchema.safeParse({ image: { ...image, width: 1 } }).success).toBe(false);
});

test.each([
  [{ mode: 'ask' }, true],
  [{ mode: 'kept' }, false],
  [{ mode: 'offer', minutes: 15, evenings: 0 }, false],
])('a dinner time %j is read: %s', (decision, read) => {
  expect(dinnerTimeDecisionSchema.safeParse(decision).success).toBe(read);
});

// 1.25 passes and 1.3 does not, so the step matters as well as the range; 8 is still taken and
// 8.25 is too much.
test.each([
  [1.25, true],
  [8, true],
  [1.3, false],
  [0, false],
  [8.25, false],
])('%d servings can be eaten: %s', async (servings, taken) => {
  const schema = traineeMealDiscoveryContract.consume['~orpc'].inputSchema;
  const input = { recipeId: id, recipeVersionId: id, requestId: id, servings };
  expect(await schema?.['~standard'].validate(input)).toHaveProperty(taken ? 'value' : 'issues');
});
