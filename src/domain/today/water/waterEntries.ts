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
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure } from '@/session/sending/tellFailure';
import { createUnderWay } from '@/session/sending/underWay';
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

const keptEntries = keptState<readonly WaterEntry[]>('waterUnderWay', {
  initial: [],
  parse: (stored) => (Array.isArray(stored) ? stored.filter(isEntry) : null),
});

/** So soon after the word that an entry wasn't saved, the same amount is that one again, wherever it got to. */
const TOLD_MS = 60_000;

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
    const isOther = ({ input }: WaterEntry) => input.entryId !== entry.input.entryId;
    const left = { sending: sending.filter(isOther), failed: failed.filter(isOther) };
    state.set(to ? { ...left, [to]: [...left[to], entry] } : left);
  };
  const toldAt = new Map<string, number>();

  const underWay = createUnderWay(tools, {
    record: keptEntries,
    idOf: ({ input }) => input.entryId,
    isDue: ({ day }) => day === foodDayNow(queryClient),
    takeUp: (entry) => void send(entry, 'failed'),
  });

  /** Answers whether it was taken. One that wasn't is left to the caller, who may send it again. */
  async function send(entry: WaterEntry, ifNot?: 'failed'): Promise<boolean> {
    const { input } = entry;
    const call = () =>
      inLine(input.entryId, (signal) => api.water.add(input, { signal }), {
        async whatHappened() {
          const water = await sendAgain((signal) => api.water.current({}, { signal }), { tries: 1 });
          return water.entries.some(({ id }) => id === input.entryId) ? water : undefined;
        },
      });
    move(entry, 'sending');
    try {
      await writeOptimistically(queryClient, {
        event: 'water',
        send: () => underWay.send(entry, call),
        accept: (water) => queryClient.setQueryData(queryKeys.water(water.localDate), water),
      });
      move(entry);
      return true;
    } catch (error) {
      const isHeard = heedFailure('water', 'add', error);
      toldAt.set(input.entryId, Date.now());
      move(entry, isHeard ? ifNot : undefined);
      return false;
    }
  }
  const sendAll = async (entries: readonly WaterEntry[]): Promise<boolean> =>
    (await Promise.all(entries.map((entry) => send(entry, 'failed')))).every(Boolean);

  function failedOn(day: LocalDate): WaterEntry[] {
    const { failed } = state.get();
    const unknown = untold(day, queryClient.getQueryData(queryKeys.water(day)), failed);
    const isJustTold = ({ input }: WaterEntry) => Date.now() - (toldAt.get(input.entryId) ?? 0) < TOLD_MS;
    return failed.filter((entry) => unknown.includes(entry) || (entry.day === day && isJustTold(entry)));
  }

  underWay.takeUpAll();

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
