/*
 * Shows the trainee's favourites as a screen that can be refreshed by pulling, with removal after
 * a question. The screen owns the query and the removal, and hands data and callbacks to an inner
 * body that chooses between the list and the empty message. That body also watches running writes,
 * so that it doesn't call the list empty too soon.
 */
import { useIsMutating } from '@tanstack/react-query';
import { View } from 'react-native';
import type { FavoriteMeal, FavoriteMeals } from '@/contracts/nutrition/favourites';
import type { MealSource } from '@/domain/meals/favourites/useAddMealAgain';
import { useFavoriteMeals, useFavoriteMealWrites } from '@/domain/meals/favourites/useFavoriteMeals';
import { FAVORITE_MEAL_WRITE_KEY } from '@/domain/meals/ledger/mealMutations';
import { t } from '@/session/i18n/t';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { QueryState } from '@/ui/kit/queryState';
import { StateMessage } from '@/ui/kit/stateMessage';
import { Text } from '@/ui/kit/text/text';
import { FavoriteMealsList } from './favoriteMealsList';

/** The meals that the trainee keeps to eat again. */
export function FavoriteMealsScreen({ onOpenMeal }: { onOpenMeal: (source: MealSource) => void }) {
  // `isPending` and `isError` speak of the first load, and the refetch flags of later ones, which
  // lets `QueryState` tell a failed refresh from having nothing to show.
  const { data, isPending, isError, isRefetching, isRefetchError, refetch } = useFavoriteMeals();
  const { remove } = useFavoriteMealWrites();

  // Started by a long press on a saved row. The name stands on the first line of the question, so
  // that the trainee sees which meal is meant, and nothing is written unless they confirm.
  async function askToRemove({ id, meal }: FavoriteMeal) {
    const isSure = await askToConfirm({
      title: t('app:nutrition.myMeals.removeTitle'),
      body: `${meal.name}\n${t('app:nutrition.myMeals.removeBody')}`,
      confirm: t('common:actions.remove'),
    });
    if (isSure) await remove(id);
  }

  return (
    <ScreenLayout
      growContent
      ambient="nutrition"
      busy={isRefetching}
      onRefresh={refetch}
      header={(scroll) => (
        <BackTitleHeader scroll={scroll} title={t('app:nutrition.myMeals.title')} home="/nutrition" />
      )}
    >
      <View testID="favorite-meals-screen" className="grow px-5">
        <QueryState
          flush
          grow
          pending={isPending}
          error={isError}
          refetchError={isRefetchError}
          hasData={data !== undefined}
        >
          {data && <Body favorites={data} onOpen={onOpenMeal} onRemove={askToRemove} />}
        </QueryState>
      </View>
    </ScreenLayout>
  );
}

interface BodyProps {
  favorites: FavoriteMeals;
  onOpen: (source: MealSource) => void;
  onRemove: (favorite: FavoriteMeal) => void;
}

/**
 * Rendered only once there is data, so it needs no loading state of its own.
 */
function Body({ favorites, onOpen, onRemove }: BodyProps) {
  // Counts the running mutations whose key begins with this one. The hook renders again when they
  // settle, and the empty message can then appear if the list is still empty.
  const isChanging = useIsMutating({ mutationKey: FAVORITE_MEAL_WRITE_KEY }) > 0;
  const { saved, loved } = favorites;
  if (saved.length + loved.length === 0) {
    // The meal that is just being removed may come back.
    if (isChanging) return null;
    return (
      <StateMessage
        testID="favorite-meals-empty"
        tone="empty"
        title={t('app:nutrition.myMeals.emptyTitle')}
        body={t('app:nutrition.myMeals.emptyBody')}
      />
    );
  }
  // The hint about removing makes sense only with a saved meal: with 0 saved and 2 loved the text
  // of the empty state stands above the list instead. The saved group goes without a title because
  // the header already shows the same one.
  return (
    <View className="gap-6">
      <Text className="text-muted-foreground text-sm">
        {t(saved.length > 0 ? 'app:nutrition.myMeals.removeHint' : 'app:nutrition.myMeals.emptyBody')}
      </Text>
      <FavoriteMealsList namesSaved={false} favorites={favorites} onOpen={onOpen} onRemove={onRemove} />
    </View>
  );
}
