import { EMPTY_MEAL_CORRECTIONS } from '../amounts/corrections';
import type { MealPhotoFlow, ReviewPhase } from '../flow/flowPhases';

const MACROS = ['kcal', 'proteinG', 'carbsG', 'fatG'] as const;

/** Every amount and every main value is known, or the service has logged the meal already. */
const isComplete = ({ reading: { committed, items, totals } }: ReviewPhase): boolean =>
  committed !== undefined ||
  (items.every(({ grams }) => grams !== null) && MACROS.every((macro) => totals[macro] !== null));

/** The trainee looks the meal over and saves it; else it saves itself. */
export const needsTrainee = (flow: MealPhotoFlow): boolean =>
  flow.phase === 'review' &&
  Boolean(flow.manual || flow.waits || flow.saveFailed || flow.unappliedAnswers?.length);

/** What becomes of a review next, when nobody is at it; null while an answer of the service is awaited. */
export function nextStep(review: ReviewPhase): 'save' | 'wait' | null {
  if (needsTrainee(review) || review.settling || review.revising) return null;
  return isComplete(review) ? 'save' : 'wait';
}

/** There are answers that the service hasn't had, or not in vain. */
export const hasAnswersToSend = ({
  corrections = EMPTY_MEAL_CORRECTIONS,
  failedAnswers,
}: ReviewPhase): boolean =>
  Object.keys(corrections.answers).length > 0 && corrections.answers !== failedAnswers;
