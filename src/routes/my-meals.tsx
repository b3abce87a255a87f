/*
 * Lists the favourite meals and opens a chosen one at the address from mealAgainHref, handing on
 * the day.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { mealAgainHref } from '@/domain/meals/favourites/mealAgainHref';
import { FavoriteMealsScreen } from '@/features/nutrition/favourites/favoriteMealsScreen';
import { isLocalDate } from '@/session/days/dates';

export default function MyMeals() {
  const router = useRouter();
  const { day } = useLocalSearchParams<{ day?: string | string[] }>();
  // A missing, repeated or malformed day becomes undefined.
  const localDate = isLocalDate(day) ? day : undefined;
  return <FavoriteMealsScreen onOpenMeal={(source) => router.push(mealAgainHref(source, localDate))} />;
}
