/*
 * Reports the reviewed meal to the service and carries the result into the flow. A hold, taken
 * before the request, tells later whether the flow is still at this very save, for the trainee may
 * have left it meanwhile. The capture follows the shots beside it: it is ended when the matter is
 * settled, or left to mealsUnderWay when nobody is there to try again.
 */
import { MEAL_NAME_MAX_CHARS } from '@/contracts/nutrition/limits';
import { t } from '@/session/i18n/t';
import { heedFailure } from '@/session/sending/tellFailure';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import type { SessionTools } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { EMPTY_MEAL_CORRECTIONS } from '../amounts/corrections';
import type { ReviewPhase } from '../flow/flowPhases';
import {
  beginMealPhotoSave,
  getMealPhotoFlow,
  isSavingUnder,
  mealPhotoRevised,
  mealPhotoSaved,
  mealPhotoSaveFailed,
} from '../flow/mealPhotoFlow';
import { OPTIMISTIC_MEAL_PREFIX } from '../ledger/optimisticMeal';
import { mealsUnderWay } from '../underWay/mealsUnderWay';
import { reportMealPhoto } from '../underWay/reportMealPhoto';
import { reportOf } from './reportOf';

const say = (key: 'saveFailed' | 'expired' | 'nothingToLog') =>
  showToast(t(`app:nutrition.photo.${key}`), { tone: 'failure' });

const isOver = () => getMealPhotoFlow().phase === 'idle';

interface SaveOptions {
  name?: string | null;
  /** Under which the shots are kept on the device until the meal is logged. */
  capture: string | null;
}

/** Saves the reviewed meal, and tells what came in its way. Null unless it was logged. */
export async function saveDraft(
  tools: SessionTools,
  review: ReviewPhase,
  { name: typedName, capture }: SaveOptions,
): Promise<string | null> {
  // Nothing is begun for a stale review, during a revision, or while answers are still unapplied.
  if (getMealPhotoFlow() !== review || review.revising || review.unappliedAnswers?.length) return null;
  const { reading, subjects, manual, corrections = EMPTY_MEAL_CORRECTIONS } = review;
  const { draftId, mealName, committed } = reading;
  const { states, pins, answers } = corrections;
  // It may have begun as the names of all its foods.
  const name = typedName?.trim().slice(0, MEAL_NAME_MAX_CHARS).trim() || undefined;
  // A blank name, or the one that the reading already has, is left out of the report.
  const named = name && name !== mealName ? { name } : {};
  const plateUri = subjects[0]?.uri;

  // A meal that the service has committed goes by its real id; else a prefix and the draft id
  // stand in for it.
  const hold = beginMealPhotoSave(corrections, committed?.mealId ?? OPTIMISTIC_MEAL_PREFIX + draftId);
  if (capture !== null) mealsUnderWay.tell(capture, { name: named.name });
  const report = {
    ...reportOf(review),
    ...named,
    ...(!manual && {
      optimistic: { reading, states, pins, answers, ...named, ...(plateUri && { plateUri }) },
    }),
  };
  /** Nobody is there any more who could save again: the shots go the way of a meal that the app was closed over. */
  const passOn = (): boolean => {
    // While the flow is still at this save the trainee can try again, and without a capture there
    // is nothing to leave.
    if (capture === null || isSavingUnder(hold)) return false;
    mealsUnderWay.leave(capture);
    return true;
  };
  try {
    const answer = await reportMealPhoto(tools, report, subjects);
    if (answer.status === 'needs_clarification') {
      // The save has to be taken back first; only then does the review get the new questions.
      if (!passOn() && mealPhotoSaveFailed(hold)) {
        mealPhotoRevised(answer, corrections);
        showToast(t('app:nutrition.photo.stillAsking'), { tone: 'notice' });
      }
      return null;
    }
    if (capture !== null) mealsUnderWay.end(capture);
    if (answer.status === 'committed' || answer.status === 'added') {
      // A manual meal whose flow has moved on gives null although it was logged; any other gives
      // its id.
      return mealPhotoSaved(hold, answer.mealId) || !manual ? answer.mealId : null;
    }
    // The service has logged nothing. That is told at this save or when the flow is idle, but not
    // over another meal's flow.
    if (mealPhotoSaved(hold, null) || isOver()) {
      say(answer.status === 'expired' ? 'expired' : 'nothingToLog');
    }
    return null;
  } catch (error) {
    if (!heedFailure('meal-photo', 'reportMealPhoto', error)) {
      hold.dispose();
      return null;
    }
    // The request may have reached the service all the same, so it is passed on rather than called
    // a failure.
    if (mayStillGoThrough(error) && passOn()) {
      showToast(t('app:nutrition.background.later'), { tone: 'notice' });
      return null;
    }
    // The capture is kept only while the trainee is still at this save and can repeat it.
    if (capture !== null && !isSavingUnder(hold)) mealsUnderWay.end(capture);
    if (mealPhotoSaveFailed(hold) || isOver()) say('saveFailed');
    return null;
  }
}
