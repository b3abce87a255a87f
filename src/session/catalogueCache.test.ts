/*
 * Checks that catalogue queries are kept on the device per account and put back into a fresh
 * QueryClient. Records are written straight to storage to test restoring, and query data is set on
 * the client to test saving. Fake time steps through the delay before a write.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { QueryClient } from '@tanstack/react-query';
import { renderHook } from '@testing-library/react-native';
import { publishAccountScope, resetAccountScope } from './accountScope';
import { catalogueCacheStorageKey, useCatalogueCache } from './catalogueCache';
import { queryKeys } from './query/queryKeys';

const palette = queryKeys.exercisePalette;
/**
 * Nothing stored reads as null, so `toBeNull` means that no record was written.
 */
const stored = async (scope: string) =>
  JSON.parse((await AsyncStorage.getItem(catalogueCacheStorageKey(scope))) ?? 'null');
const store = (scope: string, shape: number, entries: unknown[]) =>
  AsyncStorage.setItem(catalogueCacheStorageKey(scope), JSON.stringify({ shape, entries }));
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

/**
 * The account is published before the hook mounts, and the pass of 0 ms lets the restore finish
 * before a test looks at the client.
 */
async function signedInAs(scope: string) {
  const client = new QueryClient();
  publishAccountScope(scope);
  await renderHook(() => useCatalogueCache(client));
  await pass(0);
  return client;
}

beforeEach(async () => {
  jest.useFakeTimers();
  // The account scope lives outside the clients, so one left by an earlier test would carry over.
  resetAccountScope();
  await AsyncStorage.clear();
});

test('the catalogue comes back after a restart, but never over newer data or with other entries', async () => {
  const guide = ['trainee', 'exercise-guide', 'v2-sex-media', 'squat'];
  const nutrition = queryKeys.nutrition('2024-05-01');
  await store('a', 2, [
    { key: palette, data: 'palette', updatedAt: 5 },
    { key: guide, data: 'guide', updatedAt: 7 },
    { key: nutrition, data: 'meals', updatedAt: 9 },
  ]);
  const client = new QueryClient();
  // Set before the hook mounts, so the restore meets data newer than the stored entry, dated 5.
  client.setQueryData(palette, 'fetched in this run');
  publishAccountScope('a');
  await renderHook(() => useCatalogueCache(client));
  await pass(0);
  expect(client.getQueryData(palette)).toBe('fetched in this run');
  expect(client.getQueryState(guide)).toMatchObject({ data: 'guide', dataUpdatedAt: 7 });
  // Meals were in the record too, but their key isn't part of the catalogue.
  expect(client.getQueryData(nutrition)).toBeUndefined();
});

test('a record of an older shape is left alone', async () => {
  await store('a', 1, [{ key: palette, data: 'palette', updatedAt: 5 }]);
  expect((await signedInAs('a')).getQueryData(palette)).toBeUndefined();
});

test('it is written once it has rested, each account its own, and not after a sign-out', async () => {
  const client = await signedInAs('a');
  client.setQueryData(palette, 1);
  await pass(900);
  // A change restarts the wait: 1,800 ms after the first change but 900 after this one nothing is
  // written, and 100 ms later the value 2 is.
  client.setQueryData(palette, 2);
  await pass(900);
  expect(await stored('a')).toBeNull();
  await pass(100);
  expect((await stored('a')).entries).toMatchObject([{ key: palette, data: 2 }]);

  client.setQueryData(palette, 3);
  await pass(500);
  // Signing out 500 ms into the wait drops the pending write, so 3 reaches neither the record of
  // "a" nor that of "b".
  publishAccountScope(null);
  await pass(5_000);
  publishAccountScope('b');
  await pass(5_000);
  expect((await stored('a')).entries[0].data).toBe(2);
  expect(await stored('b')).toBeNull();
});

test('a catalogue that is too large leaves the older record', async () => {
  const client = await signedInAs('a');
  client.setQueryData(palette, 'small');
  await pass(1_000);
  // A million characters exceed what is stored; the write is skipped and the earlier record stays
  // whole.
  client.setQueryData(palette, 'x'.repeat(1_000_000));
  await pass(1_000);
  expect((await stored('a')).entries[0].data).toBe('small');
});
