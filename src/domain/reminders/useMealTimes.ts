import { useSyncExternalStore } from 'react';
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import { isUnderWay } from '@/domain/meals/underWay/inFlightMealRows';
import { mealsBeingRead } from '@/domain/meals/underWay/mealsBeingRead';
import { isNewMeal, mealsUnderWay } from '@/domain/meals/underWay/mealsUnderWay';
import { useKeptState } from '@/session/keptState';

/** When somebody ate on a day. What waits for a connection, or is still being read, counts from when it was told. */
export function useMealTimes(day: DailyLedger | undefined): readonly number[] {
  const [beingRead] = useKeptState(mealsBeingRead);
  const waiting = useSyncExternalStore(mealsUnderWay.subscribe, mealsUnderWay.all);
  const told = [...beingRead.filter(isUnderWay), ...waiting.filter(isNewMeal)];
  return [
    ...(day?.meals ?? []).map(({ occurredAt }) => Date.parse(occurredAt)),
    ...told.filter((one) => one.localDate === day?.localDate).map(({ submittedAt = 0 }) => submittedAt),
  ];
}
