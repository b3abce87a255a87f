import { onAppReturn } from '@/platform/appState';
import type { keptState } from '@/session/keptState';
import type { SessionTools } from '@/session/sessionObject';
import { onReconnect } from './onReconnect';
import { mayStillGoThrough } from './wasLost';

interface Kept<Entry> {
  record: ReturnType<typeof keptState<readonly Entry[]>>;
  idOf: (entry: Entry) => string;
  /** The service takes whatever it hears of for today's. */
  isDue: (entry: Entry) => boolean;
  /** Sends one that an earlier run of the app was closed over, by `send`. */
  takeUp: (entry: Entry) => void;
  /** Whether one that an earlier run has left stays for another time after this failure; all but refusals. */
  isWorthKeeping?: (error: unknown) => boolean;
}

/** Keeps what is on its way to the service, so that it outlives an app that is closed over it. */
export function createUnderWay<Entry>(
  { isCurrent, listen }: Pick<SessionTools, 'isCurrent' | 'listen'>,
  { record, idOf, isDue, takeUp, isWorthKeeping = mayStillGoThrough }: Kept<Entry>,
) {
  const sending = new Set<string>();
  const end = (entry: Entry) =>
    record.update((entries) => entries.filter((one) => idOf(one) !== idOf(entry)));

  function takeUpAll(): void {
    const { value, ready } = record.get();
    if (!ready) return;
    for (const entry of value) {
      // The end of one before it may have had this one taken up.
      if (sending.has(idOf(entry))) continue;
      if (isDue(entry)) takeUp(entry);
      else end(entry);
    }
  }
  listen(record.subscribe, takeUpAll);
  listen(onReconnect, takeUpAll);
  listen(onAppReturn, takeUpAll);

  return {
    takeUpAll,
    async send<Answer>(entry: Entry, call: () => Promise<Answer>): Promise<Answer> {
      const id = idOf(entry);
      /** Nobody waits for one that an earlier run has left: unless it is refused, it stays for another time. */
      const isLeft = record.get().value.some((one) => idOf(one) === id);
      sending.add(id);
      if (!isLeft) record.update((entries) => [...entries, entry]);
      let stays = false;
      try {
        return await call();
      } catch (error) {
        stays = isLeft && isWorthKeeping(error);
        throw error;
      } finally {
        sending.delete(id);
        if (!stays && isCurrent()) end(entry);
      }
    },
  };
}
