import { onAppReturn } from '@/platform/appState';
import type { KeptList } from '@/session/keptState';
import type { SessionTools } from '@/session/sessionObject';
import { createLaterTry } from './laterTry';
import { onReconnect } from './onReconnect';
import { mayStillGoThrough } from './wasLost';

interface Kept<Entry> {
  record: KeptList<Entry>;
  idOf: (entry: Entry) => string;
  /** Names what an entry gives a new value: a later one that goes through leaves nothing of those before it to be sent. */
  thingOf?: (entry: Entry) => string;
  /** For what the service takes for today's whenever it hears of it. */
  isDue?: (entry: Entry) => boolean;
  /** Tells of one that isn't due any more, unless it has arrived after all. Fails while nobody knows. */
  tellLate?: (entry: Entry) => Promise<void>;
  /** Sends one that was left, by `send`. */
  takeUp: (entry: Entry) => void;
  /** Whether one that was left stays for another time after this failure; all but refusals. */
  isWorthKeeping?: (error: unknown) => boolean;
}

/** Keeps what is on its way to the service, so that it outlives an app that is closed over it. */
export function createUnderWay<Entry>(
  { isCurrent, listen }: Pick<SessionTools, 'isCurrent' | 'listen'>,
  {
    record,
    idOf,
    thingOf = idOf,
    isDue = () => true,
    tellLate,
    takeUp,
    isWorthKeeping = mayStillGoThrough,
  }: Kept<Entry>,
) {
  const sending = new Set<string>();
  const isKept = (entry: Entry) => record.get().value.some((one) => idOf(one) === idOf(entry));
  const end = (entry: Entry, isThrough: boolean) =>
    record.update((entries) => {
      const place = entries.findIndex((one) => idOf(one) === idOf(entry));
      const isReplaced = (one: Entry, at: number) =>
        isThrough && at < place && thingOf(one) === thingOf(entry);
      return entries.filter((one, at) => at !== place && !isReplaced(one, at));
    });

  /** The last of each thing: those before it wait for it, which may go through and leave nothing of them. */
  const latest = (): readonly Entry[] => {
    const { value } = record.get();
    return value.filter(
      (entry, place) => !value.slice(place + 1).some((newer) => thingOf(newer) === thingOf(entry)),
    );
  };

  /** Those that it takes the place of. */
  function replacedBy(entry: Entry): readonly Entry[] {
    const { value } = record.get();
    const place = value.findIndex((one) => idOf(one) === idOf(entry));
    return value.slice(0, place).filter((one) => thingOf(one) === thingOf(entry));
  }

  function takeUpAll(): void {
    if (!record.get().ready) return;
    for (const entry of latest()) {
      // The end of one before it may have had this one taken up.
      if (sending.has(idOf(entry))) continue;
      if (isDue(entry)) takeUp(entry);
      else send(entry, async () => tellLate?.(entry)).catch(() => {});
    }
  }

  /** `isLeftAfter` tells whether one that nobody has left yet is sent later as well, after this failure. */
  async function send<Answer>(
    entry: Entry,
    call: () => Promise<Answer>,
    isLeftAfter: (error: unknown) => boolean = () => false,
  ): Promise<Answer> {
    const id = idOf(entry);
    /** Nobody waits for one that an earlier run has left: unless it is refused, it stays for another time. */
    const isLeft = isKept(entry);
    sending.add(id);
    if (!isLeft) record.update((entries) => [...entries, entry]);
    let stays = false;
    let isThrough = false;
    try {
      const answer = await call();
      isThrough = true;
      later.wentThrough();
      return answer;
    } catch (error) {
      stays = isLeft ? isWorthKeeping(error) : isLeftAfter(error);
      throw error;
    } finally {
      sending.delete(id);
      if (stays) later.plan();
      else if (isCurrent()) end(entry, isThrough);
    }
  }

  const later = createLaterTry({ isCurrent }, takeUpAll);
  listen(record.subscribe, takeUpAll);
  listen(onReconnect, takeUpAll);
  listen(onAppReturn, takeUpAll);
  /** What isn't due any more is told as missing, or has arrived. */
  const shown = () => latest().filter(isDue);
  return { shown, replacedBy, takeUpAll, send, isKept };
}
