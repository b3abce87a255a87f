import type { Query, QueryClient, QueryKey } from '@tanstack/react-query';
import { useEffect } from 'react';
import { keyValueStore, readJson } from '@/platform/keyValueStore';
import { type AccountScope, currentAccountScope, subscribeAccountScope } from './accountScope';

/**
 * Keeps the exercise catalogue on the device, for each account its own, so that the exercise screens have something
 * to show at once after a restart.
 */
const SHAPE = 2;
const LONGEST_RECORD = 1_000_000;
const WRITE_DELAY_MS = 1_000;
const CATALOGUES: readonly unknown[] = ['exercise-palette', 'exercise-suggestions', 'exercise-guide'];

type Entry = { key: QueryKey; data: unknown; updatedAt: number };

export const catalogueCacheStorageKey = (scope: AccountScope): string =>
  `zorvik.catalogue-cache.${SHAPE}.${scope}`;

export const isCatalogueQueryKey = (key: QueryKey): boolean =>
  key[0] === 'trainee' && CATALOGUES.includes(key[1]);

const isFilledCatalogue = ({ queryKey, state }: Query): boolean =>
  isCatalogueQueryKey(queryKey) && state.status === 'success' && state.data !== undefined;

export const catalogueEntries = (client: QueryClient): Entry[] =>
  client
    .getQueryCache()
    .findAll({ predicate: isFilledCatalogue })
    .map(({ queryKey, state }) => ({ key: queryKey, data: state.data, updatedAt: state.dataUpdatedAt }));

/** Answers how many entries the cache took over. What this run has fetched already wins over the stored copy. */
export async function restoreCatalogueCache(client: QueryClient, scope: AccountScope): Promise<number> {
  const record = (await readJson(catalogueCacheStorageKey(scope))) as {
    shape?: unknown;
    entries?: unknown;
  } | null;
  if (record?.shape !== SHAPE || !Array.isArray(record.entries)) return 0;
  // Another account may have come while the record was read.
  if (scope !== currentAccountScope()) return 0;
  const missing = (record.entries as Entry[]).filter(
    ({ key }) =>
      Array.isArray(key) && isCatalogueQueryKey(key) && client.getQueryData<unknown>(key) === undefined,
  );
  for (const { key, data, updatedAt } of missing) client.setQueryData(key, data, { updatedAt });
  return missing.length;
}

/** Answers whether the catalogue was stored. */
export async function writeCatalogueCache(client: QueryClient, scope: AccountScope): Promise<boolean> {
  const entries = catalogueEntries(client);
  if (entries.length === 0) return false;
  const text = JSON.stringify({ shape: SHAPE, entries });
  if (text.length > LONGEST_RECORD) return false;
  try {
    await keyValueStore.write(catalogueCacheStorageKey(scope), text);
    return true;
  } catch {
    return false;
  }
}

/** Stores the catalogue whenever it has changed and rested; answers the function that stops this. */
export function persistCatalogueCache(client: QueryClient, scope: AccountScope): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const unsubscribe = client.getQueryCache().subscribe(({ type, query }) => {
    if (type !== 'updated' || !isFilledCatalogue(query)) return;
    clearTimeout(timer);
    timer = setTimeout(() => writeCatalogueCache(client, scope), WRITE_DELAY_MS);
  });
  return () => {
    clearTimeout(timer);
    unsubscribe();
  };
}

export async function clearCatalogueCache(scope: AccountScope): Promise<void> {
  await keyValueStore.remove(catalogueCacheStorageKey(scope)).catch(() => {});
}

/** Restores and keeps the catalogue of whichever account is signed in. */
export function useCatalogueCache(client: QueryClient): void {
  useEffect(() => {
    let stop: (() => void) | undefined;
    const follow = () => {
      stop?.();
      const scope = currentAccountScope();
      if (scope) restoreCatalogueCache(client, scope);
      stop = scope ? persistCatalogueCache(client, scope) : undefined;
    };
    follow();
    const unsubscribe = subscribeAccountScope(follow);
    return () => {
      unsubscribe();
      stop?.();
    };
  }, [client]);
}
