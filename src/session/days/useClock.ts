import { useLayoutEffect, useMemo, useSyncExternalStore } from 'react';
import { dayClock, QUARTER_HOUR_MS } from './dayClock';

const quarterOf = (time: number): number => Math.floor(time / QUARTER_HOUR_MS) * QUARTER_HOUR_MS;

/** The beginning of the quarter of an hour that runs. */
export const quarterNow = (): Date => new Date(quarterOf(Date.now()));

/** The same for what changes with the hours while it is drawn; the reader renders again when the next one begins. */
export function useQuarterHour(): Date {
  const start = quarterOf(useSyncExternalStore(dayClock.subscribe, dayClock.tick));
  useLayoutEffect(() => dayClock.watch(start, start + QUARTER_HOUR_MS), [start]);
  return useMemo(() => new Date(start), [start]);
}

/** Whether a moment of the next days has gone by; the reader renders again when it does. */
export function useHasPassed(at: number): boolean {
  const isAhead = useSyncExternalStore(dayClock.subscribe, dayClock.tick) < at;
  useLayoutEffect(() => (isAhead ? dayClock.watch(0, at) : undefined), [isAhead, at]);
  return !isAhead;
}
