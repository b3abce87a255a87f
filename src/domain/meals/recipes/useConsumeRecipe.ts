import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';
import type { TraineeApiClient } from '@/contracts/client';
import { randomUUID } from '@/platform/crypto';
import { queryKeys } from '@/session/query/queryKeys';
import { isTransportFailure } from '@/session/query/retryPolicy';
import { useSession } from '@/session/useSession';
import { mealArrived, mealLanded, mealPhotoCommitted } from '../ledger/mealCommits';
import { CONSUME_RECIPE_KEY, invalidateMealLedger } from '../ledger/mealMutations';
import type { OptimisticRecipeMeal } from '../ledger/optimisticMeal';

type RecipeLog = Parameters<TraineeApiClient['mealDiscovery']['consume']>[0] & {
  /** Shows the meal in today at once; it stays on the device. */
  optimistic?: OptimisticRecipeMeal;
};

const MOST_RETRIES = 2;
/** A press that follows a lost answer within this time means the same meal, not another one. */
const SAME_MEAL_MS = 15 * 60_000;

/** Logs a recipe as eaten, once, however often its answer gets lost on the way. */
export function useConsumeRecipe() {
  const { api } = useSession();
  const client = useQueryClient();
  const { mutateAsync, ...log } = useMutation({
    mutationKey: CONSUME_RECIPE_KEY,
    mutationFn: ({ optimistic, ...input }: RecipeLog) => api.mealDiscovery.consume(input),
    retry: (failures, error) => failures < MOST_RETRIES && isTransportFailure(error),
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

  const unanswered = useRef<{ recipeVersionId: string; requestId: string; at: number } | null>(null);
  async function consume(recipe: Omit<RecipeLog, 'requestId'>) {
    const before = unanswered.current;
    const isSame =
      before?.recipeVersionId === recipe.recipeVersionId && Date.now() - before.at < SAME_MEAL_MS;
    const requestId = isSame ? before.requestId : randomUUID();
    try {
      const answer = await mutateAsync({ ...recipe, requestId });
      unanswered.current = null;
      return answer;
    } catch (error) {
      const { recipeVersionId } = recipe;
      unanswered.current = isTransportFailure(error) ? { recipeVersionId, requestId, at: Date.now() } : null;
      throw error;
    }
  }
  return { ...log, consume };
}
