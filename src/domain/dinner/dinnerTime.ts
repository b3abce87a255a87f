/*
 * Reads and answers the question whether a learned dinner time is kept, both with the same short
 * patience. Reading falls back on the cache, and answering turns a failed sending into `ok:
 * false`, so callers get a value instead of a rejection. An answer whose outcome is unclear is
 * settled by reading the decision again.
 */
import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type {
  DinnerTimeAnswer,
  DinnerTimeAnswerResult,
  DinnerTimeDecision,
} from '@/contracts/nutrition/mealDiscovery';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { sendAgain } from '@/session/sending/sendAgain';

/** Nobody waits long for a question that can simply be asked. */
const PATIENCE = { tries: 2, deadline: 4000, pause: () => 0 };

/** What the service has learned of how long the trainee cooks. */
export async function readDinnerTime(
  { mealDiscovery }: TraineeApiClient,
  queryClient: QueryClient,
): Promise<DinnerTimeDecision> {
  const queryKey = queryKeys.dinnerTime;
  const queryFn = () => sendAgain((signal) => mealDiscovery.dinnerTime({}, { signal }), PATIENCE);
  try {
    // With `staleTime: 0` a decision already in the cache doesn't stand in for asking the service.
    return await queryClient.fetchQuery({ queryKey, queryFn, staleTime: 0 });
  } catch {
    // A failed reading leaves earlier data in the cache, so the last known decision still counts.
    return queryClient.getQueryData<DinnerTimeDecision>(queryKey) ?? { mode: 'ask' };
  }
}

export async function answerDinnerTime(
  { mealDiscovery }: TraineeApiClient,
  queryClient: QueryClient,
  answer: DinnerTimeAnswer['answer'],
): Promise<DinnerTimeAnswerResult> {
  /** The answer to it may have got lost. */
  async function whatHappened(): Promise<DinnerTimeAnswerResult | undefined> {
    const decision = await sendAgain((signal) => mealDiscovery.dinnerTime({}, { signal }), PATIENCE);
    // After "keep" a mode of `ask` compares false with true, so nothing is confirmed; after
    // another answer the same mode confirms it.
    const isHeeded = (decision.mode === 'kept') === (answer === 'keep');
    return isHeeded ? { ok: true, decision } : undefined;
  }
  try {
    return await sendAgain((signal) => mealDiscovery.answerDinnerTime({ answer }, { signal }), {
      ...PATIENCE,
      whatHappened,
    });
  } catch {
    return { ok: false };
  } finally {
    // Told after a failure too, since the answer may have arrived although its reply didn't.
    happened(queryClient, 'dinnerTime');
  }
}
