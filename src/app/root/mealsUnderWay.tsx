/*
 * Mounts two separately loaded meal components, each on its own condition: one while the app is
 * ready and the session authenticated, the other from the first moment `thinking` is set.
 */
import { lazy, Suspense, useState } from 'react';
import { useShellState } from '@/session/shell/shellState';
import { useSession } from '@/session/useSession';

const InterruptedMeals = lazy(async () => ({
  default: (await import('@/features/mealPhoto/interruptedMeals')).InterruptedMeals,
}));
const MealThinkingOverlay = lazy(async () => ({
  default: (await import('@/features/mealPhoto/mealThinkingOverlay')).MealThinkingOverlay,
}));

/** What goes on with meals whatever the trainee looks at. Its code isn't part of the start. */
export function MealsUnderWay({ ready }: { ready: boolean }) {
  const { status } = useSession().state;
  const isThinking = useShellState(({ thinking }) => thinking !== null);
  const [everThought, setEverThought] = useState(false);
  // This flag is never set back, so the overlay stays mounted when `thinking` returns to null.
  if (isThinking && !everThought) setEverThought(true);
  return (
    <Suspense fallback={null}>
      {ready && status === 'authenticated' && <InterruptedMeals />}
      {everThought && <MealThinkingOverlay />}
    </Suspense>
  );
}
