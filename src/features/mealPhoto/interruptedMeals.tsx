import { interruptedMeals } from '@/domain/meals/underWay/interruptedMeals';
import { useSessionObject } from '@/session/sessionObject';

/** Sees to the meals that the app was closed over. */
export function InterruptedMeals(): null {
  useSessionObject(interruptedMeals);
  return null;
}
