import { matchQuery, type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { foodDayNow } from '@/session/days/foodDayNow';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';
import { mealArrived, mealLanded, mealPhotoCommitted } from '../ledger/mealCommits';
import { CONSUME_RECIPE_KEY } from '../ledger/mealMutations';
import type { OptimisticRecipeMeal } from '../ledger/optimisticMeal';
import { logKept } from '../underWay/logKept';

type RecipeLog = Parameters<TraineeApiClient['mealDiscovery']['consume']>[0] & {
  /** Shows the meal in today at once; it stays on the device. */
  optimistic?: OptimisticRecipeMeal;
};

/**
 * What the service tells of today from now on holds: the meal may have another id by then, or have been deleted on another
 * phone.
 */
function landOnceRead(client: QueryClient, requestId: string): void {
  const stop = client.getQueryCache().subscribe((event) => {
    const isRead = event.type === 'updated' && event.action.type === 'success' && !event.action.manual;
    if (!isRead || !matchQuery({ queryKey: queryKeys.nutritionTodayRoot }, event.query)) return;
    stop();
    mealLanded(requestId);
  });
}

/** Logs a recipe as eaten, once, however often its answer gets lost on the way. */
export function useConsumeRecipe() {
  const { api } = useSession();
  const client = useQueryClient();
  const { mutateAsync, data, isError, isPending } = useMutation({
    mutationKey: CONSUME_RECIPE_KEY,
    mutationFn: ({ optimistic, ...input }: RecipeLog) =>
      sendAgain((signal) => api.mealDiscovery.consume(input, { signal })),
    async onSuccess({ status, mealId }, { requestId }) {
      if (status !== 'logged') return;
      if (mealId) {
        mealPhotoCommitted(requestId, mealId);
        mealArrived(mealId);
      }
      landOnceRead(client, requestId);
      await happened(client, 'meal');
    },
    // It may have been logged all the same.
    onError: () => void happened(client, 'meal'),
  });

  function consume({ optimistic, ...recipe }: Omit<RecipeLog, 'requestId'>) {
    const meal = { kind: 'recipe', localDate: foodDayNow(client), recipe, eatenAt: Date.now() } as const;
    return logKept(client, meal, (requestId) => mutateAsync({ ...recipe, requestId, optimistic }));
  }
  return { consume, data, isError, isPending };
}
