/*
 * Sends a reviewed draft as a mutation, so that its progress lives in the query client's cache and
 * not in a screen. Once the service has accepted it, the meal is marked as arrived, its plates are
 * kept on the device and the photo bytes are uploaded, in that order. Afterwards the meal ledger
 * is invalidated.
 */
import type { MealCorrection, MealPhotoAnswer } from '@/contracts/nutrition/photoReading';
import type { MealPhotoReport } from '@/contracts/nutrition/readingProcedures';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import type { SessionTools } from '@/session/sessionObject';
import { landedDraftId, subjectsOf } from '../flow/flowPhases';
import { getMealPhotoFlow } from '../flow/mealPhotoFlow';
import { seedCommittedDay } from '../ledger/committedDay';
import { mealArrived, mealPhotoCommitted } from '../ledger/mealCommits';
import { invalidateMealLedger, REPORT_MEAL_PHOTO_KEY } from '../ledger/mealMutations';
import type { OptimisticPhotoMeal } from '../ledger/optimisticMeal';
import { moveLoggedMealPhoto } from '../photos/keptPlates';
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

/** Saves a reviewed draft, with its photos while the flow still holds them. */
async function send({ api }: SessionTools, report: MealReport): Promise<MealPhotoReport> {
  const { draftId, corrections, answers, name } = report;
  const flow = getMealPhotoFlow();
  // The flow may have moved on to another draft by now; its shots must not be attached to this
  // meal.
  const plates = landedDraftId(flow) === draftId ? subjectsOf(flow) : [];
  const bodies = await readPlateBodies(plates);
  const answer = await api.nutrition.reportMealPhoto({
    draftId,
    corrections,
    answers,
    ...(name && { name }),
    ...(bodies.length > 0 && { photos: bodies.map(declarationOf) }),
  });
  if (answer.status !== 'committed' && answer.status !== 'added') return answer;
  const { mealId, photoUploads } = answer;
  if (answer.status === 'committed') {
    // The kept photos go over to the new meal's id first, before keepPlates deals with that same
    // id.
    if (answer.replacedMealId) await moveLoggedMealPhoto(answer.replacedMealId, mealId);
    mealPhotoCommitted(draftId, mealId);
  }
  mealArrived(mealId);
  await keepPlates(draftId, mealId, plates);
  // Gets the same bodies that were declared in the request. Nothing here waits for the upload.
  if (photoUploads) uploadPlate(photoUploads, bodies);
  return answer;
}

/** Its record shows the meal in its day, wherever the trainee is by now. Settles when the day has been read anew. */
export const reportMealPhoto = (tools: SessionTools, report: MealReport): Promise<MealPhotoReport> => {
  const { queryClient } = tools;
  const mutation = queryClient.getMutationCache().build(queryClient, {
    mutationKey: REPORT_MEAL_PHOTO_KEY,
    mutationFn: (variables: MealReport) => send(tools, variables),
    // The count starts at 0, so failures 0, 1 and 2 are retried: four attempts at most. Each one
    // runs send from the start and reads the flow again. A changed session ends it at once.
    retry: (failures, error) => failures < MOST_RETRIES && errorCode(error) !== SESSION_CHANGED,
    onSuccess: (answer) => void seedCommittedDay(queryClient, answer),
    // What this returns is awaited before execute settles, unlike the seeding above, which is
    // started and left.
    onSettled: () => invalidateMealLedger(queryClient),
  });
  return mutation.execute(report);
};
