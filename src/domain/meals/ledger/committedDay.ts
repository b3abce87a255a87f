import type { QueryClient } from '@tanstack/react-query';
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import { queryKeys } from '@/session/query/queryKeys';

/** Puts a day that came with the answer to a write where it will be looked for. */
export function seedDay(client: QueryClient, day: DailyLedger): void {
  client.setQueryData(queryKeys.nutrition(day.localDate), day);
  if (day.isToday) client.setQueryData(queryKeys.nutritionToday(day.localDate), day);
}

/** Answers whether the write had logged a meal. */
export function seedCommittedDay(
  client: QueryClient,
  result: { status: string; day?: DailyLedger },
): boolean {
  if (result.status !== 'committed' || !result.day) return false;
  seedDay(client, result.day);
  return true;
}
