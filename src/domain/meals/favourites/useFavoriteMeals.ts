import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import type { FavoriteMeals } from '@/contracts/nutrition/favourites';
import { FAVORITE_MEALS_MAX } from '@/contracts/nutrition/limits';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { sendAgain } from '@/session/sending/sendAgain';
import { tellFailure } from '@/session/sending/tellFailure';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import { FAVORITE_MEAL_WRITE_KEY } from '../ledger/mealMutations';
import { writeToMeal } from '../writeToMeal';

const { favoriteMeals: LIST } = queryKeys;

export function useFavoriteMeals(enabled = true) {
  const { api } = useSession();
  return useQuery({ queryKey: LIST, queryFn: () => api.nutrition.favoriteMeals({}), enabled });
}

const failed = (error: unknown) =>
  tellFailure('my-meals', 'changing the list', error, t('app:nutrition.myMeals.changeFailed'));

/** Adds to the trainee's list of favourites and takes from it. Both tell how it went by themselves. */
export function useFavoriteMealWrites() {
  const { api } = useSession();
  const client = useQueryClient();
  const change = (next: (list: FavoriteMeals) => FavoriteMeals) =>
    client.setQueryData<FavoriteMeals>(LIST, (list) => list && next(list));

  const save = useMutation({
    mutationKey: FAVORITE_MEAL_WRITE_KEY,
    mutationFn: (mealId: string) =>
      writeToMeal(api, client, mealId, {
        send: (now, signal) => api.nutrition.saveFavoriteMeal({ mealId: now }, { signal }),
        patience: {},
      }),
    onSuccess(answer) {
      if (answer.status === 'saved') {
        const { favorite } = answer;
        change(({ saved, loved }) => ({
          saved: [favorite, ...saved.filter(({ id }) => id !== favorite.id)],
          loved,
        }));
        showToast(t('app:loggedMeal.savedToMyMeals'));
      } else if (answer.status === 'full') {
        showToast(t('app:nutrition.myMeals.full', { max: FAVORITE_MEALS_MAX }), { tone: 'notice' });
      } else showToast(t('app:nutrition.myMeals.gone'), { tone: 'notice' });
    },
    onError: failed,
    // A meal that is gone is gone from its day as well.
    onSettled: (answer) => happened(client, answer?.status === 'not_found' ? 'meal' : 'favourite'),
  });
  const remove = useMutation({
    mutationKey: FAVORITE_MEAL_WRITE_KEY,
    mutationFn: (favoriteMealId: string) =>
      writeOptimistically(client, {
        event: 'favourite',
        paint: () =>
          change(({ saved, loved }) => ({ saved: saved.filter(({ id }) => id !== favoriteMealId), loved })),
        send: () => sendAgain((signal) => api.nutrition.removeFavoriteMeal({ favoriteMealId }, { signal })),
      }),
    onSuccess: () => showToast(t('app:loggedMeal.removedFromMyMeals')),
    onError: failed,
  });
  const settled = (write: Promise<unknown>): Promise<void> => write.then(nothing, nothing);
  return {
    save: (mealId: string) => settled(save.mutateAsync(mealId)),
    remove: (favoriteMealId: string) => settled(remove.mutateAsync(favoriteMealId)),
  };
}

const nothing = () => {};
