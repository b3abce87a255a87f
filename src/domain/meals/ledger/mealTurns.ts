import type { TraineeApiClient } from '@/contracts/client';
import { oneAtATime } from '@/session/oneAtATime';
import { committedMealId, firstMealId } from './mealCommits';

/** Those of each session: what still hangs from the one before holds nobody up. */
const turnsOf = new WeakMap<TraineeApiClient, Map<string, ReturnType<typeof oneAtATime>>>();

/**
 * Writes to one meal go out one after another, for each may give it a new id. The write hears which it has by then.
 */
export function inTurnOfMeal<Answer>(
  api: TraineeApiClient,
  mealId: string,
  write: (mealId: string) => Promise<Answer>,
): Promise<Answer> {
  const first = firstMealId(mealId);
  const turns = turnsOf.get(api) ?? new Map();
  turnsOf.set(api, turns);
  const inTurn = turns.get(first) ?? oneAtATime();
  turns.set(first, inTurn);
  return inTurn(() => write(committedMealId(mealId)));
}
