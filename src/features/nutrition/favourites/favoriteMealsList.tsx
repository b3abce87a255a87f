import { View } from 'react-native';
import type { FavoriteMeal, FavoriteMeals } from '@/contracts/nutrition/favourites';
import type { Meal } from '@/contracts/nutrition/ledger';
import { mealRow } from '@/domain/meals/day/mealRows';
import { loggedMealFromLedger } from '@/domain/meals/day/mealView';
import type { MealSource } from '@/domain/meals/favourites/useAddMealAgain';
import { t } from '@/session/i18n/t';
import { Card, CardSeparator } from '@/ui/kit/card';
import { Text } from '@/ui/kit/text/text';
import { MealListRow } from './mealListRow';

interface FavoriteMealsListProps {
  favorites: FavoriteMeals;
  /** Whether the saved ones stand under a title of their own. */
  namesSaved?: boolean;
  onOpen: (source: MealSource) => void;
  onRemove?: (favorite: FavoriteMeal) => void;
}

/** The meals that the trainee has saved, and under them those that they loved. */
export function FavoriteMealsList({
  favorites: { saved, loved },
  namesSaved = true,
  onOpen,
  onRemove,
}: FavoriteMealsListProps) {
  const lovedOnly = loved.filter(({ mealId }) => !saved.some(({ sourceMealId }) => sourceMealId === mealId));
  return (
    <View testID="favorite-meals-list" className="gap-5">
      <Group
        title={namesSaved ? t('app:nutrition.myMeals.title') : undefined}
        rows={saved.map((favorite) => ({
          key: favorite.id,
          meal: favorite.meal,
          onPress: () => onOpen({ kind: 'favorite', favoriteMealId: favorite.id }),
          onLongPress: onRemove && (() => onRemove(favorite)),
        }))}
      />
      <Group
        title={t('app:nutrition.myMeals.loved')}
        rows={lovedOnly.map(({ mealId, meal }) => ({
          key: mealId,
          meal,
          onPress: () => onOpen({ kind: 'meal', mealId }),
        }))}
      />
    </View>
  );
}

interface GroupProps {
  title?: string;
  rows: readonly { key: string; meal: Meal; onPress: () => void; onLongPress?: () => void }[];
}

const Group = ({ title, rows }: GroupProps) =>
  rows.length > 0 && (
    <View className="gap-2">
      {title && <Text className="font-sans-semibold text-muted-foreground text-sm">{title}</Text>}
      <Card>
        {rows.map(({ key, meal, ...presses }, index) => (
          <View key={key}>
            {index > 0 && <CardSeparator />}
            <MealListRow meal={mealRow(loggedMealFromLedger(meal))} {...presses} />
          </View>
        ))}
      </Card>
    </View>
  );
