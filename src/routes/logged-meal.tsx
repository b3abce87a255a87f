import { useLocalSearchParams, useRouter } from 'expo-router';
import { LoggedMealScreen } from '@/features/loggedMeal/loggedMealScreen';
import { leaveRoute } from '@/ui/chrome/leaveRoute';

type Params = Partial<
  Record<'mealId' | 'notification' | 'resolve' | 'reviewed' | 'name' | 'at', string | string[]>
>;

export default function LoggedMeal() {
  const router = useRouter();
  const { mealId, notification, resolve, reviewed, name, at } = useLocalSearchParams<Params>();
  const isFromElsewhere = resolve === '1';
  return (
    <LoggedMealScreen
      mealId={typeof mealId === 'string' && mealId ? mealId : undefined}
      resolveById={isFromElsewhere || notification === '1'}
      trace={typeof name === 'string' && typeof at === 'string' ? { name, occurredAt: at } : undefined}
      onBack={
        isFromElsewhere ? () => leaveRoute(router, reviewed === '1' ? '/nutrition' : '/chat') : undefined
      }
      onMoved={(now) => router.setParams({ mealId: now })}
    />
  );
}
