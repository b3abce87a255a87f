/*
 * Offers four writes to a logged meal as mutations, handed out as calls that return promises.
 * Updates and aftermaths run through `writeToMeal`, which decides under which id to send, since
 * the meal may have been replaced after the caller got its id. Corrections and deletions are left
 * to `correctKept` and `mealDeletion`. The three mutations set up here report a 'meal' event once
 * they settle, whether they succeeded or failed.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { Meal, SetMealAftermathInput } from '@/contracts/nutrition/ledger';
import type { MEAL_PORTION_FRACTIONS } from '@/contracts/nutrition/limits';
import type { LoggedMealItemAdd, LoggedMealItemEdit, LoggedMealUpdate } from '@/contracts/nutrition/meals';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';
import { mealDeletion } from './deleteMeal';
import { editsOfNow } from './ledger/editsOfNow';
import { rememberedMeal } from './ledger/rememberedDay';
import { correctKept, type MealSentence } from './underWay/correctMeal';
import { writeToMeal } from './writeToMeal';

type MealUpdate = {
  mealId: string;
  name?: string;
  items: LoggedMealItemEdit[];
  added?: LoggedMealItemAdd[];
  /** How much of what was served. */
  portionEaten?: PortionFraction;
};
export type PortionFraction = (typeof MEAL_PORTION_FRACTIONS)[number];

/** What a trainee does to a meal that stands in a day. Each call fails with the service's or the connection's error. */
export function useLoggedMealWrites() {
  const { api } = useSession();
  const client = useQueryClient();
  const onSettled = () => happened(client, 'meal');

  /** The meal has been changed since the trainee saw it. */
  async function itemsOfNow(mealId: string, edits: LoggedMealItemEdit[], seen: Meal | undefined) {
    // A new name or portion alone touches no items, so the meal needn't be read first.
    if (edits.length === 0) return edits;
    const answer = await sendAgain((signal) => api.nutrition.loggedMeal({ mealId }, { signal }));
    const now = answer?.day.meals.find(({ id }) => id === mealId);
    return now ? editsOfNow(edits, seen, now) : null;
  }

  const update = useMutation({
    mutationFn({ added, ...change }: MealUpdate) {
      // Taken before the write waits its turn: when `send` runs, the cache may no longer hold the
      // meal that the edits were made on.
      const seen = rememberedMeal(client, change.mealId);
      return writeToMeal(api, client, change.mealId, {
        async send(mealId, signal): Promise<LoggedMealUpdate> {
          // The edits were made on the items of `change.mealId`. Under another id they are first
          // carried over to the meal that stands now.
          const items =
            mealId === change.mealId ? change.items : await itemsOfNow(mealId, change.items, seen);
          // Nothing is sent then. `writeToMeal` treats this like the service's own 'not_found'.
          if (!items) return { status: 'not_found', mealId: null };
          // `mealId` and `items` follow the spread so that they replace those of the opened meal.
          // With an empty `added`, 0 is spread, which leaves the key out.
          const input = { ...change, mealId, items, ...(added?.length && { added }) };
          return api.nutrition.updateMeal(input, { signal });
        },
        insists: true,
      });
    },
    onSettled,
  });
  const correct = useMutation({
    mutationFn: ({ isAwaited, ...said }: MealSentence & { isAwaited?: () => boolean }) =>
      correctKept(api, client, said, isAwaited),
    onSettled,
  });
  const aftermath = useMutation({
    mutationFn: (input: SetMealAftermathInput) =>
      writeToMeal(api, client, input.mealId, {
        // The id handed in wins over the one in `input`, which may have been replaced while this
        // write waited.
        send: (mealId, signal) => api.nutrition.setMealAftermath({ ...input, mealId }, { signal }),
      }),
    onSettled,
  });
  const remove = useMutation(mealDeletion(api, client));
  return {
    updateMeal: update.mutateAsync,
    /** Hears by `isAwaited` whether anybody waits for the answer. */
    correctMeal: correct.mutateAsync,
    /** How the meal was. */
    setAftermath: aftermath.mutateAsync,
    deleteMeal: remove.mutateAsync,
  };
}
