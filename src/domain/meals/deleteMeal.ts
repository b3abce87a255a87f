import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { foodDayNow } from '@/session/days/foodDayNow';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { tellFailure } from '@/session/sending/tellFailure';
import type { SessionTools } from '@/session/sessionObject';
import { forgetLostLogs } from './ledger/logOnce';
import { DELETE_MEAL_KEY } from './ledger/mealMutations';
import { forgetLoggedMealPhoto } from './photos/keptPlates';
import { mealsUnderWay } from './underWay/mealsUnderWay';
import { writeToMeal } from './writeToMeal';

/** Its record hides the meal from its day at once; it comes back when that fails, and the trainee hears of it. */
export const mealDeletion = (api: TraineeApiClient, client: QueryClient) => ({
  mutationKey: DELETE_MEAL_KEY,
  mutationFn(deletedId: string) {
    // Should the app be closed over it, the next start deletes the meal.
    mealsUnderWay.begin({ kind: 'deletion', requestId: deletedId, localDate: foodDayNow(client) });
    const deletion = writeToMeal(api, client, deletedId, {
      async send(mealId, signal) {
        const answer = await api.nutrition.deleteMeal({ mealId }, { signal });
        await forgetLoggedMealPhoto(mealId);
        return answer;
      },
    });
    return deletion.finally(() => mealsUnderWay.end(deletedId));
  },
  onSuccess: forgetLostLogs,
  onError: (error: unknown) => tellFailure('meals', 'deleteMeal', error, t('app:loggedMeal.deleteFailed')),
  onSettled: () => happened(client, 'meal'),
});

/** Takes back a meal that the trainee has left, for whoever is no component. */
export function takeBackMeal(
  { api, queryClient }: Pick<SessionTools, 'api' | 'queryClient'>,
  mealId: string,
): void {
  const deletion = queryClient.getMutationCache().build(queryClient, mealDeletion(api, queryClient));
  deletion.execute(mealId).catch(() => {});
}
