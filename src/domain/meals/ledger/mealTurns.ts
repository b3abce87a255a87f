import { oneAtATime } from '@/session/oneAtATime';
import { committedMealId, firstMealId } from './mealCommits';

const turns = new Map<string, ReturnType<typeof oneAtATime>>();

/**
 * Writes to one meal go out one after another, for each may give it a new id. The write hears which it has by then.
 */
export function inTurnOfMeal<Answer>(
  mealId: string,
  write: (mealId: string) => Promise<Answer>,
): Promise<Answer> {
  const first = firstMealId(mealId);
  const inTurn = turns.get(first) ?? oneAtATime();
  turns.set(first, inTurn);
  return inTurn(() => write(committedMealId(mealId)));
}
