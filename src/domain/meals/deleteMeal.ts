import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import type { SessionTools } from '@/session/sessionObject';
import { DELETE_MEAL_KEY } from './ledger/mealMutations';
import { MEAL_PATIENCE } from './ledger/mealPatience';
import { inTurnOfMeal } from './ledger/mealTurns';
import { forgetLoggedMealPhoto } from './photos/keptPlates';

/** Its record hides the meal from its day at once; it comes back when that fails. */
export const mealDeletion = (api: TraineeApiClient, client: QueryClient) => ({
  mutationKey: DELETE_MEAL_KEY,
  mutationFn: (deletedId: string) =>
    inTurnOfMeal(deletedId, async (mealId) => {
      const answer = await sendAgain(
        (signal) => api.nutrition.deleteMeal({ mealId }, { signal }),
        MEAL_PATIENCE,
      );
      await forgetLoggedMealPhoto(mealId);
      return answer;
    }),
  onSettled: () => happened(client, 'meal'),
});

/** Deletes a meal for whoever is no component. */
export const deleteMeal = ({ api, queryClient }: Pick<SessionTools, 'api' | 'queryClient'>, mealId: string) =>
  queryClient.getMutationCache().build(queryClient, mealDeletion(api, queryClient)).execute(mealId);
