import {
  type DehydratedState,
  dehydrate,
  hashKey,
  hydrate,
  type Query,
  type QueryClient,
  type QueryKey,
} from '@tanstack/react-query';
import { useEffect } from 'react';
import { onAppStateChange } from '@/platform/appState';
import { buildClientInfo } from '@/session/clientInfo';
import { isLocalDate } from '@/session/days/dates';
import { type DeviceRecordName, deviceRecord } from '@/session/deviceRecords';
import { stopAll } from '@/session/stopAll';

const WRITE_DELAY_MS = 1_000;
const LONGEST_RECORD = 1_000_000;

type DehydratedQuery = DehydratedState['queries'][number];

/** Of what is read anew each day, the latest answer: kept day by day, they would soon fill the record. */
function ofLatestDay<Kept extends { queryKey: QueryKey }>(queries: readonly Kept[]): Kept[] {
  const latest = new Map<string, Kept>();
  for (const query of queries) {
    const question = hashKey(query.queryKey.filter((part) => !isLocalDate(part)));
    const known = latest.get(question);
    if (!known || String(known.queryKey) < String(query.queryKey)) latest.set(question, query);
  }
  return [...latest.values()];
}

interface KeptQueriesOptions {
  /** Something may have happened since they were written down: they show at once, and are read anew however young. */
  isOutdated?: boolean;
}

/**
 * Keeps some answers of the service on the device, so that their screens have something to show at once after a
 * restart. What this run has fetched already wins over the stored copy.
 */
export function useKeptQueries(
  client: QueryClient,
  name: DeviceRecordName,
  isKept: (key: QueryKey) => boolean,
  { isOutdated = false }: KeptQueriesOptions = {},
): void {
  useEffect(() => {
    const record = deviceRecord(name);
    const isFilled = ({ queryKey, state }: Query) => isKept(queryKey) && state.data !== undefined;
    /** The last answer that came, however the reading after it went. */
    const asItCame = ({ state, ...query }: DehydratedQuery): DehydratedQuery => ({
      ...query,
      state: {
        ...state,
        status: 'success',
        error: null,
        isInvalidated: isOutdated || state.isInvalidated,
      },
    });
    let timer: ReturnType<typeof setTimeout> | undefined;
    const rest = () => {
      clearTimeout(timer);
      timer = undefined;
    };

    const write = () => {
      rest();
      const { queries: filled, mutations } = dehydrate(client, {
        shouldDehydrateQuery: isFilled,
        shouldDehydrateMutation: () => false,
      });
      const queries = ofLatestDay(filled);
      const isRoomLeft = JSON.stringify(queries).length <= LONGEST_RECORD;
      if (queries.length > 0 && isRoomLeft) record.write({ queries, mutations, build: buildClientInfo() });
    };
    const restore = async () => {
      // What was about to be written belongs to the last owner.
      rest();
      const stored = (await record.read()) as { queries?: unknown; build?: unknown } | null;
      // Another build of the app may know these answers in another shape.
      if (!Array.isArray(stored?.queries) || stored.build !== buildClientInfo()) return;
      const queries = stored.queries.filter(({ queryKey }) => Array.isArray(queryKey) && isKept(queryKey));
      hydrate(client, { queries: ofLatestDay(queries).map(asItCame), mutations: [] });
    };

    restore();
    const stop = stopAll([
      record.owner.subscribe(restore),
      client.getQueryCache().subscribe(({ type, query }) => {
        if (type !== 'updated' || !isFilled(query)) return;
        rest();
        timer = setTimeout(write, WRITE_DELAY_MS);
      }),
      // Who leaves the app may close it.
      onAppStateChange(() => {
        if (timer) write();
      }),
    ]);
    return () => {
      rest();
      stop();
    };
  }, [client, name, isKept, isOutdated]);
}
