import type { QueryClient, QueryKey } from '@tanstack/react-query';
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import type { WaterDay } from '@/contracts/today/water';
import type { LocalDate } from '@/session/days/dates';
import { queryKeys } from '@/session/query/queryKeys';

// A new day begins with the last one's goals and with nothing done, until the service tells of it.

function dayBefore<Day extends { localDate: LocalDate }>(
  client: QueryClient,
  queryKey: QueryKey,
  today: LocalDate,
): Day | undefined {
  return client
    .getQueriesData<Day>({ queryKey })
    .flatMap(([, day]) => (day && day.localDate < today ? day : []))
    .sort((one, other) => one.localDate.localeCompare(other.localDate))
    .at(-1);
}

export function newWaterDay(client: QueryClient, today: LocalDate): WaterDay | undefined {
  const last = dayBefore<WaterDay>(client, queryKeys.waterRoot, today);
  return last && { localDate: today, totalMl: 0, targetMl: last.targetMl, entries: [] };
}

/** Whether the coach may speak about food today isn't known yet. */
export function newLedger(client: QueryClient, today: LocalDate): DailyLedger | undefined {
  const last = dayBefore<DailyLedger>(client, queryKeys.nutritionTodayRoot, today);
  return (
    last && {
      availability: 'empty',
      localDate: today,
      isToday: true,
      targets: last.targets,
      totals: { kcal: 0, proteinG: 0, carbsG: 0, fatG: 0, fiberG: 0 },
      meals: [],
      mealsTarget: last.mealsTarget,
      steps: { reported: null, goal: last.steps.goal },
    }
  );
}
