import { useQuery, useQueryClient } from '@tanstack/react-query';
import type { WaterDay } from '@/contracts/today/water';
import { useSharedState } from '@/platform/sharedState';
import type { LocalDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { t } from '@/session/i18n/t';
import { fromLastDay } from '@/session/query/fromLastDay';
import { queryKeys } from '@/session/query/queryKeys';
import { todayQuery } from '@/session/query/todayQuery';
import { useSessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import { entriesAt, untold, type WaterEntry, waterEntries } from './waterEntries';

const REFRESH_MS = 60_000;

interface WaterOptions {
  /** Says in passing that an entry was taken. */
  receipt?: boolean;
}

const newWaterDay = ({ targetMl }: WaterDay, today: LocalDate): WaterDay => ({
  localDate: today,
  totalMl: 0,
  targetMl,
  entries: [],
});

const withEntries = (water: WaterDay, entries: readonly WaterEntry[]): WaterDay => ({
  ...water,
  totalMl: entries.reduce((sum, { input }) => sum + input.amountMl, water.totalMl),
});

/** Today's water, and the ways to add to it. What is added shows at once. */
export function useWater({ receipt = true }: WaterOptions = {}) {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const { food: day } = useToday();
  const entries = useSessionObject(waterEntries);
  const placed = useSharedState(entries.state);
  const saving = entriesAt(placed, 'sending').length > 0;
  const { data, isPending, isError, refetch } = useQuery({
    ...todayQuery({
      queryKey: queryKeys.water(day),
      day,
      read: () => api.water.current({}),
      dayOf: ({ localDate }) => localDate,
      every: REFRESH_MS,
    }),
    ...fromLastDay<WaterDay>(queryClient, queryKeys.waterRoot, (last) => newWaterDay(last, day)),
    // What is read while an entry is on its way may not know of it yet.
    enabled: !saving,
  });
  const told = async (answer: Promise<boolean>) => {
    const isTaken = await answer;
    if (isTaken && receipt) showToast(t('today:water.added'));
    return isTaken;
  };
  return {
    isPending,
    isError,
    refetch,
    data: data && withEntries(data, untold(day, data, entriesAt(placed, 'sending', 'left'))),
    day,
    saving,
    saveError: untold(day, data, entriesAt(placed, 'failed')).length > 0,
    /** Answers whether it was taken. */
    addWater: (amountMl: number): Promise<boolean> => told(entries.add(day, amountMl)),
    /** Sends what hasn't come through; answers whether it was taken. */
    retry: (): Promise<boolean> => told(entries.retry(day)),
    /** Lets be what hasn't come through. */
    giveUp: entries.giveUp,
    /** Sends one entry by itself. Whoever made it keeps it until it is taken. */
    send: (entry: WaterEntry): Promise<boolean> => told(entries.send(entry)),
  };
}

export type Water = ReturnType<typeof useWater>;
