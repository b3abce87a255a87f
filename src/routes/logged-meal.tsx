import { useLocalSearchParams, useRouter } from 'expo-router';
import { LoggedMealScreen } from '@/features/loggedMeal/loggedMealScreen';
import { leaveRoute } from '@/ui/chrome/leaveRoute';

type Params = Partial<Record<'mealId' | 'notification' | 'resolve', string | string[]>>;

export default function LoggedMeal() {
  const router = useRouter();
  const { mealId, notification, resolve } = useLocalSearchParams<Params>();
  const isFromElsewhere = resolve === '1';
  return (
    <LoggedMealScreen
      mealId={typeof mealId === 'string' && mealId ? mealId : undefined}
      resolveById={isFromElsewhere || notification === '1'}
      onBack={isFromElsewhere ? () => leaveRoute(router, '/chat') : undefined}
      onMoved={(now) => router.setParams({ mealId: now })}
    />
  );
}
