import type { MealRecommendations, RecommendedRecipe } from '@/contracts/nutrition/mealDiscovery';

// Recipes for tests.

export const sampleRecipe = (changes: Partial<RecommendedRecipe> = {}): RecommendedRecipe => ({
  recipeId: '4ec19e00-0000-4000-8000-000000000001',
  recipeVersionId: '4ec19e00-0000-4000-8000-000000000002',
  nameHe: 'שקשוקה',
  descriptionHe: 'ביצים ברוטב עגבניות',
  imageUrl: null,
  imageBlurhash: null,
  totalMinutes: 20,
  nutrition: { kcal: 320, proteinG: 21, carbsG: 18, fatG: 17, fiberG: 5 },
  reasonCodes: ['HIGH_PROTEIN'],
  kosherClass: 'pareve',
  dietTags: ['vegetarian'],
  allergens: ['egg'],
  ...changes,
});

export const sampleRecommendations = (changes: Partial<MealRecommendations> = {}): MealRecommendations => ({
  context: {
    localDate: '2026-03-01',
    occasion: 'dinner',
    remaining: { kcal: 700, proteinG: 45, carbsG: null, fatG: null, fiberG: null },
  },
  budget: { kcal: { min: 450, target: 600, max: 700 }, proteinG: null, reasonCodes: ['PROTEIN_GAP'] },
  appliedPreferences: ['בלי כוסברה'],
  recipes: [sampleRecipe()],
  ...changes,
});
