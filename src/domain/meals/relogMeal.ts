import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { RelogMealInput, RelogMealResult } from '@/contracts/nutrition/favourites';
import { sendAgain } from '@/session/sending/sendAgain';
import { writeToMeal } from './writeToMeal';

/** Logs a favourite or an earlier meal once more. That one may have another id by now. */
export function relogMeal(
  api: TraineeApiClient,
  client: QueryClient,
  input: RelogMealInput,
): Promise<RelogMealResult> {
  const { from } = input;
  const send = (now: RelogMealInput['from'], signal: AbortSignal) =>
    api.nutrition.relogMeal({ ...input, from: now }, { signal });
  if (from.kind === 'favorite') return sendAgain((signal) => send(from, signal));
  return writeToMeal(api, client, from.mealId, {
    send: (mealId, signal) => send({ kind: 'meal', mealId }, signal),
    patience: {},
  });
}
