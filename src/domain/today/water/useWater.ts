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
import { waterEntries } from './waterEntries';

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

/** Today's water, and the ways to add to it. What is added shows at once. */
export function useWater({ receipt = true }: WaterOptions = {}) {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const { food: day } = useToday();
  const entries = useSessionObject(waterEntries);
  const state = useSharedState(entries.state);
  const query = useQuery({
    ...todayQuery({
      queryKey: queryKeys.water(day),
      day,
      read: () => api.water.current({}),
      dayOf: ({ localDate }) => localDate,
      every: REFRESH_MS,
    }),
    ...fromLastDay<WaterDay>(queryClient, queryKeys.waterRoot, (last) => newWaterDay(last, day)),
    // What is read while an entry is on its way may not know of it yet.
    enabled: state !== 'saving',
  });
  const told = async (sending: Promise<boolean>) => {
    const isTaken = await sending;
    if (isTaken && receipt) showToast(t('today:water.added'));
    return isTaken;
  };
  return {
    ...query,
    saving: state === 'saving',
    saveError: state === 'failed',
    /** Both answer whether it was taken. What hasn't come through before is sent again with it, and counts once. */
    addWater: (amountMl: number): Promise<boolean> => told(entries.add(day, amountMl)),
    retry: (): Promise<boolean> => told(entries.retry()),
  };
}

export type Water = ReturnType<typeof useWater>;
