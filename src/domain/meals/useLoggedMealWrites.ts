import { type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { SetMealAftermathInput } from '@/contracts/nutrition/ledger';
import type { MEAL_PORTION_FRACTIONS } from '@/contracts/nutrition/limits';
import type { LoggedMealItemAdd, LoggedMealItemEdit } from '@/contracts/nutrition/meals';
import { isTransportFailure } from '@/session/query/retryPolicy';
import { useSession } from '@/session/useSession';
import { mealSuperseded } from './ledger/mealCommits';
import { DELETE_MEAL_KEY, invalidateMealLedger } from './ledger/mealMutations';
import { RETRY_DELAY_MS, updateMealSurely } from './ledger/updateMealSurely';
import { forgetLoggedMealPhoto, moveLoggedMealPhoto } from './photos/keptPlates';

type MealUpdate = {
  mealId: string;
  name?: string;
  items: LoggedMealItemEdit[];
  added?: LoggedMealItemAdd[];
  /** How much of what was served. */
  portionEaten?: PortionFraction;
};
export type PortionFraction = (typeof MEAL_PORTION_FRACTIONS)[number];
/** The request id is new for a new sentence, and stays when a sentence is sent again. */
export type MealSentence = { mealId: string; requestId: string; sentence: string };

/** The service may put a new meal in the place of a changed one. Pages, the day and the photos follow it. */
async function followMeal(oldMealId: string, { status, mealId }: { status: string; mealId: string | null }) {
  if (status !== 'updated' || mealId === null) return;
  mealSuperseded(oldMealId, mealId);
  await moveLoggedMealPhoto(oldMealId, mealId);
}

/** For writes that may arrive twice: a lost answer is asked for again. */
const ONCE_MORE = {
  retry: (failures: number, error: unknown) => failures < 1 && isTransportFailure(error),
  retryDelay: RETRY_DELAY_MS,
};

/** Deleting hides the meal from its day at once; it comes back when that fails. */
export const deletion = (api: TraineeApiClient, client: QueryClient) => ({
  ...ONCE_MORE,
  mutationKey: DELETE_MEAL_KEY,
  mutationFn: async (mealId: string) => {
    const answer = await api.nutrition.deleteMeal({ mealId });
    await forgetLoggedMealPhoto(mealId);
    return answer;
  },
  onSettled: () => invalidateMealLedger(client),
});

/** What a trainee does to a meal that stands in a day. Each call fails with the service's or the connection's error. */
export function useLoggedMealWrites() {
  const { api } = useSession();
  const client = useQueryClient();
  const onSettled = () => invalidateMealLedger(client);

  const update = useMutation({
    mutationFn: async ({ added, ...change }: MealUpdate) => {
      const answer = await updateMealSurely(api, client, { ...change, ...(added?.length && { added }) });
      await followMeal(change.mealId, answer);
      return answer;
    },
    onSettled,
  });
  const correct = useMutation({
    mutationFn: async (input: MealSentence) => {
      const answer = await api.nutrition.correctMeal(input);
      await followMeal(input.mealId, answer);
      return answer;
    },
    ...ONCE_MORE,
    onSettled,
  });
  const aftermath = useMutation({
    mutationFn: (input: SetMealAftermathInput) => api.nutrition.setMealAftermath(input),
    onSettled,
  });
  const remove = useMutation(deletion(api, client));
  return {
    updateMeal: update.mutateAsync,
    correctMeal: correct.mutateAsync,
    /** How the meal was. */
    setAftermath: aftermath.mutateAsync,
    deleteMeal: remove.mutateAsync,
    updating: update.isPending,
    correcting: correct.isPending,
    deleting: remove.isPending,
  };
}
