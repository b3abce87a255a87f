/*
 * Turns favourites into two groups of rows, the saved meals and the loved ones that aren't already
 * among them. Each row carries a source that tells the opener how to find the meal again. Removal
 * exists for saved meals alone, and only when the caller passes a handler.
 */
import { View } from 'react-native';
import type { FavoriteMeal, FavoriteMeals } from '@/contracts/nutrition/favourites';
import type { Meal } from '@/contracts/nutrition/ledger';
import { mealRow } from '@/domain/meals/day/mealRows';
import { loggedMealFromLedger } from '@/domain/meals/day/mealView';
import type { MealSource } from '@/domain/meals/favourites/useAddMealAgain';
import { t } from '@/session/i18n/t';
import { MealGroup } from '../thread/mealGroup';

interface FavoriteMealsListProps {
  favorites: FavoriteMeals;
  /** Whether the saved ones stand under a title of their own. */
  namesSaved?: boolean;
  onOpen: (source: MealSource) => void;
  /**
   * Without it the saved rows have no long press and no hint that speaks of one.
   */
  onRemove?: (favorite: FavoriteMeal) => void;
}

/** The meals that the trainee has saved, and under them those that they loved. */
export function FavoriteMealsList({
  favorites: { saved, loved },
  namesSaved = true,
  onOpen,
  onRemove,
}: FavoriteMealsListProps) {
  // A saved meal remembers the meal it was made from. If one was saved from "m1", and "m1" and
  // "m2" are loved, only "m2" stays here, so the same meal isn't listed twice.
  const lovedOnly = loved.filter(({ mealId }) => !saved.some(({ sourceMealId }) => sourceMealId === mealId));
  return (
    <View testID="favorite-meals-list" className="gap-5">
      <MealGroup
        title={namesSaved ? t('app:nutrition.myMeals.title') : undefined}
        rows={saved.map((favorite) => ({
          id: favorite.id,
          meal: rowOf(favorite.meal),
          onPress: () => onOpen({ kind: 'favorite', favoriteMealId: favorite.id }),
          onLongPress: onRemove && (() => onRemove(favorite)),
          accessibilityHint: onRemove && t('app:nutrition.myMeals.removeHint'),
        }))}
      />
      <MealGroup
        title={t('app:nutrition.myMeals.loved')}
        rows={lovedOnly.map(({ mealId, meal }) => ({
          id: mealId,
          meal: rowOf(meal),
          // A loved meal has no favourite of its own, so it is found by the id of the logged meal.
          onPress: () => onOpen({ kind: 'meal', mealId }),
        }))}
      />
    </View>
  );
}

/**
 * Defined below its use, which works because it is first called on render, when the module has
 * already been evaluated.
 */
const rowOf = (meal: Meal) => mealRow(loggedMealFromLedger(meal));
