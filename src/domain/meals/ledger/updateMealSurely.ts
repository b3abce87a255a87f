import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { LoggedMealUpdate } from '@/contracts/nutrition/meals';
import { sendAgain } from '@/session/sending/sendAgain';
import { findSuccessor } from './findSuccessor';
import { MEAL_PATIENCE } from './mealPatience';

type Update = Parameters<TraineeApiClient['nutrition']['updateMeal']>[0];

/**
 * A change whose answer got lost is sent again, by us or by the browser. When it had been made, the meal stands under a
 * new id by then, and the service knows the one before no more.
 */
export async function updateMealSurely(
  api: TraineeApiClient,
  client: QueryClient,
  change: Update,
): Promise<LoggedMealUpdate> {
  const look = async (): Promise<LoggedMealUpdate | undefined> => {
    const mealId = await findSuccessor(api, client, change.mealId);
    return mealId === undefined ? undefined : { status: 'updated', mealId };
  };
  const answer = await sendAgain((signal) => api.nutrition.updateMeal(change, { signal }), {
    ...MEAL_PATIENCE,
    whatHappened: look,
  });
  return answer.status === 'not_found' ? ((await look()) ?? answer) : answer;
}
