/*
 * Plays restarts of the app: every startAs with a new QueryClient is another run, and AsyncStorage
 * is all that one run leaves to the next. Some tests let the hook write its record and others put
 * one there by hand, then look at what a later run finds in its cache. Time is faked, so the delay
 * of 1000 ms before a write can be stepped through exactly.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { dehydrate, QueryClient, type QueryKey, QueryObserver } from '@tanstack/react-query';
import { renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { accountScope } from '@/session/accountScope';
import { buildClientInfo } from '@/session/clientInfo';
import { DEVICE_RECORDS } from '@/session/deviceRecords';
import { useKeptQueries } from './keptQueries';

const PALETTE = ['exercises', 'all'];
const GUIDE = ['exercises', 'squat'];
/**
 * Stays the same function across renders. The hook's effect depends on it, so one made while
 * rendering would restart the effect each time.
 */
const isKept = (key: QueryKey) => key[0] === 'exercises';

const keyOf = (scope: string) => DEVICE_RECORDS.exerciseCatalogue.key + scope;
/**
 * The async variant also lets promises settle between timers, so pass(0) is enough for storage to
 * be read or written.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

/**
 * The default client is made anew at each call, which is what makes a call without one a restart
 * with an empty cache.
 */
async function startAs(
  scope: string | null,
  client = new QueryClient(),
  options?: Parameters<typeof useKeptQueries>[3],
) {
  // Comes before the hook is mounted, as that reads the record of the current account straight
  // away.
  accountScope.set(scope);
  const { unmount } = await renderHook(() => useKeptQueries(client, 'exerciseCatalogue', isKept, options));
  await pass(0);
  return { client, stop: unmount };
}
/**
 * What a fresh run finds. It stops before the cache is read, and the restored answers stay in the
 * client all the same.
 */
const kept = async (scope: string) => {
  const { client, stop } = await startAs(scope);
  await stop();
  return client.getQueryData(PALETTE);
};

beforeEach(async () => {
  jest.useFakeTimers();
  await AsyncStorage.clear();
});

test('kept answers come back after a restart, but never over newer ones or with others', async () => {
  const before = new QueryClient();
  // Five seconds old, so the answer fetched below is the newer one and hydration leaves it alone.
  const updatedAt = Date.now() - 5000;
  before.setQueryData(PALETTE, 'stored', { updatedAt });
  before.setQueryData(GUIDE, 'guide', { updatedAt });
  before.setQueryData(['meals'], 'meals');
  // The same form in which the hook writes it. The build has to match, or the whole record would
  // be passed over.
  await AsyncStorage.setItem(keyOf('a'), JSON.stringify({ ...dehydrate(before), build: buildClientInfo() }));

  const client = new QueryClient();
  client.setQueryData(PALETTE, 'fetched in this run');
  await startAs('a', client);
  expect(client.getQueryData(PALETTE)).toBe('fetched in this run');
  // The stored time comes back with the answer, so its age goes on counting from when it was
  // fetched.
  expect(client.getQueryState(GUIDE)).toMatchObject({ data: 'guide', dataUpdatedAt: updatedAt });
  // It was in the record, but isKept is applied on reading, too.
  expect(client.getQueryData(['meals'])).toBeUndefined();
});

test.each<[string, () => Promise<string>, string]>([
  ['comes late', () => new Promise((later) => setTimeout(later, 5_000, 'two cups')), 'two cups'],
  ['gets lost', () => Promise.reject(new Error('Connection lost')), 'one cup'],
  ['never comes', () => new Promise(() => {}), 'one cup'],
])(
  'what may have changed since shows at once, and is read anew though it is young: the answer %s',
  async (_, queryFn, known) => {
    const { client, stop } = await startAs('a');
    client.setQueryData(PALETTE, 'one cup');
    await pass(1_000);
    await stop();

    // The first restart shows what was stored and then what the reading brings. The next one shows
    // whether that outcome was kept: 'two cups' when the answer came, still 'one cup' when it
    // didn't.
    for (const restart of ['the first', 'the next']) {
      // The answer is about a second old at the first restart, well within the staleTime of 60
      // seconds. It is read anew only because isOutdated marks it as invalidated.
      const again = await startAs('a', new QueryClient(), { isOutdated: true });
      const observer = new QueryObserver(again.client, {
        queryKey: PALETTE,
        queryFn,
        staleTime: 60_000,
        retry: false,
      });
      // Taken before subscribing, so it is what a screen would draw first, ahead of any reading.
      const shown = [observer.getCurrentResult().data];
      const leave = observer.subscribe(({ data }) => shown.push(data));
      await pass(10_000);
      expect([restart, shown[0], shown.at(-1)]).toEqual([
        restart,
        restart === 'the first' ? 'one cup' : known,
        known,
      ]);
      // Something else has the record written anew.
      again.client.setQueryData(GUIDE, 'guide');
      // Lets that write happen while the reading of PALETTE may have failed or still be open. It
      // is kept even so, since the hook asks for data and not for a good status.
      await pass(1_000);
      leave();
      await again.stop();
    }
  },
);

test('what had become old by the time that the app was closed is read anew, however young', async () => {
  const { client, stop } = await startAs('a');
  client.setQueryData(PALETTE, 'of the gym before');
  // Nobody observes the query, so this only marks it. The mark is an update as well and starts the
  // delay before the write again.
  await client.invalidateQueries({ queryKey: PALETTE });
  await pass(1_000);
  await stop();
  const { client: next } = await startAs('a');
  expect(next.getQueryState(PALETTE)).toMatchObject({ data: 'of the gym before', isInvalidated: true });
});

test.each([['{"queries":7}'], ['not JSON'], ['{"queries":[{"queryKey":"exercises"}]}']])(
  'a record that reads %s counts as absent',
  async (text) => {
    await AsyncStorage.setItem(keyOf('a'), text);
    expect(await kept('a')).toBeUndefined();
  },
);

test('what another build of the app has kept is read anew', async () => {
  const before = new QueryClient();
  before.setQueryData(PALETTE, 'of another shape');
  // A sound record but for the build, which alone keeps it from being used.
  await AsyncStorage.setItem(keyOf('a'), JSON.stringify({ ...dehydrate(before), build: 'app=0.9.0' }));
  expect(await kept('a')).toBeUndefined();
});

test('they are written once they have rested, each account its own, and not after a sign-out', async () => {
  const { client, stop } = await startAs('a');
  client.setQueryData(PALETTE, 1);
  await pass(900);
  // Starts the delay again. 900 ms later the record is still absent, and 100 ms more complete the
  // 1000 ms, so 2 is written and 1 never is.
  client.setQueryData(PALETTE, 2);
  await pass(900);
  expect(await AsyncStorage.getItem(keyOf('a'))).toBeNull();
  await pass(100);

  client.setQueryData(PALETTE, 3);
  await pass(500);
  // The 3 had waited 500 of its 1000 ms. The change of account clears the timer, so it is written
  // neither for 'a' nor, later, for 'b'.
  accountScope.set(null);
  await pass(5_000);
  accountScope.set('b');
  await pass(5_000);
  await stop();
  expect(await kept('a')).toBe(2);
  expect(await kept('b')).toBeUndefined();
});

test('what has just come is written when the trainee leaves the app, who may close it', async () => {
  // Must be in place before the hook is mounted, which is when it registers its listener.
  const goesTo = jest.spyOn(AppState, 'addEventListener');
  const { client, stop } = await startAs('a');
  client.setQueryData(PALETTE, 'two cups');
  // Calls the registered listener by hand. No time passes, so the delay can't be what writes the
  // record; without the listener, stopping would drop the answer.
  goesTo.mock.lastCall?.[1]('background');
  await pass(0);
  await stop();
  expect(await kept('a')).toBe('two cups');
});

test('answers that are too large leave the older record', async () => {
  const { client, stop } = await startAs('a');
  client.setQueryData(PALETTE, 'small');
  await pass(1_000);
  // The text alone is as long as the limit of 1,000,000 characters, and its key and state push it
  // over, so the write is left out.
  client.setQueryData(PALETTE, 'x'.repeat(1_000_000));
  await pass(1_000);
  await stop();
  expect(await kept('a')).toBe('small');
});

test('of what is read anew each day only the latest answer is kept, however many days the app has seen', async () => {
  const dayOf = (date: string, place = 'home') => ['exercises', 'of the day', date, place];
  const { client, stop } = await startAs('a');
  // The latest day is neither first nor last, so the order of arrival can't pick it.
  for (const date of ['2026-03-02', '2026-03-10', '2026-03-09']) client.setQueryData(dayOf(date), date);
  // Without its date this key still differs from the others by its place. It counts as a question
  // of its own and stays, though its day is the oldest.
  client.setQueryData(dayOf('2026-03-01', 'away'), 'another question');
  await pass(1_000);
  await stop();

  const { client: next } = await startAs('a');
  const known = next.getQueriesData({ queryKey: ['exercises'] }).map(([, data]) => data);
  expect(known).toEqual(['2026-03-10', 'another question']);
});
