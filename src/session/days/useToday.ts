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

/** The calendar day where the phone is. */
export const usePhoneDay = (): LocalDate => useDayOf({ timeZone: phoneTimeZone(), dayStartHour: 0 }).dayKey;

export function useToday(): Today {
  const { data } = useBootstrap(false);
  const timeZone = data?.timezone ?? phoneTimeZone();
  const food = useDayOf({ timeZone, dayStartHour: data?.dayStartHour ?? DEFAULT_DAY_START_HOUR }).dayKey;
  const movement = useDayOf({ timeZone, dayStartHour: 0 }).dayKey;
  return useMemo(() => ({ food, movement }), [food, movement]);
}
