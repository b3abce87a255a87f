/*
 * Reads from the address which meal or favorite to start from, and drops a day that isn't a local
 * date.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { MealAgainScreen } from '@/features/loggedMeal/again/mealAgainScreen';
import { isLocalDate } from '@/session/days/dates';
import { leaveRoute } from '@/ui/chrome/leaveRoute';

type Params = Partial<Record<'id' | 'kind' | 'day', string | string[]>>;

export default function MealAgain() {
  const router = useRouter();
  const { id, kind, day } = useLocalSearchParams<Params>();
  // An id given twice arrives as an array and becomes empty. Any kind but "meal" means a favorite,
  // so id=7 alone gives favoriteMealId "7".
  const one = typeof id === 'string' ? id : '';
  return (
    <MealAgainScreen
      from={kind === 'meal' ? { kind, mealId: one } : { kind: 'favorite', favoriteMealId: one }}
      localDate={isLocalDate(day) ? day : undefined}
      onBack={() => leaveRoute(router, '/nutrition')}
    />
  );
}
