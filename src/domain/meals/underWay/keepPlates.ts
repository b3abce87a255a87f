import { committedMealId } from '../ledger/mealCommits';
import { rememberLoggedMealPhoto } from '../photos/keptPlates';
import type { MealPhotoSubject } from '../photos/mealPhotoSubject';

/** Draft id to whether its plates are kept. */
const kept = new Map<string, Promise<boolean>>();

/** Keeps a draft's photos with its meal, once, although both the reading and the report bring the meal. */
export async function keepPlates(
  draftId: string,
  mealId: string,
  subjects: readonly MealPhotoSubject[],
): Promise<void> {
  if (subjects.length === 0 || (await kept.get(draftId))) return;
  // It may have been changed since the service logged it.
  const keeping = rememberLoggedMealPhoto(committedMealId(mealId), subjects);
  kept.set(draftId, keeping);
  if (!(await keeping)) kept.delete(draftId);
}
