/*
 * Sends the trainee's final word on a photographed draft and, once the service has logged it, ties
 * the draft's local traces and plates to the new meal. reportMealPhoto runs send as a mutation in
 * the query cache, so the work doesn't hang on a mounted screen.
 */
import type { MealCorrection, MealPhotoAnswer } from '@/contracts/nutrition/photoReading';
import type { MealPhotoReport } from '@/contracts/nutrition/readingProcedures';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { happened } from '@/session/query/events';
import type { SessionTools } from '@/session/sessionObject';
import { followMeal } from '../followMeal';
import { seedCommittedDay } from '../ledger/committedDay';
import { mealArrived, mealLanded, mealPhotoCommitted } from '../ledger/mealCommits';
import { REPORT_MEAL_PHOTO_KEY } from '../ledger/mealMutations';
import type { OptimisticPhotoMeal } from '../ledger/optimisticMeal';
import type { MealPhotoSubject } from '../photos/mealPhotoSubject';
import { declarationOf, readPlateBodies, uploadPlate } from '../photos/plateUpload';
import { keepPlates } from './keepPlates';

type MealReport = {
  draftId: string;
  corrections: MealCorrection[];
  answers: MealPhotoAnswer[];
  name?: string;
  /** Shows the meal in today at once; it stays on the device. */
  optimistic?: OptimisticPhotoMeal;
};

const MOST_RETRIES = 3;

async function send(
  { api }: SessionTools,
  report: MealReport,
  plates: readonly MealPhotoSubject[],
): Promise<MealPhotoReport> {
  const { draftId, corrections, answers, name } = report;
  // Read before the request, which declares these photos; the same bodies are uploaded after the
  // answer.
  const bodies = await readPlateBodies(plates);
  const answer = await api.nutrition.reportMealPhoto({
    draftId,
    corrections,
    answers,
    ...(name && { name }),
    ...(bodies.length > 0 && { photos: bodies.map(declarationOf) }),
  });
  // Any other answer made no meal, so nothing below may run for it.
  if (answer.status !== 'committed' && answer.status !== 'added') return answer;
  const { mealId, photoUploads } = answer;
  if (answer.status === 'committed') {
    // Awaited first, so that the replaced meal's id leads to the new one before the draft is
    // marked as committed.
    if (answer.replacedMealId) await followMeal(answer.replacedMealId, mealId);
    mealPhotoCommitted(draftId, mealId);
  }
  mealArrived(mealId);
  await keepPlates(draftId, mealId, plates);
  // Not waited for: the report counts as answered while the photos are still on their way.
  if (photoUploads) uploadPlate(photoUploads, bodies);
  return answer;
}

/**
 * Saves a reviewed draft with its photos. Its record shows the meal in its day, wherever the trainee is by now. Settles
 * when the day has been read anew.
 */
export const reportMealPhoto = (
  tools: SessionTools,
  report: MealReport,
  plates: readonly MealPhotoSubject[],
): Promise<MealPhotoReport> => {
  const { queryClient } = tools;
  const mutation = queryClient.getMutationCache().build(queryClient, {
    mutationKey: REPORT_MEAL_PHOTO_KEY,
    // A retry repeats all of send: should keepPlates fail after the answer, the report goes out
    // again under the same draftId.
    mutationFn: (variables: MealReport) => send(tools, variables, plates),
    // The count starts at 0, so 0, 1 and 2 allow three retries, four attempts in all.
    retry: (failures, error) => failures < MOST_RETRIES && errorCode(error) !== SESSION_CHANGED,
    onSuccess(answer, { draftId }) {
      // Its day may have ended meanwhile: then today never shows it.
      if (seedCommittedDay(queryClient, answer)) mealLanded(draftId);
    },
    onSettled: () => happened(queryClient, 'meal'),
  });
  return mutation.execute(report);
};
