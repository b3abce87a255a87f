import { useRouter } from 'expo-router';
import { mealAgainHref } from '@/domain/meals/favourites/mealAgainHref';
import { FavoriteMealsScreen } from '@/features/nutrition/favourites/favoriteMealsScreen';

export default function MyMeals() {
  const router = useRouter();
  return <FavoriteMealsScreen onOpenMeal={(source) => router.push(mealAgainHref(source))} />;
}
