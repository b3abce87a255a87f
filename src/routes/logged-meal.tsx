/*
 * Turns the parameters of a link into props for the logged-meal screen. A mealId that is empty or
 * given more than once counts as none.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { LoggedMealScreen } from '@/features/loggedMeal/loggedMealScreen';
import { leaveRoute } from '@/ui/chrome/leaveRoute';

type Params = Partial<
  Record<'mealId' | 'notification' | 'resolve' | 'reviewed' | 'name' | 'at', string | string[]>
>;

/** What the coach's card knew of the meal. A link may carry anything. */
const traceOf = (name: unknown, at: unknown) =>
  typeof name === 'string' && typeof at === 'string' && Date.parse(at) > 0
    ? { name, occurredAt: at }
    : undefined;

export default function LoggedMeal() {
  const router = useRouter();
  const { mealId, notification, resolve, reviewed, name, at } = useLocalSearchParams<Params>();
  // resolve=1 asks for the lookup by id and also sets the way back: to /nutrition with reviewed=1,
  // otherwise to /chat. notification=1 asks for the lookup alone and leaves onBack unset.
  const isFromElsewhere = resolve === '1';
  return (
    <LoggedMealScreen
      mealId={typeof mealId === 'string' && mealId ? mealId : undefined}
      resolveById={isFromElsewhere || notification === '1'}
      trace={traceOf(name, at)}
      onBack={
        isFromElsewhere ? () => leaveRoute(router, reviewed === '1' ? '/nutrition' : '/chat') : undefined
      }
      onMoved={(now) => router.setParams({ mealId: now })}
    />
  );
}
