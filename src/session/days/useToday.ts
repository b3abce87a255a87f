import { queryOptions } from '@tanstack/react-query';
import { useLayoutEffect, useMemo, useSyncExternalStore } from 'react';
import { type LogicalDay, logicalDay } from '@/contracts/shared/logicalDay';
import { useBootstrap } from '@/session/query/useBootstrap';
import { DEFAULT_DAY_START_HOUR, type LocalDate } from './dates';
import { dayClock, endToWatch } from './dayClock';
import { phoneTimeZone } from './phoneTimeZone';

/** `food` is the day of meals and water, which may start later than at midnight; `movement` the calendar day. */
export type Today = { food: LocalDate; movement: LocalDate };

/** The current day in a zone; the reader renders again when it ends. */
export function useDayOf({ timeZone, dayStartHour }: { timeZone: string; dayStartHour: number }): LogicalDay {
  const tick = useSyncExternalStore(dayClock.subscribe, dayClock.tick);
  const day = useMemo(
    () => logicalDay(new Date(tick), { timeZone, dayStartHour }),
    [tick, timeZone, dayStartHour],
  );
  const start = day.start.getTime();
  const end = endToWatch(day.end, tick);
  useLayoutEffect(() => dayClock.watch(start, end), [start, end]);
  return day;
}

export function useToday(): Today {
  const { data } = useBootstrap(false);
  const timeZone = data?.timezone ?? phoneTimeZone();
  const food = useDayOf({ timeZone, dayStartHour: data?.dayStartHour ?? DEFAULT_DAY_START_HOUR }).dayKey;
  const movement = useDayOf({ timeZone, dayStartHour: 0 }).dayKey;
  return useMemo(() => ({ food, movement }), [food, movement]);
}

const ROLL_OVER_POLL_MS = 5_000;

/** Reads today's answer of a procedure, and asks again soon while the service still answers for yesterday. */
export const todayQuery = <Answer>({
  queryKey,
  day,
  read,
  dayOf,
  every,
}: {
  queryKey: readonly unknown[];
  day: LocalDate;
  read: () => Promise<Answer>;
  dayOf?: (answer: Answer) => LocalDate;
  every?: number;
}) =>
  queryOptions({
    queryKey,
    queryFn: read,
    refetchInterval: ({ state: { data } }) =>
      data !== undefined && dayOf && dayOf(data) < day ? ROLL_OVER_POLL_MS : (every ?? false),
  });
