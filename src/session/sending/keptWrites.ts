import { matchQuery, type Query, type QueryCacheNotifyEvent, type QueryKey } from '@tanstack/react-query';
import type { KeptList } from '@/session/keptState';
import type { TraineeEvent } from '@/session/query/events';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import type { SessionTools } from '@/session/sessionObject';
import { holdRefusal } from './refusals';
import { heedFailure } from './tellFailure';
import { createUnderWay } from './underWay';

interface Place<Entry> {
  queryKey: QueryKey;
  withEntry: (told: unknown, entry: Entry) => unknown;
}

/** An answer of the service, and how it is with an entry: unchanged, if it tells of that already. */
export const shownIn = <Told, Entry>(
  queryKey: QueryKey,
  withEntry: (told: Told, entry: Entry) => Told,
): Place<Entry> => ({ queryKey, withEntry: (told, entry) => withEntry(told as Told, entry) });

interface Kind<Entry, Answer> {
  /** Where they wait: a device record that `isToSend`. */
  record: KeptList<Entry>;
  /** Names what an entry gives a new value: of several the last one counts. Else each does. */
  thingOf?: (entry: Entry) => string;
  eventOf: (entry: Entry) => TraineeEvent;
  /** Where it shows: at once, and in all that the service tells until it has taken it. */
  places: readonly Place<Entry>[];
  /**
   * `isLeft`: by an earlier run of the app, so that things may have changed since. What that had sent `before`, in the
   * place of which this one stands, may still arrive.
   */
  send: (entry: Entry, isLeft: boolean, before: readonly Entry[]) => Promise<Answer>;
  isDue?: (entry: Entry) => boolean;
  tellLate?: (entry: Entry) => Promise<void>;
  /** Tells the trainee that it was taken back, unless the page does. */
  failed: (entry: Entry, error: unknown) => string;
}

/**
 * For what the trainee has done as soon as they have pressed: it shows at once, and arrives though the app is closed over it.
 * Brings the function that does one. That fails with the write, unless it stays to be sent later.
 */
export function createKeptWrites<Entry extends { id: string }, Answer>(
  tools: SessionTools,
  { eventOf, places, send, failed, ...kept }: Kind<Entry, Answer>,
) {
  const { queryClient, listen } = tools;
  const cache = queryClient.getQueryCache();

  function show(query: Query, entries: readonly Entry[]): void {
    let { data } = query.state;
    for (const { queryKey, withEntry } of places) {
      if (data !== undefined && matchQuery({ queryKey }, query)) data = entries.reduce(withEntry, data);
    }
    if (data !== query.state.data) query.setState({ data });
  }
  const showAll = (entries: readonly Entry[]) => {
    for (const query of cache.getAll()) show(query, entries);
  };

  /** What was read while something was on its way, as the service told it and as it shows. */
  let readings = new WeakMap<Query, { told: unknown; shown: unknown }>();
  function showReading(query: Query): void {
    const told = query.state.data;
    show(query, underWay.latest());
    const shown = query.state.data;
    if (shown !== told) readings.set(query, { told, shown });
  }

  async function deliver(entry: Entry, isLeft: boolean): Promise<Answer> {
    try {
      const before = isLeft ? underWay.replacedBy(entry) : [];
      const answer = await underWay.send(entry, () => send(entry, isLeft, before));
      // They may be older than this one, and it holds.
      readings = new WeakMap();
      return answer;
    } catch (error) {
      for (const query of cache.getAll()) {
        const reading = readings.get(query);
        if (!reading || reading.shown !== query.state.data) continue;
        query.setState({ data: reading.told });
        showReading(query);
      }
      throw error;
    }
  }

  async function write(entry: Entry, isLeft = false): Promise<Answer | undefined> {
    try {
      return await writeOptimistically(queryClient, {
        event: eventOf(entry),
        paint: () => showAll([entry]),
        send: () => deliver(entry, isLeft),
      });
    } catch (error) {
      if (!heedFailure('kept writes', eventOf(entry), error)) throw error;
      if (!underWay.isKept(entry)) {
        holdRefusal({ error, text: failed(entry, error) });
        throw error;
      }
      showAll(underWay.latest());
    }
  }

  const underWay = createUnderWay(tools, {
    ...kept,
    idOf: ({ id }) => id,
    takeUp: (entry) => void write(entry, true).catch(() => {}),
  });
  underWay.takeUpAll();
  listen<[QueryCacheNotifyEvent]>(
    (heed) => cache.subscribe(heed),
    (news) => {
      const isRead = news.type === 'updated' && news.action.type === 'success' && !news.action.manual;
      if (isRead) showReading(news.query);
    },
  );

  return (entry: Entry): Promise<Answer | undefined> => {
    const written = write(entry);
    // Most callers have nothing to add to what is done about a failure anyway.
    written.catch(() => {});
    return written;
  };
}
