import type {
  MealOccasion,
  PantryInput,
  RecipeFilterChoice,
  RecommendedRecipe,
} from '@/contracts/nutrition/mealDiscovery';
import { hourOf, todayOf } from '../../days';
import { speaksOf } from '../../hebrewWords';
import type { Trainee } from '../../trainee';
import { mealsOfDay, totalsOfDay } from '../nutrition/ledger';
import { targetsOf } from '../nutrition/targets';
import { avoidedBy } from './avoided';
import { type BookRecipe, RECIPE_BOOK } from './recipeBook';

const HIGH_PROTEIN_G = 25;
const HIGH_FIBER_G = 8;

export function occasionOf(trainee: Trainee): MealOccasion {
  const hour = hourOf(trainee);
  if (hour >= 4 && hour < 11) return 'breakfast';
  if (hour < 16 && hour >= 11) return 'lunch';
  return hour >= 16 && hour < 18 ? 'snack' : 'dinner';
}

/** What the day's targets leave after its meals; nothing is told without a target or a meal's part of the sum. */
export function remainingOf(trainee: Trainee) {
  const targets = targetsOf(trainee);
  const meals = mealsOfDay(trainee, todayOf(trainee));
  const eaten = totalsOfDay(trainee, todayOf(trainee));
  const left = (nutrient: 'kcal' | 'proteinG' | 'carbsG' | 'fatG') => {
    const target = targets?.[nutrient];
    const isKnown = target != null && meals.every(({ totals }) => totals[nutrient] !== null);
    return isKnown ? Math.max(0, Math.round(target) - Math.round(eaten[nutrient])) : null;
  };
  return {
    kcal: left('kcal'),
    proteinG: left('proteinG'),
    carbsG: left('carbsG'),
    fatG: left('fatG'),
    fiberG: null,
  };
}

/** Whether a dish is called so, or something that goes into it: "ביצה" finds what is made of "ביצים". */
const mentions = ({ nameHe, ingredients }: BookRecipe, word: string): boolean =>
  [nameHe, ...ingredients.map(({ labelHe }) => labelHe)].some(
    (text) => text.includes(word) || speaksOf(text, word),
  );

function matches(recipe: BookRecipe, choice: RecipeFilterChoice): boolean {
  const { mealType, query, dietTags = [], kosherClass, excludeAllergens = [], maxMinutes } = choice;
  const meal = mealType === 'afternoon' ? 'snack' : mealType;
  return (
    (!meal || recipe.meals.includes(meal)) &&
    (!query || mentions(recipe, query)) &&
    dietTags.every((tag) => recipe.dietTags.includes(tag)) &&
    (!kosherClass || recipe.kosherClass === kosherClass) &&
    !excludeAllergens.some((allergen) => recipe.allergens.includes(allergen)) &&
    (!maxMinutes || recipe.totalMinutes <= maxMinutes)
  );
}

/** The dishes that a trainee eats, those first for which most speaks. */
export function suitableFor(
  trainee: Trainee,
  choice: RecipeFilterChoice = {},
): (BookRecipe & RecommendedRecipe)[] {
  const remaining = remainingOf(trainee);
  const occasion = occasionOf(trainee);
  const avoided = avoidedBy(trainee);
  const reasonsFor = ({ meals, nutrition }: BookRecipe): RecommendedRecipe['reasonCodes'] => [
    ...(meals.includes(occasion) ? (['MATCHES_MEAL'] as const) : []),
    ...(remaining.kcal !== null && nutrition.kcal <= remaining.kcal
      ? (['FITS_CALORIE_BUDGET'] as const)
      : []),
    ...(nutrition.proteinG >= HIGH_PROTEIN_G ? (['HIGH_PROTEIN'] as const) : []),
    ...((nutrition.fiberG ?? 0) >= HIGH_FIBER_G ? (['HIGH_FIBER'] as const) : []),
  ];
  return RECIPE_BOOK.filter((recipe) => matches(recipe, choice) && !avoided.some(({ isIn }) => isIn(recipe)))
    .map((recipe) => ({ ...recipe, reasonCodes: reasonsFor(recipe) }))
    .sort((a, b) => b.reasonCodes.length - a.reasonCodes.length);
}

/** Those of them for which the day has room. */
export function recommendedFor(trainee: Trainee, choice?: RecipeFilterChoice) {
  const { kcal } = remainingOf(trainee);
  return suitableFor(trainee, choice).filter(({ nutrition }) => kcal === null || nutrition.kcal <= kcal);
}

/** Nobody names them, and every kitchen has them. */
const STAPLES = ['שמן', 'שום', 'לימון', 'מים'];

/** What can be made of the foods at home, that first for which the least is missing. */
export function dishesFrom(trainee: Trainee, { items, exclude = [], maxMinutes }: PantryInput) {
  const isNamed = (food: string) => items.some((item) => speaksOf(food, item));
  // Dinner is eaten on a full day too.
  return suitableFor(trainee, { maxMinutes })
    .filter(({ recipeId }) => !exclude.includes(recipeId))
    .map((recipe) => {
      const needed = recipe.ingredients
        .filter(({ labelHe, optional }) => !optional && !STAPLES.some((staple) => labelHe.startsWith(staple)))
        .map(({ labelHe }) => labelHe);
      return { ...recipe, needed, missing: needed.filter((food) => !isNamed(food)) };
    })
    .filter(({ needed, missing }) => missing.length < needed.length)
    .sort((a, b) => a.missing.length - b.missing.length);
}
