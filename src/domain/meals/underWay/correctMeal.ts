import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { LoggedMealCorrection } from '@/contracts/nutrition/meals';
import { foodDayNow } from '@/session/days/foodDayNow';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { committedMealId } from '../ledger/mealCommits';
import { writeToMeal } from '../writeToMeal';
import { type MealUnderWay, mealsUnderWay } from './mealsUnderWay';

/** The request id is new for a new sentence, and stays when a sentence is sent again. */
export type MealSentence = { mealId: string; requestId: string; sentence: string };

export const isHeeded = ({ status }: LoggedMealCorrection): boolean =>
  status !== 'unread' && status !== 'not_found';

export const correctMeal = (
  api: TraineeApiClient,
  client: QueryClient,
  { mealId: saidOf, ...said }: MealSentence,
): Promise<LoggedMealCorrection> =>
  writeToMeal(api, client, saidOf, {
    send: (mealId, signal) => api.nutrition.correctMeal({ ...said, mealId }, { signal }),
    // Told that it failed, the trainee would say it in other words, and have it twice.
    insists: true,
  });

/**
 * Corrects a meal by a sentence. One that fails goes back to whoever still waits for it. Else it is sent later, which
 * answers null, as is one that the app was closed over.
 */
export async function correctKept(
  api: TraineeApiClient,
  client: QueryClient,
  said: MealSentence,
  isAwaited = () => true,
): Promise<LoggedMealCorrection | null> {
  const isSame = (one: MealUnderWay) =>
    one.kind === 'correction' &&
    one.sentence === said.sentence &&
    committedMealId(one.mealId) === committedMealId(said.mealId);
  // Whoever finds the meal as it was may say it once more.
  const { requestId } = mealsUnderWay.all().find(isSame) ?? said;
  mealsUnderWay.begin({ kind: 'correction', localDate: foodDayNow(client), ...said, requestId });
  try {
    const answer = await correctMeal(api, client, { ...said, requestId });
    mealsUnderWay.end(requestId);
    return answer;
  } catch (error) {
    if (mayStillGoThrough(error) && !isAwaited()) {
      mealsUnderWay.leave(requestId);
      return null;
    }
    mealsUnderWay.end(requestId);
    throw error;
  }
}
