import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import { mealArrived, mealLanded, mealPhotoCommitted } from '../ledger/mealCommits';
import { CONSUME_RECIPE_KEY, invalidateMealLedger } from '../ledger/mealMutations';
import type { OptimisticRecipeMeal } from '../ledger/optimisticMeal';

export type RecipeLog = Parameters<TraineeApiClient['mealDiscovery']['consume']>[0] & {
  /** Shows the meal in today at once; it stays on the device. */
  optimistic?: OptimisticRecipeMeal;
};

/** Logs a recipe as eaten. */
export function useConsumeRecipe() {
  const { api } = useSession();
  const client = useQueryClient();
  return useMutation({
    mutationKey: CONSUME_RECIPE_KEY,
    mutationFn: ({ optimistic, ...log }: RecipeLog) => api.mealDiscovery.consume(log),
    async onSuccess({ status, mealId }, { requestId }) {
      if (status !== 'logged') return;
      if (mealId) {
        mealPhotoCommitted(requestId, mealId);
        mealArrived(mealId);
      }
      await Promise.all([
        invalidateMealLedger(client),
        client.invalidateQueries({ queryKey: queryKeys.mealDiscoveryRoot }),
      ]);
      // Without an id nothing else tells that the meal in the day is this one.
      if (!mealId) mealLanded(requestId);
    },
  });
}
