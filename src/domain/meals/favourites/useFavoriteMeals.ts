/*
 * Reads the trainee's favourite meals and changes them. Saves and removals share one queue per
 * session, so that they reach the service in the order in which they were made. Removals are also
 * kept on the phone until they are through, and a save sends the kept ones ahead of itself.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { FavoriteMeals } from '@/contracts/nutrition/favourites';
import { FAVORITE_MEALS_MAX } from '@/contracts/nutrition/limits';
import { t } from '@/session/i18n/t';
import { keptList } from '@/session/keptState';
import { oneAtATime } from '@/session/oneAtATime';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { createKeptWrites, shownIn } from '@/session/sending/keptWrites';
import { sendAgain } from '@/session/sending/sendAgain';
import { tellFailure } from '@/session/sending/tellFailure';
import { sessionObject, useSessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import { FAVORITE_MEAL_WRITE_KEY } from '../ledger/mealMutations';
import { writeToMeal } from '../writeToMeal';

const { favoriteMeals: LIST } = queryKeys;

export function useFavoriteMeals(enabled = true) {
  const { api } = useSession();
  return useQuery({ queryKey: LIST, queryFn: () => api.nutrition.favoriteMeals({}), enabled });
}

/** What is saved and removed, one after the other: sent again, either would undo what came after it. */
const favouriteTurns = sessionObject(() => oneAtATime());

const removedFavourites = keptList<{ id: string }>('removedFavourites', { id: '' });

/**
 * Goes to the service without taking a turn, so it may be called both from a queued removal and
 * from within a save's turn.
 */
const sendRemoval = ({ nutrition }: TraineeApiClient, { id: favoriteMealId }: { id: string }) =>
  sendAgain((signal) => nutrition.removeFavoriteMeal({ favoriteMealId }, { signal }));

/**
 * Takes a favourite out of the shown list at once and keeps the removal until the service has it.
 * The filter works on whatever list is there, so a fetched one that still has the favourite
 * doesn't bring it back on screen.
 */
export const favouriteRemovals = sessionObject((tools) => {
  const { api, objectOf } = tools;
  const inTurn = objectOf(favouriteTurns);
  const remove = createKeptWrites(tools, {
    record: removedFavourites,
    eventOf: () => 'favourite',
    places: [
      shownIn(LIST, ({ saved, loved }: FavoriteMeals, removed: { id: string }) => ({
        saved: saved.filter(({ id }) => id !== removed.id),
        loved,
      })),
    ],
    send: (removed) => inTurn(() => sendRemoval(api, removed)),
    failed: () => t('app:nutrition.myMeals.changeFailed'),
  });
  return (id: string) => remove({ id });
});

/** Adds to the trainee's list of favourites and takes from it. Both tell how it went by themselves. */
export function useFavoriteMealWrites() {
  const { api } = useSession();
  const client = useQueryClient();
  const inTurn = useSessionObject(favouriteTurns);

  const save = useMutation({
    mutationKey: FAVORITE_MEAL_WRITE_KEY,
    mutationFn(mealId: string) {
      // Read when the save begins and not when its turn comes, so a removal asked for later isn't
      // sent ahead of it.
      const { value: removed } = removedFavourites.get();
      // The kept removals are sent directly here. Through `favouriteRemovals` they would wait for
      // a turn that can't come before this one ends.
      return inTurn(async () => {
        // While the service still has it, saving makes no new one, and a removal that comes later would take it.
        for (const one of removed) await sendRemoval(api, one);
        return writeToMeal(api, client, mealId, {
          // Uses the id that `writeToMeal` hands in, which need not be the one the caller gave.
          send: (now, signal) => api.nutrition.saveFavoriteMeal({ mealId: now }, { signal }),
          patience: {},
        });
      });
    },
    onSuccess(answer) {
      if (answer.status === 'saved') {
        const { favorite } = answer;
        // The saved meal goes to the front and its older entry is dropped, so a repeated answer
        // makes no double: saving `b` in `[a, b]` gives `[b, a]`. A list that was never loaded
        // stays unset.
        client.setQueryData<FavoriteMeals>(
          LIST,
          (list) =>
            list && { ...list, saved: [favorite, ...list.saved.filter(({ id }) => id !== favorite.id)] },
        );
        showToast(t('app:loggedMeal.savedToMyMeals'));
      } else if (answer.status === 'full') {
        showToast(t('app:nutrition.myMeals.full', { max: FAVORITE_MEALS_MAX }), { tone: 'notice' });
      } else showToast(t('app:nutrition.myMeals.gone'), { tone: 'notice' });
    },
    onError: (error) =>
      tellFailure('my-meals', 'save a favourite', error, t('app:nutrition.myMeals.changeFailed')),
    // A meal that is gone is gone from its day as well.
    onSettled: (answer) => happened(client, answer?.status === 'not_found' ? 'meal' : 'favourite'),
  });
  // Needs no `onError`, as `favouriteRemovals` has its own message for a failure.
  const remove = useMutation({
    mutationKey: FAVORITE_MEAL_WRITE_KEY,
    mutationFn: useSessionObject(favouriteRemovals),
    onSuccess: () => showToast(t('app:loggedMeal.removedFromMyMeals')),
  });
  // The outcome has been told by then, so callers get a promise that resolves either way and may
  // leave it unawaited.
  const settled = (write: Promise<unknown>): Promise<void> => write.then(nothing, nothing);
  return {
    save: (mealId: string) => settled(save.mutateAsync(mealId)),
    remove: (favoriteMealId: string) => settled(remove.mutateAsync(favoriteMealId)),
  };
}

const nothing = () => {};
