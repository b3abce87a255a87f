import { useEffect, useState } from 'react';
import type { MealPhotoFlow } from '@/domain/meals/flow/flowPhases';
import { useReducedMotionPref } from '@/ui/kit/motion';

/** What was found lights up on the photo before the meal's page rises over it. */
const FOUND_MS = 900;
const PLACING_MS = 300;
const SETTLING_MS = 600;

export type HandOver = 'none' | 'found' | 'rising' | 'placing' | 'settled';

const STEPS = [
  { after: FOUND_MS, to: 'rising' },
  { after: FOUND_MS + PLACING_MS, to: 'placing' },
  { after: FOUND_MS + PLACING_MS + SETTLING_MS, to: 'settled' },
] as const;

/** How far the meal's own page has taken over from the reading: it does from the moment a meal from the camera is saved. */
export function useHandOver(flow: MealPhotoFlow): { step: HandOver; mealId: string | null } {
  const still = useReducedMotionPref();
  const isOn = (flow.phase === 'saving' || flow.phase === 'landed') && !flow.manual;
  const mealId = isOn ? flow.shownAs : null;
  const [reached, setReached] = useState<{ mealId: string | null; step: HandOver }>({
    mealId: null,
    step: 'none',
  });
  useEffect(() => {
    if (mealId === null) return;
    const skipped = still ? FOUND_MS : 0;
    const timers = STEPS.map(({ after, to }) =>
      setTimeout(() => setReached({ mealId, step: to }), after - skipped),
    );
    return () => {
      for (const timer of timers) clearTimeout(timer);
    };
  }, [mealId, still]);
  if (mealId === null) return { step: 'none', mealId };
  return { step: reached.mealId === mealId ? reached.step : 'found', mealId };
}
