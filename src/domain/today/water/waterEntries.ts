import type { WaterDay, WaterEntryInput } from '@/contracts/today/water';
import { randomUUID } from '@/platform/crypto';
import { createSharedState } from '@/platform/sharedState';
import type { LocalDate } from '@/session/days/dates';
import { foodDayNow } from '@/session/days/foodDayNow';
import { t } from '@/session/i18n/t';
import { keptList } from '@/session/keptState';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { createSaveLine } from '@/session/sending/saveLine';
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure } from '@/session/sending/tellFailure';
import { createUnderWay } from '@/session/sending/underWay';
import { sessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';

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

const keptEntries = keptList<WaterEntry>('waterUnderWay', { day: '', input: { entryId: '', amountMl: 0 } });

/** So soon after the word that an entry wasn't saved, the same amount is that one again, wherever it got to. */
const TOLD_MS = 60_000;

/** Where an entry is that the service may not have. */
type Place =
  | 'sending'
  /** An earlier run of the app has left it: it counts, and is sent until it comes through. */
  | 'left'
  | 'failed'
  /** The trainee has seen that it failed, and let it be. */
  | 'givenUp';
type PlacedEntry = { entry: WaterEntry; place: Place };

export const entriesAt = (placed: readonly PlacedEntry[], ...places: Place[]): WaterEntry[] =>
  placed.filter(({ place }) => places.includes(place)).map(({ entry }) => entry);

/** The water on its way to the service, on whichever screen it was entered. */
export const waterEntries = sessionObject((tools) => {
  const { api, queryClient } = tools;
  const inLine = createSaveLine(tools);
  const state = createSharedState<readonly PlacedEntry[]>([]);
  const move = (entry: WaterEntry, place?: Place) => {
    const others = state.get().filter((one) => one.entry.input.entryId !== entry.input.entryId);
    state.set(place ? [...others, { entry, place }] : others);
  };
  const toldAt = new Map<string, number>();

  const underWay = createUnderWay(tools, {
    record: keptEntries,
    idOf: ({ input }) => input.entryId,
    isDue: ({ day }) => day === foodDayNow(queryClient),
    // The service tells of no day but today: whether it came in time, nobody knows.
    tellLate: async () => showToast(t('today:water.late'), { tone: 'notice' }),
    async takeUp(entry) {
      await send(entry, 'failed');
      const isRefused = entriesAt(state.get(), 'failed').includes(entry);
      if (isRefused) showToast(t('today:water.error'), { tone: 'failure' });
    },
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
    move(entry, underWay.isKept(entry) ? 'left' : 'sending');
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
      if (isHeard) move(entry, underWay.isKept(entry) ? 'left' : ifNot);
      else move(entry);
      return false;
    }
  }

  /** Those of that day that may not have arrived. */
  function missingOn(day: LocalDate, entries: readonly WaterEntry[]): WaterEntry[] {
    const unknown = untold(day, queryClient.getQueryData(queryKeys.water(day)), entries);
    const isJustTold = ({ input }: WaterEntry) => Date.now() - (toldAt.get(input.entryId) ?? 0) < TOLD_MS;
    return entries.filter((entry) => unknown.includes(entry) || (entry.day === day && isJustTold(entry)));
  }

  underWay.takeUpAll();

  const presses = new Map<number, Promise<boolean>>();
  return {
    state,
    send,
    /** Answers whether it was taken. The same amount as one that has failed is that one again. */
    add(day: LocalDate, amountMl: number): Promise<boolean> {
      // A double press adds one.
      const before = presses.get(amountMl);
      if (before) return before;
      const untaken = missingOn(day, entriesAt(state.get(), 'failed', 'givenUp'));
      const again = untaken.find(({ input }) => input.amountMl === amountMl);
      const taken = send(again ?? newWaterEntry(day, amountMl), 'failed');
      presses.set(amountMl, taken);
      return taken.finally(() => presses.delete(amountMl));
    },
    /** Sends all of that day that has failed. */
    async retry(day: LocalDate): Promise<boolean> {
      const failed = missingOn(day, entriesAt(state.get(), 'failed'));
      const taken = await Promise.all(failed.map((entry) => send(entry, 'failed')));
      return failed.length > 0 && taken.every(Boolean);
    },
    giveUp(): void {
      for (const entry of entriesAt(state.get(), 'failed')) move(entry, 'givenUp');
    },
  };
});
