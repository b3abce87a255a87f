import { matchQuery, type Query, type QueryCacheNotifyEvent, type QueryKey } from '@tanstack/react-query';
import type { KeptList } from '@/session/keptState';
import type { TraineeEvent } from '@/session/query/events';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { type SessionTools, sessionObject } from '@/session/sessionObject';
import { holdRefusal } from './refusals';
import { heedFailure } from './tellFailure';
import { createUnderWay } from './underWay';

export interface Place<Entry> {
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
   * `isLeft`: by an earlier run of the app, so that things may have changed since. What that had sent `before`, this one or
   * those in the place of which it stands, may still arrive.
   */
  send: (entry: Entry, isLeft: boolean, before: readonly Entry[]) => Promise<Answer>;
  isDue?: (entry: Entry) => boolean;
  tellLate?: (entry: Entry) => Promise<void>;
  /** Tells the trainee that it was taken back, unless the page does. */
  failed: (entry: Entry, error: unknown) => string;
}

/** Answers what a query holds with some entries, if it tells of such. */
type Painter = (query: Query, held: unknown) => unknown;

interface Reading {
  told: unknown;
  /** All that it has been shown as: a write that is refused may bring back an earlier one. */
  shown: Set<unknown>;
}

/** Pages show what the service told with all that is on its way, of whatever kind: two kinds may show in one answer. */
const pages = sessionObject(({ queryClient, listen }) => {
  const cache = queryClient.getQueryCache();
  /** Each adds the latest entries of its kind. */
  const kinds: Painter[] = [];
  const readings = new WeakMap<Query, Reading>();

  function show(query: Query, reading: Reading, shown: unknown): void {
    readings.set(query, reading);
    reading.shown.add(shown);
    if (shown !== query.state.data) query.setState({ data: shown });
  }
  function showAnew(query: Query, reading: Reading): void {
    const shown = kinds.reduce((held, withLatest) => withLatest(query, held), reading.told);
    show(query, reading, shown);
  }
  /** Undefined where others have changed it since. */
  function readingOf(query: Query): Reading | undefined {
    const reading = readings.get(query);
    return reading?.shown.has(query.state.data) ? reading : undefined;
  }
  const asTold = (told: unknown): Reading => ({ told, shown: new Set() });

  listen<[QueryCacheNotifyEvent]>(
    (heed) => cache.subscribe(heed),
    (news) => {
      const isRead = news.type === 'updated' && news.action.type === 'success' && !news.action.manual;
      if (isRead) showAnew(news.query, asTold(news.query.state.data));
    },
  );

  return {
    kinds,
    add(withEntries: Painter): void {
      for (const query of cache.getAll()) {
        const { data } = query.state;
        const shown = withEntries(query, data);
        if (shown !== data) show(query, readingOf(query) ?? asTold(data), shown);
      }
    },
    /** The service has taken what it may not have told yet. */
    taken(withEntries: Painter): void {
      for (const query of cache.getAll()) {
        const reading = readings.get(query);
        if (reading) reading.told = withEntries(query, reading.told);
      }
    },
    /** Something isn't on its way any more. What others have changed since stays. */
    showLeft(): void {
      for (const query of cache.getAll()) {
        const reading = readingOf(query);
        if (reading) showAnew(query, reading);
      }
    },
  };
});

/**
 * For what the trainee has done as soon as they have pressed: it shows at once, and arrives though the app is closed over it.
 * Brings the function that does one. That fails with the write, unless it stays to be sent later.
 */
export function createKeptWrites<Entry extends { id: string }, Answer>(
  tools: SessionTools,
  { eventOf, places, send, failed, ...kept }: Kind<Entry, Answer>,
) {
  const shown = tools.objectOf(pages);
  const withEntries =
    (entries: readonly Entry[]): Painter =>
    (query, held) => {
      let now = held;
      for (const { queryKey, withEntry } of places) {
        if (now !== undefined && matchQuery({ queryKey }, query)) now = entries.reduce(withEntry, now);
      }
      return now;
    };

  function deliver(entry: Entry, isLeft: boolean): Promise<Answer> {
    const before = isLeft ? [...underWay.replacedBy(entry), entry] : [];
    return underWay.send(entry, async () => {
      const answer = await send(entry, isLeft, before);
      // Else a newer one has gone through meanwhile, and holds.
      if (underWay.isKept(entry)) shown.taken(withEntries([entry]));
      return answer;
    });
  }

  async function write(entry: Entry, isLeft = false): Promise<Answer | undefined> {
    try {
      return await writeOptimistically(tools.queryClient, {
        event: eventOf(entry),
        paint: () => shown.add(withEntries([entry])),
        unpaint() {
          shown.showLeft();
          if (underWay.isKept(entry)) shown.add(withEntries(underWay.shown()));
        },
        send: () => deliver(entry, isLeft),
      });
    } catch (error) {
      if (!heedFailure('kept writes', eventOf(entry), error)) throw error;
      if (underWay.isKept(entry)) return undefined;
      holdRefusal({ error, text: failed(entry, error) });
      throw error;
    }
  }

  const underWay = createUnderWay(tools, {
    ...kept,
    idOf: ({ id }) => id,
    takeUp: (entry) => void write(entry, true).catch(() => {}),
  });
  shown.kinds.push((query, held) => withEntries(underWay.shown())(query, held));
  underWay.takeUpAll();

  return (entry: Entry): Promise<Answer | undefined> => {
    const written = write(entry);
    // Most callers have nothing to add to what is done about a failure anyway.
    written.catch(() => {});
    return written;
  };
}
