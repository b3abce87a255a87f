import { randomUUID } from 'node:crypto';
import { FAVORITE_MEALS_MAX, LOVED_MEALS_OFFERED } from '@/contracts/nutrition/limits';
import { clock } from '../../clock';
import { todayOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { ledgerOf, loggedMealOf, logMeal } from './ledger';

const { nutrition: procedures } = signedIn;

/** A meal as its day shows it. */
const shownMeal = (trainee: Trainee, mealId: string, origin: string) => {
  const logged = loggedMealOf(trainee, mealId);
  return logged && ledgerOf(trainee, logged.localDate, origin).meals.find(({ id }) => id === mealId);
};

const favoriteMeals = procedures.favoriteMeals.handler(({ context: { trainee, origin } }) => ({
  saved: trainee.nutrition.favorites,
  loved: trainee.meals
    .filter(({ meal }) => meal.aftermath?.rating === 'loved')
    .slice(-LOVED_MEALS_OFFERED)
    .map(({ meal }) => ({ mealId: meal.id, meal: shownMeal(trainee, meal.id, origin) ?? meal })),
}));

const saveFavoriteMeal = procedures.saveFavoriteMeal.handler(
  ({ input: { mealId }, context: { trainee, origin } }) => {
    const { favorites } = trainee.nutrition;
    const known = favorites.find(({ sourceMealId }) => sourceMealId === mealId);
    if (known) return { status: 'saved' as const, favorite: known };
    const meal = shownMeal(trainee, mealId, origin);
    if (!meal) return { status: 'not_found' as const };
    if (favorites.length >= FAVORITE_MEALS_MAX) return { status: 'full' as const };
    const favorite = { id: randomUUID(), meal, sourceMealId: mealId, savedAt: clock.now().toISOString() };
    favorites.unshift(favorite);
    return { status: 'saved' as const, favorite };
  },
);

const removeFavoriteMeal = procedures.removeFavoriteMeal.handler(
  ({ input: { favoriteMealId }, context: { trainee } }) => {
    const { favorites } = trainee.nutrition;
    trainee.nutrition.favorites = favorites.filter(({ id }) => id !== favoriteMealId);
    const removed = trainee.nutrition.favorites.length < favorites.length;
    return { status: removed ? ('removed' as const) : ('not_found' as const) };
  },
);

const relogMeal = procedures.relogMeal.handler(({ input, context: { trainee, origin } }) => {
  const { from, requestId, localDate = todayOf(trainee) } = input;
  const { favorites, relogged } = trainee.nutrition;
  const answer = (mealId: string) => ({
    status: 'logged' as const,
    mealId,
    day: ledgerOf(trainee, localDate, origin),
  });
  // What it was made from may have gone since.
  const known = relogged[requestId];
  if (known) return answer(known);
  const logged = from.kind === 'meal' ? loggedMealOf(trainee, from.mealId) : undefined;
  const meal =
    from.kind === 'meal' ? logged?.meal : favorites.find(({ id }) => id === from.favoriteMealId)?.meal;
  if (!meal) return { status: 'not_found' as const };
  const { name, totals, items, insight, imageUrl, imageKind, fromRecipe, recipeVersionId } = meal;
  const again = { name, totals, items, insight, imageUrl, imageKind, fromRecipe, recipeVersionId };
  const { id } = logMeal(trainee, localDate, again, logged?.pictures);
  relogged[requestId] = id;
  return answer(id);
});

export const favourites = { favoriteMeals, saveFavoriteMeal, removeFavoriteMeal, relogMeal };
