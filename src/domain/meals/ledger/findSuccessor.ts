import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { sendAgain } from '@/session/sending/sendAgain';
import { rememberedDay } from './rememberedDay';

/** The answer that tells may get lost as the one before it did. */
const TRIES = 5;

/** The meal that stands in the place of one that has been changed: it was eaten at the same moment. */
export async function findSuccessor(
  { nutrition }: TraineeApiClient,
  client: QueryClient,
  mealId: string,
): Promise<string | undefined> {
  const day = rememberedDay(client, mealId);
  const before = day?.meals.find(({ id }) => id === mealId);
  if (!day || !before) return undefined;
  const { localDate } = day;
  const { meals } = await sendAgain((signal) => nutrition.daily({ localDate }, { signal }), { tries: TRIES });
  return meals.find(
    ({ id, occurredAt }) => occurredAt === before.occurredAt && !day.meals.some((other) => other.id === id),
  )?.id;
}
