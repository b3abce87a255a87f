import type { WaterDay, WaterEntryInput } from '@/contracts/today/water';
import { randomUUID } from '@/platform/crypto';
import { createSharedState } from '@/platform/sharedState';
import type { LocalDate } from '@/session/days/dates';
import { foodDayNow } from '@/session/days/foodDayNow';
import { isRecord } from '@/session/isRecord';
import { keptState } from '@/session/keptState';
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

const isEntry = (value: unknown): value is WaterEntry =>
  isRecord(value) && typeof value.day === 'string' && isRecord(value.input);

/** What is being sent, so that it outlives an app that is closed over it. */
const underWay = keptState<readonly WaterEntry[]>('waterUnderWay', {
  initial: [],
  parse: (stored) => (Array.isArray(stored) ? stored.filter(isEntry) : null),
});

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
    const others = (entries: readonly WaterEntry[]) =>
      entries.filter((one) => one.input.entryId !== input.entryId);
    move(entry, 'sending');
    underWay.update((entries) => [...others(entries), entry]);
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
    } finally {
      if (tools.isCurrent()) underWay.update(others);
    }
  }
  const sendAll = async (entries: readonly WaterEntry[]): Promise<boolean> =>
    (await Promise.all(entries.map((entry) => send(entry, 'failed')))).every(Boolean);

  const failedOn = (day: LocalDate) =>
    untold(day, queryClient.getQueryData(queryKeys.water(day)), state.get().failed);

  /** Those that an earlier run of the app was closed over. */
  let isTakenUp = false;
  function takeUp(): void {
    const { value, ready } = underWay.get();
    if (isTakenUp || !ready) return;
    isTakenUp = true;
    const ours = state.get().sending.map(({ input }) => input.entryId);
    const left = value.filter(({ input }) => !ours.includes(input.entryId));
    underWay.update((entries) => entries.filter((entry) => !left.includes(entry)));
    // The service would take what was drunk yesterday for today's.
    const today = foodDayNow(queryClient);
    sendAll(left.filter(({ day }) => day === today));
  }
  tools.listen(underWay.subscribe, takeUp);
  takeUp();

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
