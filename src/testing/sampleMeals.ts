import type { DailyLedger, Meal, MealItem } from '@/contracts/nutrition/ledger';
import type { MealReading } from '@/contracts/nutrition/photoReading';
import type { ReadingItem, ReadingQuestion } from '@/contracts/nutrition/readingItems';

// A day's meals and a photo reading for tests.

const CHICKEN = { kcal: 248, proteinG: 46, fatG: 5, fiberG: 0 };

export const sampleMealItem = (changes: Partial<MealItem> = {}): MealItem => ({
  id: 'chicken',
  name: 'חזה עוף',
  quantityText: '150 גרם',
  grams: 150,
  unit: 'g',
  totals: { ...CHICKEN, carbsG: 0 },
  pricedBy: 'bank',
  amountFrom: 'stated',
  matchConfidence: 0.9,
  photo: { plate: 0, box: [120, 200, 640, 710] },
  ...changes,
});

export const sampleMeal = (changes: Partial<Meal> = {}): Meal => ({
  id: '3ea10000-0000-4000-8000-000000000001',
  name: 'עוף ואורז',
  occurredAt: '2026-03-01T10:30:00.000Z',
  source: 'app',
  imageUrl: 'https://photos.example/meal.jpg',
  imageKind: 'photo',
  totals: { ...CHICKEN, carbsG: 0 },
  items: [sampleMealItem()],
  aftermath: { fullness: 'satisfied', bodyFeel: null, rating: 'loved', portionEaten: 1 },
  ...changes,
});

export const sampleLedger = (changes: Partial<DailyLedger> = {}): DailyLedger => ({
  coachingEligible: true,
  availability: 'available',
  localDate: '2026-03-01',
  isToday: true,
  targets: { kcal: 2100, proteinG: 150, carbsG: 210, fatG: 70, fiberG: 30, source: 'computed' },
  totals: { ...CHICKEN, carbsG: 0 },
  meals: [sampleMeal()],
  mealsTarget: 4,
  steps: { reported: 6200, goal: 8000 },
  ...changes,
});

export const sampleReadingItem = (changes: Partial<ReadingItem> = {}): ReadingItem => ({
  id: 'chicken',
  label: 'חזה עוף',
  grams: 150,
  certainty: 'certain',
  kind: 'food',
  ...CHICKEN,
  carbG: 0,
  per100g: { kcal: 165, proteinG: 31, carbG: 0, fatG: 3.6 },
  matched: true,
  assumption: null,
  region: { box: [120, 200, 640, 710] },
  ...changes,
});

export const sampleQuestion = (changes: Partial<ReadingQuestion> = {}): ReadingQuestion => ({
  id: 'portion',
  prompt: 'כמה מהמנה אכלת?',
  options: ['הכול', 'חצי'],
  targetItemId: null,
  amountFactors: { חצי: 0.5 },
  amountScope: 'plate',
  optionPer100g: {},
  optionNutrients: {},
  answerShape: { kind: 'share' },
  ...changes,
});

export const sampleReading = (changes: Partial<MealReading> = {}): MealReading => ({
  status: 'read',
  draftId: 'd4af7000-0000-4000-8000-000000000001',
  items: [sampleReadingItem()],
  totals: { ...CHICKEN, carbsG: 0 },
  questions: [sampleQuestion()],
  servedForSeveral: false,
  mealName: 'חזה עוף',
  ...changes,
});
