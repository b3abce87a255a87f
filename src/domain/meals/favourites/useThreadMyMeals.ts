import { useRouter } from 'expo-router';
import type { LocalDate } from '@/session/days/dates';
import { mealAgainHref } from './mealAgainHref';
import type { MealSource } from './useAddMealAgain';
import { useFavoriteMeals } from './useFavoriteMeals';

/** The favourites that a day's thread offers; each opens the page from which it is eaten again. */
export function useThreadMyMeals(enabled: boolean, day?: LocalDate, beforeOpening?: () => void) {
  const router = useRouter();
  const { data: favorites } = useFavoriteMeals(enabled);
  const onOpen = (source: MealSource) => {
    beforeOpening?.();
    router.push(mealAgainHref(source, day));
  };
  return { favorites, onOpen };
}
