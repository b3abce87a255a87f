import type { MealReading } from '@/contracts/nutrition/photoReading';
import { heedFailure } from '@/session/sending/tellFailure';
import type { SessionTools } from '@/session/sessionObject';
import { type MealPhotoFlow, subjectsOf } from '../flow/flowPhases';
import { getMealPhotoFlow } from '../flow/mealPhotoFlow';
import { seedDay } from '../ledger/committedDay';
import { isCommittedMeal, mealArrived, mealPhotoCommitted } from '../ledger/mealCommits';
import { keepPlates } from './keepPlates';

/**
 * The service may log a meal while it is still being read or revised. It stands in the day from then on; when the
 * trainee has left that reading meanwhile, it goes again.
 */
export function landCommitted(
  { api, queryClient }: SessionTools,
  draftId: string,
  committed: MealReading['committed'],
  isWanted: (flow: MealPhotoFlow) => boolean,
): void {
  if (!committed) return;
  const { mealId, day } = committed;
  const flow = getMealPhotoFlow();
  if (isWanted(flow)) {
    mealPhotoCommitted(draftId, mealId);
    seedDay(queryClient, day);
    mealArrived(mealId);
    keepPlates(draftId, mealId, subjectsOf(flow));
    return;
  }
  // The same capture may have been read twice, and its meal have landed by the other reading.
  if (isCommittedMeal(mealId)) return;
  api.nutrition
    .deleteMeal({ mealId })
    .catch((error: unknown) => heedFailure('meal-photo', 'undoing a dismissed eager commit', error));
}
