import type { MealReading } from '@/contracts/nutrition/photoReading';
import type { SessionTools } from '@/session/sessionObject';
import { takeBackMeal } from '../deleteMeal';
import { holdsReading, type MealPhotoFlow, subjectsOf } from '../flow/flowPhases';
import { closeMealPhotoFlow, getMealPhotoFlow } from '../flow/mealPhotoFlow';
import { seedDay } from '../ledger/committedDay';
import { isCommittedMeal, mealArrived, mealPhotoCommitted } from '../ledger/mealCommits';
import { keepPlates } from '../underWay/keepPlates';

/**
 * The service may log a meal while it is still being read or revised. It stands in the day from then on; when the
 * trainee has left that reading meanwhile, it goes again.
 */
export function landCommitted(
  tools: SessionTools,
  draftId: string,
  committed: MealReading['committed'],
  isWanted: (flow: MealPhotoFlow) => boolean,
): void {
  if (!committed) return;
  const { mealId, day } = committed;
  const flow = getMealPhotoFlow();
  if (isWanted(flow)) {
    mealPhotoCommitted(draftId, mealId);
    seedDay(tools.queryClient, day);
    mealArrived(mealId);
    keepPlates(draftId, mealId, subjectsOf(flow));
    return;
  }
  // The same capture may have been read twice, and its meal have landed by the other reading.
  if (isCommittedMeal(mealId)) return;
  takeBackMeal(tools, mealId);
}

/** Ends the flow without a meal: one that the service has logged already goes again. A saved one stays. */
export function discardMealPhoto(tools: SessionTools): void {
  const flow = getMealPhotoFlow();
  closeMealPhotoFlow();
  if (!holdsReading(flow) || flow.phase === 'saving' || flow.manual) return;
  const { committed } = flow.reading;
  if (committed) takeBackMeal(tools, committed.mealId);
}
