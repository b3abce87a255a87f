import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import { tellFailure } from '@/session/sending/tellFailure';
import type { SessionTools } from '@/session/sessionObject';
import { DELETE_MEAL_KEY } from './ledger/mealMutations';
import { MEAL_PATIENCE } from './ledger/mealPatience';
import { inTurnOfMeal } from './ledger/mealTurns';
import { forgetLoggedMealPhoto } from './photos/keptPlates';

/** Its record hides the meal from its day at once; it comes back when that fails, and the trainee hears of it. */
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
  onError: (error: unknown) => tellFailure('meals', 'deleteMeal', error, t('app:loggedMeal.deleteFailed')),
  onSettled: () => happened(client, 'meal'),
});

/** Takes back a meal that the trainee has left, for whoever is no component. */
export function takeBackMeal({ api, queryClient }: SessionTools, mealId: string): void {
  const deletion = queryClient.getMutationCache().build(queryClient, mealDeletion(api, queryClient));
  deletion.execute(mealId).catch(() => {});
}
