import { lazy, Suspense, useState } from 'react';
import { useShellState } from '@/session/shell/shellState';

const MealThinkingOverlay = lazy(async () => ({
  default: (await import('@/features/mealPhoto/mealThinkingOverlay')).MealThinkingOverlay,
}));

/** Shows that a meal is being read, whatever the trainee looks at. Fetched with the first one. */
export function MealThinking() {
  const isThinking = useShellState(({ thinking }) => thinking !== null);
  const [everThought, setEverThought] = useState(false);
  if (isThinking && !everThought) setEverThought(true);
  return <Suspense fallback={null}>{everThought && <MealThinkingOverlay />}</Suspense>;
}
