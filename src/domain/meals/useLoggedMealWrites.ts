import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { SetMealAftermathInput } from '@/contracts/nutrition/ledger';
import type { MEAL_PORTION_FRACTIONS } from '@/contracts/nutrition/limits';
import type { LoggedMealItemAdd, LoggedMealItemEdit } from '@/contracts/nutrition/meals';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';
import { followMeal } from './followMeal';
import { DELETE_MEAL_KEY } from './ledger/mealMutations';
import { MEAL_PATIENCE } from './ledger/mealPatience';
import { inTurnOfMeal } from './ledger/mealTurns';
import { updateMealSurely } from './ledger/updateMealSurely';
import { forgetLoggedMealPhoto } from './photos/keptPlates';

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

/** What a trainee does to a meal that stands in a day. Each call fails with the service's or the connection's error. */
export function useLoggedMealWrites() {
  const { api } = useSession();
  const client = useQueryClient();
  const onSettled = () => happened(client, 'meal');

  const update = useMutation({
    mutationFn: ({ added, ...change }: MealUpdate) =>
      inTurnOfMeal(change.mealId, async (now) => {
        // The foods that are changed are those of the meal that the trainee saw.
        const mealId = change.items.length > 0 ? change.mealId : now;
        const answer = await updateMealSurely(api, client, {
          ...change,
          mealId,
          ...(added?.length && { added }),
        });
        if (answer.status === 'updated' && answer.mealId) await followMeal(mealId, answer.mealId);
        return answer;
      }),
    onSettled,
  });
  const correct = useMutation({
    mutationFn: (input: MealSentence) =>
      inTurnOfMeal(input.mealId, async (mealId) => {
        const answer = await sendAgain(
          (signal) => api.nutrition.correctMeal({ ...input, mealId }, { signal }),
          MEAL_PATIENCE,
        );
        if (answer.status === 'updated' && answer.mealId) await followMeal(mealId, answer.mealId);
        return answer;
      }),
    onSettled,
  });
  const aftermath = useMutation({
    mutationFn: (input: SetMealAftermathInput) =>
      inTurnOfMeal(input.mealId, (mealId) => api.nutrition.setMealAftermath({ ...input, mealId })),
    onSettled,
  });
  // Deleting hides the meal from its day at once; it comes back when that fails.
  const remove = useMutation({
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
    onSettled,
  });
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
