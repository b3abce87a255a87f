/*
 * Serves the recipe procedures: suggestions for the day, dishes from a pantry, a single recipe,
 * and logging one as eaten. Suggestions come from the recommender and get their pictures for the
 * request's origin on the way out. State lives on the trainee: pantry searches teach the dinner
 * time, eaten recipes are remembered by request, and photo readings are counted by the hour.
 */
import { ORPCError } from '@orpc/server';
import { clock } from '../../clock';
import { todayOf } from '../../days';
import { signedIn } from '../../procedures';
import { loggedMealOf, logMeal } from '../nutrition/ledger';
import { avoidedBy, isEatenBy, isInTheBook } from './avoided';
import { dinnerTimes, learnDinnerTime } from './dinnerTime';
import { recipeOf } from './recipeBook';
import { pictured } from './recipePictures';
import { dishesFrom, occasionOf, recommendedFor, remainingOf } from './recommend';

const { mealDiscovery: procedures } = signedIn;

const SUGGESTIONS = 3;

const recommendations = procedures.recommendations.handler(({ input, context: { trainee, origin } }) => ({
  context: { localDate: todayOf(trainee), occasion: occasionOf(trainee), remaining: remainingOf(trainee) },
  budget: { kcal: null, proteinG: null, reasonCodes: [] },
  appliedPreferences: avoidedBy(trainee)
    .filter(isInTheBook)
    .map(({ label }) => label),
  recipes: recommendedFor(trainee, input).map(pictured(origin)),
}));

const todaySuggestions = procedures.todaySuggestions.handler(({ context: { trainee, origin } }) => ({
  remainingKcal: remainingOf(trainee).kcal,
  occasion: occasionOf(trainee),
  recipes: recommendedFor(trainee).slice(0, SUGGESTIONS).map(pictured(origin)),
}));

const fromPantry = procedures.fromPantry.handler(({ input, context: { trainee, origin } }) => {
  // Learned before the search, so the choice counts even when no dish is found.
  learnDinnerTime(trainee, input.timeChip);
  return { recipes: dishesFrom(trainee, input).slice(0, SUGGESTIONS).map(pictured(origin)) };
});

const recipe = procedures.recipe.handler(({ input, context: { trainee, origin }, errors }) => {
  const known = recipeOf(input.recipeId, input.recipeVersionId);
  if (!known) throw errors.RECIPE_NOT_FOUND();
  const avoided = avoidedBy(trainee);
  // Builds new ingredient objects, leaving the shared recipe book unchanged. An ingredient without
  // recorded substitutes gets null, one whose substitutes are all avoided an empty list.
  const ingredients = known.ingredients.map((one) => ({
    ...one,
    substitutions: one.substitutions?.filter((other) => isEatenBy(avoided, other)) ?? null,
  }));
  return pictured(origin)({ ...known, ingredients });
});

const consume = procedures.consume.handler(({ input, context: { trainee } }) => {
  // Makes a repeated request harmless: the same `requestId` logs no second meal. If that meal is
  // no longer found, the answer is still `logged`, but with a null id.
  const eaten = trainee.eatenRecipes[input.requestId];
  if (eaten) return { status: 'logged' as const, mealId: loggedMealOf(trainee, eaten) ? eaten : null };
  const known = recipeOf(input.recipeId, input.recipeVersionId);
  if (!known) return { status: 'not_found' as const, mealId: null };
  if (!known.isLoggable) return { status: 'not_loggable' as const, mealId: null };
  const servings = input.servings ?? 1;
  const { kcal, proteinG, carbsG, fatG, fiberG } = known.nutrition;
  // Scales to the servings eaten and rounds to a tenth: 12.5 g at half a serving is 6.25, told as
  // 6.3.
  const share = (amount: number) => Math.round(amount * servings * 10) / 10;
  const meal = logMeal(trainee, todayOf(trainee), {
    name: known.nameHe,
    totals: {
      kcal: share(kcal),
      proteinG: share(proteinG),
      carbsG: share(carbsG),
      fatG: share(fatG),
      fiberG: fiberG === null ? null : share(fiberG),
    },
    items: [],
    fromRecipe: true,
    recipeVersionId: input.recipeVersionId,
  });
  // Stored only after logging, since the id comes from the new meal.
  trainee.eatenRecipes[input.requestId] = meal.id;
  return { status: 'logged' as const, mealId: meal.id };
});

const FRIDGE = ['ביצים', 'עגבניות', 'פסטה', 'טונה', 'יוגורט', 'גבינה'];
const READINGS_AN_HOUR = 3;
const HOUR_MS = 3_600_000;

/** Every photo shows the same fridge. */
const readPantryPhoto = procedures.readPantryPhoto.handler(({ context: { trainee } }) => {
  const { dinner } = trainee;
  const now = clock.now().getTime();
  // A sliding hour: older readings are dropped first, and as new ones are appended, the first that
  // remains is the oldest.
  dinner.readings = dinner.readings.filter((reading) => now - reading.getTime() < HOUR_MS);
  const [oldest] = dinner.readings;
  if (oldest && dinner.readings.length >= READINGS_AN_HOUR) {
    // The wait lasts until the oldest reading expires: made 50 minutes ago, it leaves 600 seconds.
    // A refused attempt isn't recorded, so trying again doesn't prolong it.
    const retryAfterSeconds = Math.ceil((oldest.getTime() + HOUR_MS - now) / 1000);
    throw new ORPCError('TOO_MANY_REQUESTS', { status: 429, data: { retryAfterSeconds } });
  }
  dinner.readings.push(new Date(now));
  return { kind: 'pantry' as const, items: FRIDGE };
});

export const mealDiscovery = {
  recommendations,
  todaySuggestions,
  fromPantry,
  readPantryPhoto,
  recipe,
  consume,
  ...dinnerTimes,
};
