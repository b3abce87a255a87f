import type { WaterDay, WaterEntryInput } from '@/contracts/today/water';
import { randomUUID } from '@/platform/crypto';
import { createSharedState } from '@/platform/sharedState';
import type { LocalDate } from '@/session/days/dates';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { createSaveLine } from '@/session/sending/saveLine';
import { heedFailure } from '@/session/sending/tellFailure';
import { sessionObject } from '@/session/sessionObject';

/** The service knows it by its id and takes it once, however often it comes. */
export type WaterEntry = { day: LocalDate; input: WaterEntryInput };

export const newWaterEntry = (day: LocalDate, amountMl: number): WaterEntry => ({
  day,
  input: { entryId: randomUUID(), amountMl },
});

/** Those of a day that the service hasn't told of. */
export const untold = (
  day: LocalDate,
  water: WaterDay | undefined,
  entries: readonly WaterEntry[],
): WaterEntry[] =>
  entries.filter(
    (entry) => entry.day === day && !water?.entries.some(({ id }) => id === entry.input.entryId),
  );

/** The water on its way to the service, on whichever screen it was entered. */
export const waterEntries = sessionObject((tools) => {
  const { api, queryClient } = tools;
  const inLine = createSaveLine(tools);
  const state = createSharedState<Record<'sending' | 'failed', readonly WaterEntry[]>>({
    sending: [],
    failed: [],
  });
  const move = (entry: WaterEntry, to?: 'sending' | 'failed') => {
    const { sending, failed } = state.get();
    const isOther = (one: WaterEntry) => one !== entry;
    const left = { sending: sending.filter(isOther), failed: failed.filter(isOther) };
    state.set(to ? { ...left, [to]: [...left[to], entry] } : left);
  };

  /** Answers whether it was taken. One that wasn't is left to the caller, who may send it again. */
  async function send(entry: WaterEntry, ifNot?: 'failed'): Promise<boolean> {
    const { input } = entry;
    move(entry, 'sending');
    try {
      await writeOptimistically(queryClient, {
        event: 'water',
        send: () => inLine(input.entryId, (signal) => api.water.add(input, { signal })),
        accept: (water) => queryClient.setQueryData(queryKeys.water(water.localDate), water),
      });
      move(entry);
      return true;
    } catch (error) {
      const isHeard = heedFailure('water', 'add', error);
      move(entry, isHeard ? ifNot : undefined);
      // Nobody is there any more to be told.
      return !isHeard;
    }
  }
  const sendAll = async (entries: readonly WaterEntry[]): Promise<boolean> =>
    (await Promise.all(entries.map((entry) => send(entry, 'failed')))).every(Boolean);

  const failedOn = (day: LocalDate) =>
    untold(day, queryClient.getQueryData(queryKeys.water(day)), state.get().failed);

  const presses = new Map<number, Promise<boolean>>();
  return {
    state,
    send,
    /**
     * Answers whether it was taken, with all of that day that has failed before. The same amount as one of those is that
     * one again.
     */
    add(day: LocalDate, amountMl: number): Promise<boolean> {
      // A double press adds one.
      const before = presses.get(amountMl);
      if (before) return before;
      const failed = failedOn(day);
      const again = failed.some(({ input }) => input.amountMl === amountMl);
      const taken = sendAll(again ? failed : [...failed, newWaterEntry(day, amountMl)]);
      presses.set(amountMl, taken);
      return taken.finally(() => presses.delete(amountMl));
    },
    async retry(day: LocalDate): Promise<boolean> {
      const failed = failedOn(day);
      return failed.length > 0 && sendAll(failed);
    },
  };
});
