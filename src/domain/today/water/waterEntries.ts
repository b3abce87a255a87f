import type { WaterDay, WaterEntryInput } from '@/contracts/today/water';
import { randomUUID } from '@/platform/crypto';
import { createSharedState } from '@/platform/sharedState';
import type { LocalDate } from '@/session/days/dates';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure } from '@/session/sending/tellFailure';
import { sessionObject } from '@/session/sessionObject';

type Entry = { day: LocalDate; input: WaterEntryInput };

/** The water on its way to the service, on whichever screen it was entered. */
export const waterEntries = sessionObject(({ api, queryClient }) => {
  const state = createSharedState<'idle' | 'saving' | 'failed'>('idle');
  /** With those that haven't come through, the first one first. */
  let unsent: readonly Entry[] = [];

  const send = ({ day, input }: Entry) =>
    writeOptimistically(queryClient, {
      event: 'water',
      paint: () =>
        queryClient.setQueryData<WaterDay>(
          queryKeys.water(day),
          (water) => water && { ...water, totalMl: water.totalMl + input.amountMl },
        ),
      // The service knows an entry by its id and takes it once, however often it comes.
      send: () => sendAgain((signal) => api.water.add(input, { signal })),
      accept: (water) => queryClient.setQueryData(queryKeys.water(water.localDate), water),
    });

  let sending = Promise.resolve(true);
  const sendAll = () => {
    sending = sendOneByOne();
    return sending;
  };

  async function sendOneByOne(): Promise<boolean> {
    state.set('saving');
    try {
      for (let [entry] = unsent; entry; [entry] = unsent) {
        await send(entry);
        unsent = unsent.slice(1);
      }
      state.set('idle');
      return true;
    } catch (error) {
      // Nobody is there any more to be told.
      if (!heedFailure('water', 'add', error)) return true;
      state.set('failed');
      return false;
    }
  }

  return {
    state,
    /** Answers whether it was taken, with all that was left from before. One at a time: a double press adds one. */
    add(day: LocalDate, amountMl: number): Promise<boolean> {
      if (state.get() === 'saving') return sending;
      unsent = [...unsent, { day, input: { entryId: randomUUID(), amountMl } }];
      return sendAll();
    },
    retry: async (): Promise<boolean> => state.get() === 'failed' && sendAll(),
  };
});
