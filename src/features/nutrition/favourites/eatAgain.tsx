/*
 * Offers meals to log again: a short list of saved ones together with the loved ones, and a link
 * to the whole list when some saved ones were left out. The favourites come from a query hook, and
 * a press leads to a route built from the chosen meal and the day. Nothing is drawn until there is
 * something to offer.
 */
import { useRouter } from 'expo-router';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { View } from 'react-native';
import { mealAgainHref } from '@/domain/meals/favourites/mealAgainHref';
import { useFavoriteMeals } from '@/domain/meals/favourites/useFavoriteMeals';
import type { LocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { FavoriteMealsList } from './favoriteMealsList';

/** The list of all is one press away. */
const MOST_SAVED = 4;

interface EatAgainProps {
  /** The day that a meal is added to; today without one. */
  pastDay?: LocalDate;
  /**
   * Called when a meal is pressed, and not for the link to the whole list.
   */
  beforeOpening: () => void;
}

/** Meals that the trainee knows, to be logged once more. */
export function EatAgain({ pastDay, beforeOpening }: EatAgainProps) {
  const router = useRouter();
  const { data: favorites } = useFavoriteMeals();
  // Covers both a query without data yet and a trainee with no favourites. It has to stay below
  // the hooks, which must run on each render in the same order.
  if (!favorites || favorites.saved.length + favorites.loved.length === 0) return null;
  const { saved, loved } = favorites;
  return (
    <View testID="nutrition-eat-again" className="gap-4">
      <FavoriteMealsList
        favorites={{ saved: saved.slice(0, MOST_SAVED), loved }}
        onOpen={(source) => {
          // Goes before the navigation, so the caller has its turn while this screen is still in
          // front.
          beforeOpening();
          router.push(mealAgainHref(source, pastDay));
        }}
      />
      {saved.length > MOST_SAVED && (
        <Pressable
          role="link"
          className="min-h-11 flex-row items-center justify-center gap-1 active:opacity-60"
          onPress={() => router.push({ pathname: '/my-meals', params: { day: pastDay } })}
        >
          <Text className="text-muted-foreground text-sm">{t('app:nutrition.myMeals.all')}</Text>
          <Icon as={CaretLeftIcon} size={12} className="text-muted-foreground" />
        </Pressable>
      )}
    </View>
  );
}
