import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { LoggedMealUpdate } from '@/contracts/nutrition/meals';
import { sendAgain } from '@/session/sending/sendAgain';
import { MEAL_PATIENCE } from './mealPatience';
import { rememberedDay } from './rememberedDay';

type Update = Parameters<TraineeApiClient['nutrition']['updateMeal']>[0];

/**
 * A change whose answer got lost is sent again, by us or by the browser. When it had been made, the meal stands under a
 * new id by then: it is known by the moment at which it was eaten.
 */
export async function updateMealSurely(
  { nutrition }: TraineeApiClient,
  client: QueryClient,
  change: Update,
): Promise<LoggedMealUpdate> {
  const day = rememberedDay(client, change.mealId);
  const before = day?.meals.find(({ id }) => id === change.mealId);
  const answer = await sendAgain((signal) => nutrition.updateMeal(change, { signal }), MEAL_PATIENCE);
  if (answer.status !== 'not_found' || !day || !before) return answer;
  const { meals } = await nutrition.daily({ localDate: day.localDate });
  const successor = meals.find(
    ({ id, occurredAt }) => occurredAt === before.occurredAt && !day.meals.some((other) => other.id === id),
  );
  return successor ? { status: 'updated', mealId: successor.id } : answer;
}
