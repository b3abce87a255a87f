import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { type Patience, sendAgain } from '@/session/sending/sendAgain';
import { followMeal } from './followMeal';
import { findSuccessor } from './ledger/findSuccessor';
import { committedMealId } from './ledger/mealCommits';
import { MEAL_PATIENCE } from './ledger/mealPatience';
import { inTurnOfMeal } from './ledger/mealTurns';
import { rememberedDay } from './ledger/rememberedDay';

interface MealWrite<Answer> {
  /** May come twice: the second time it has to leave the meal as it is. */
  send: (mealId: string, signal: AbortSignal) => Promise<Answer>;
  /** Looks for what became of it when no answer came at all, which takes a while. */
  insists?: boolean;
  patience?: Patience<Answer>;
}

/**
 * Writes to a meal once the writes before are through. Each may have given it another id, and so may another phone, or an
 * answer that got lost: then this one goes to the meal that stands in its place.
 */
export function writeToMeal<Answer extends { status: string; mealId?: string | null }>(
  api: TraineeApiClient,
  client: QueryClient,
  openedId: string,
  { send, insists = false, patience = MEAL_PATIENCE }: MealWrite<Answer>,
): Promise<Answer> {
  // It may be read anew without the meal before an answer comes.
  const day = rememberedDay(client, openedId);

  async function write(mealId: string, whatHappened?: () => Promise<Answer | undefined>): Promise<Answer> {
    const answer = await sendAgain((signal) => send(mealId, signal), { ...patience, whatHappened });
    const { status, mealId: now } = answer;
    // An answer that is given once more may be older than what is known here.
    if (status === 'updated' && now && committedMealId(now) !== mealId) await followMeal(mealId, now);
    return answer;
  }

  return inTurnOfMeal(api, openedId, async (mealId) => {
    async function writeToSuccessor(): Promise<Answer | undefined> {
      const known = committedMealId(mealId);
      const successor =
        known === mealId ? await findSuccessor(api, client, mealId, { day, sure: true }) : known;
      if (!successor) return undefined;
      await followMeal(mealId, successor);
      return write(successor);
    }
    const answer = await write(mealId, insists ? writeToSuccessor : undefined);
    return answer.status === 'not_found' ? ((await writeToSuccessor()) ?? answer) : answer;
  });
}
