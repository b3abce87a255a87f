import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { DailyLedger, Meal } from '@/contracts/nutrition/ledger';
import { foodDayAt } from '@/session/days/foodDayNow';
import { sendAgain } from '@/session/sending/sendAgain';
import { committedMealId, getMealCommits } from './mealCommits';
import { mealIn, rememberedDay } from './rememberedDay';

/** The answer that tells may get lost as the one before it did. */
const TRIES = 5;

/** What somebody who led to a meal knew of it. */
export type MealTrace = Pick<Meal, 'name' | 'occurredAt'>;

interface Known {
  trace?: MealTrace;
  /** The day with the meal as it was last seen: what stood beside it then hasn't taken its place. */
  day?: DailyLedger;
  sure?: boolean;
}

/** A meal whose hour nobody told stands at a full minute, where others may stand as well. */
export const isShared = ({ occurredAt }: MealTrace) => Date.parse(occurredAt) % 60_000 === 0;

/**
 * The meal that stands in the place of one that has been changed: it was eaten at the same moment. All that is told later
 * for a past day stands at noon, so that only a meal that has gone has one, and of several only that of the same name. Who
 * doesn't only want to look at it asks for the same name in any case, to be `sure`.
 */
export async function findSuccessor(
  { nutrition }: TraineeApiClient,
  client: QueryClient,
  mealId: string,
  { trace, day = rememberedDay(client, mealId), sure = false }: Known = {},
): Promise<string | undefined> {
  const before = mealIn(day, mealId, getMealCommits()) ?? trace;
  if (!before) return undefined;
  const localDate = day?.localDate ?? foodDayAt(client, new Date(before.occurredAt));
  const { meals } = await sendAgain((signal) => nutrition.daily({ localDate }, { signal }), { tries: TRIES });
  if (meals.some(({ id }) => id === mealId)) return undefined;
  const isKnown = (id: string) => day?.meals.some((other) => committedMealId(other.id) === id);
  const fresh = meals.filter(({ id, occurredAt }) => occurredAt === before.occurredAt && !isKnown(id));
  const goesByName = fresh.length > 1 || (isShared(before) && (sure || !day));
  const [successor, ...others] = goesByName ? fresh.filter(({ name }) => name === before.name) : fresh;
  return others.length > 0 ? undefined : successor?.id;
}
