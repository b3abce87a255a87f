import { matchQuery, type QueryCacheNotifyEvent, type QueryKey } from '@tanstack/react-query';
import type { KeptList } from '@/session/keptState';
import { happened, type TraineeEvent } from '@/session/query/events';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import type { SessionTools } from '@/session/sessionObject';
import type { Standing } from './lateArrivals';
import { createSaveLine } from './saveLine';
import type { Patience } from './sendAgain';
import { heedFailure, tellFailure } from './tellFailure';
import { createUnderWay } from './underWay';
import { mayStillGoThrough } from './wasLost';

/** How one entry reaches the service. */
export interface Delivery<Answer = unknown> extends Patience<Answer> {
  send: (signal: AbortSignal) => Promise<Answer>;
  /** How to see what stands there: an older value that is carried out late gives way to this one again. */
  standing?: Omit<Standing, 'onRestored'>;
  /** Where a later entry doesn't make up for this one, as `thingOf` tells it to: its own name in the line. */
  thing?: string;
}

interface ShownIn<Entry> {
  queryKey: QueryKey;
  withEntry: (told: unknown, entry: Entry) => unknown;
}

/** An answer of the service with an entry. Nothing changes in one that tells of it already. */
export const shownIn = <Told, Entry>(
  queryKey: QueryKey,
  withEntry: (told: Told, entry: Entry) => Told,
): ShownIn<Entry> => ({ queryKey, withEntry: (told, entry) => told && withEntry(told as Told, entry) });

interface Kind<Entry> {
  /** Where they wait: a device record that `isToSend`. */
  record: KeptList<Entry>;
  idOf: (entry: Entry) => string;
  /** Names what an entry gives a new value: of several the last one counts. Else each does. */
  thingOf?: (entry: Entry) => string;
  /** Those of one line go one after the other; all are in one, unless this tells otherwise. */
  lineOf?: (entry: Entry) => string;
  eventOf: (entry: Entry) => TraineeEvent;
  /** Where it shows: at once, and with all that the service tells until it has taken it. */
  shownIn: readonly ShownIn<Entry>[];
  /** Takes out one that was refused, where others that were painted side by side with it stay. */
  unpaint?: (entry: Entry) => void;
  /** `isLeft`: by an earlier run of the app, so that things may have changed since. */
  deliver: (entry: Entry, isLeft: boolean) => Delivery;
  isDue?: (entry: Entry) => boolean;
  tellLate?: (entry: Entry) => Promise<void>;
  /** Says that one which an earlier run of the app has left was refused. */
  refused: (entry: Entry) => string;
}

/**
 * What the trainee has done as soon as they have pressed: it shows at once, and arrives though the app is closed over it or
 * the line is bad. Only what the service refuses is taken back.
 */
export function createKeptWrites<Entry>(tools: SessionTools, kind: Kind<Entry>) {
  const { idOf, thingOf = idOf, lineOf = () => '', eventOf, unpaint } = kind;
  const { queryClient, listen } = tools;
  const lines = new Map<string, ReturnType<typeof createSaveLine>>();

  function paint(entry: Entry): void {
    for (const { queryKey, withEntry } of kind.shownIn)
      queryClient.setQueriesData<unknown>({ queryKey }, (told: unknown) => withEntry(told, entry));
  }

  /** Sends it in its turn, and no more than that. */
  function deliver(entry: Entry, delivery = kind.deliver(entry, false)): Promise<unknown> {
    const { send, standing, thing = thingOf(entry), ...patience } = delivery;
    const inLine = lines.get(lineOf(entry)) ?? createSaveLine(tools);
    lines.set(lineOf(entry), inLine);
    const onRestored = () => happened(queryClient, eventOf(entry));
    return inLine(thing, send, { ...patience, standing: standing && { ...standing, onRestored } });
  }
  async function make(entry: Entry, delivery?: Delivery): Promise<void> {
    try {
      await writeOptimistically(queryClient, {
        event: eventOf(entry),
        paint: () => paint(entry),
        send: () => underWay.send(entry, () => deliver(entry, delivery)),
      });
    } catch (error) {
      if (!underWay.isKept(entry)) unpaint?.(entry);
      throw error;
    }
  }

  const underWay = createUnderWay(tools, {
    isDue: () => true,
    ...kind,
    takeUp: (entry) =>
      void make(entry, kind.deliver(entry, true)).catch((error: unknown) => {
        const isRefused = !mayStillGoThrough(error);
        if (isRefused) tellFailure('left writes', eventOf(entry), error, kind.refused(entry));
        else if (heedFailure('left writes', eventOf(entry), error)) underWay.latest().forEach(paint);
      }),
  });
  underWay.takeUpAll();
  listen<[QueryCacheNotifyEvent]>(
    (heed) => queryClient.getQueryCache().subscribe(heed),
    (news) => {
      if (news.type !== 'updated' || news.action.type !== 'success' || news.action.manual) return;
      const { query } = news;
      const places = kind.shownIn.filter(({ queryKey }) => matchQuery({ queryKey }, query));
      const data = underWay
        .latest()
        .reduce(
          (told, entry) => places.reduce((now, { withEntry }) => withEntry(now, entry), told),
          query.state.data,
        );
      if (data !== query.state.data) query.setState({ data });
    },
  );

  return {
    deliver,
    /** Fails with the write, unless that is sent later. */
    write: (entry: Entry, delivery?: Delivery): Promise<void> =>
      make(entry, delivery).catch((error: unknown) => {
        if (!underWay.isKept(entry)) throw error;
      }),
  };
}
