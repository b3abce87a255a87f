import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { happened, readAnew } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { isTransportFailure } from '@/session/sending/wasLost';
import { useSession } from '@/session/useSession';
import { logOnce } from '../ledger/logOnce';
import { mealArrived, mealLanded, mealPhotoCommitted } from '../ledger/mealCommits';
import { CONSUME_RECIPE_KEY } from '../ledger/mealMutations';
import type { OptimisticRecipeMeal } from '../ledger/optimisticMeal';

type RecipeLog = Parameters<TraineeApiClient['mealDiscovery']['consume']>[0] & {
  /** Shows the meal in today at once; it stays on the device. */
  optimistic?: OptimisticRecipeMeal;
};

const MOST_RETRIES = 2;

/** Logs a recipe as eaten, once, however often its answer gets lost on the way. */
export function useConsumeRecipe() {
  const { api } = useSession();
  const client = useQueryClient();
  const { mutateAsync, data, isError, isPending } = useMutation({
    mutationKey: CONSUME_RECIPE_KEY,
    mutationFn: ({ optimistic, ...input }: RecipeLog) => api.mealDiscovery.consume(input),
    retry: (failures, error) => failures < MOST_RETRIES && isTransportFailure(error),
    async onSuccess({ status, mealId }, { requestId }) {
      if (status !== 'logged') return;
      if (mealId) {
        mealPhotoCommitted(requestId, mealId);
        mealArrived(mealId);
      }
      const isTold = happened(client, 'meal');
      if (mealId) return isTold;
      // Without an id nothing else tells that the meal in the day is this one.
      await readAnew(client, queryKeys.nutritionRoot);
      mealLanded(requestId);
    },
    // It may have been logged all the same.
    onError: () => void happened(client, 'meal'),
  });

  const consume = (recipe: Omit<RecipeLog, 'requestId'>) =>
    logOnce(recipe.recipeVersionId, (requestId) => mutateAsync({ ...recipe, requestId }));
  return { consume, data, isError, isPending };
}
