import { mealSuperseded } from './ledger/mealCommits';
import { moveLoggedMealPhoto } from './photos/keptPlates';

/** The service may put a new meal in the place of a changed one. Pages, the day and the photos follow it. */
export async function followMeal(from: string, to: string): Promise<void> {
  mealSuperseded(from, to);
  await moveLoggedMealPhoto(from, to);
}
