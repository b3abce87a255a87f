import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { Meal } from '@/contracts/nutrition/ledger';
import { foodDayAt } from '@/session/days/foodDayNow';
import { sendAgain } from '@/session/sending/sendAgain';
import { rememberedDay, rememberedMeal } from './rememberedDay';

/** The answer that tells may get lost as the one before it did. */
const TRIES = 5;

/** What somebody who led to a meal knew of it. */
export type MealTrace = Pick<Meal, 'name' | 'occurredAt'>;

/** A meal whose hour nobody told stands at a full minute, where others may stand as well. */
const isShared = ({ occurredAt }: MealTrace) => Date.parse(occurredAt) % 60_000 === 0;

/**
 * The meal that stands in the place of one that has been changed: it was eaten at the same moment. All that is told later
 * for a past day stands at noon, so that only a meal that has gone has one, and of several only that of the same name. Who
 * doesn't only want to look at it asks for the same name in any case, to be `sure`.
 */
export async function findSuccessor(
  { nutrition }: TraineeApiClient,
  client: QueryClient,
  mealId: string,
  { trace, sure = false }: { trace?: MealTrace; sure?: boolean } = {},
): Promise<string | undefined> {
  const day = rememberedDay(client, mealId);
  const before = rememberedMeal(client, mealId) ?? trace;
  if (!before) return undefined;
  const localDate = day?.localDate ?? foodDayAt(client, new Date(before.occurredAt));
  const { meals } = await sendAgain((signal) => nutrition.daily({ localDate }, { signal }), { tries: TRIES });
  if (meals.some(({ id }) => id === mealId)) return undefined;
  const fresh = meals.filter(
    ({ id, occurredAt }) => occurredAt === before.occurredAt && !day?.meals.some((other) => other.id === id),
  );
  const goesByName = fresh.length > 1 || (isShared(before) && (sure || !day));
  const [successor, ...others] = goesByName ? fresh.filter(({ name }) => name === before.name) : fresh;
  return others.length > 0 ? undefined : successor?.id;
}
