import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import { buildClientInfo } from '@/session/clientInfo';
import { type LocalDate, shiftLocalDate } from '@/session/days/dates';
import { deviceRecord } from '@/session/deviceRecords';
import { isRecord } from '@/session/isRecord';
import { queryKeys } from '@/session/query/queryKeys';

/** A past day as it was last shown, and when it was fetched (epoch milliseconds; 0 when only a stored copy was). */
type StoredRecentDay = { localDate: LocalDate; fetchedAt: number; ledger: DailyLedger; build: string };

const PAST_DAY_STALE_MS = 300_000;
const KEPT_IN_MEMORY_MS = 12 * 60 * 60 * 1000;

const record = deviceRecord('recentNutritionDays');

/** The four days before a day, nearest first. */
const recentNutritionWindow = (day: LocalDate): LocalDate[] =>
  [1, 2, 3, 4].map((back) => shiftLocalDate(day, -back));

const isStoredDay = (value: unknown): value is StoredRecentDay =>
  isRecord(value) &&
  typeof value.localDate === 'string' &&
  typeof value.fetchedAt === 'number' &&
  isRecord(value.ledger) &&
  // Another build of the app may know the day in another shape.
  value.build === buildClientInfo();

/** Stored days of the window. Whether the coach may speak about food now, they can't tell. */
async function readRecentNutritionDays(window: readonly LocalDate[]): Promise<StoredRecentDay[]> {
  const stored = await record.read();
  return (Array.isArray(stored) ? stored : [])
    .filter(isStoredDay)
    .filter(({ localDate }) => window.includes(localDate))
    .map((day) => ({ ...day, ledger: { ...day.ledger, coachingEligible: false } }));
}

/** Shows the days before a day at once from what is stored, reads them anew, and stores them again. */
export async function warmRecentDays(
  api: TraineeApiClient,
  client: QueryClient,
  day: LocalDate,
): Promise<void> {
  const window = recentNutritionWindow(day);
  const stateOf = (localDate: LocalDate) => client.getQueryState<DailyLedger>(queryKeys.nutrition(localDate));
  for (const localDate of window) {
    client.setQueryDefaults(queryKeys.nutrition(localDate), { gcTime: KEPT_IN_MEMORY_MS });
  }
  for (const { localDate, fetchedAt, ledger } of await readRecentNutritionDays(window)) {
    const known = stateOf(localDate);
    if (known?.data && known.dataUpdatedAt >= fetchedAt) continue;
    client.setQueryData(queryKeys.nutrition(localDate), ledger, { updatedAt: 0 });
  }
  await Promise.all(
    window.map((localDate) =>
      client.prefetchQuery({
        queryKey: queryKeys.nutrition(localDate),
        queryFn: () => api.nutrition.daily({ localDate }),
        staleTime: PAST_DAY_STALE_MS,
      }),
    ),
  );
  await record.write(
    window.flatMap((localDate): StoredRecentDay | [] => {
      const known = stateOf(localDate);
      return known?.data
        ? { localDate, fetchedAt: known.dataUpdatedAt, ledger: known.data, build: buildClientInfo() }
        : [];
    }),
  );
}
