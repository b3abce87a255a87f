import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { foodDayNow } from '@/session/days/foodDayNow';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { tellFailure } from '@/session/sending/tellFailure';
import type { SessionTools } from '@/session/sessionObject';
import { isShared } from './ledger/findSuccessor';
import { forgetLostLogs } from './ledger/logOnce';
import { DELETE_MEAL_KEY } from './ledger/mealMutations';
import { rememberedMeal } from './ledger/rememberedDay';
import { forgetLoggedMealPhoto } from './photos/keptPlates';
import { mealsUnderWay } from './underWay/mealsUnderWay';
import { writeToMeal } from './writeToMeal';

/** Its record hides the meal from its day at once; it comes back when that fails, and the trainee hears of it. */
export const mealDeletion = (api: TraineeApiClient, client: QueryClient) => ({
  mutationKey: DELETE_MEAL_KEY,
  mutationFn(deletedId: string) {
    // Should the app be closed over it, the next start deletes the meal.
    mealsUnderWay.begin({ kind: 'deletion', requestId: deletedId, localDate: foodDayNow(client) });
    const seen = rememberedMeal(client, deletedId);
    let sentId: string | undefined;
    const deletion = writeToMeal(api, client, deletedId, {
      async send(mealId, signal) {
        const isSentAgain = sentId === mealId;
        sentId = mealId;
        const answer = await api.nutrition.deleteMeal({ mealId }, { signal });
        await forgetLoggedMealPhoto(mealId);
        // The try whose answer got lost has deleted it. What stands at its moment may be another meal, told in the same
        // words.
        return isSentAgain && seen && isShared(seen) ? { status: 'deleted' as const } : answer;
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
