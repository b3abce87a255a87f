/*
 * Plays out optimistic writes that overlap, fail or outlive their session, with the test deciding
 * when each is answered. Most cases open a cached week, paint names onto it, and then check what
 * is shown and whether the entry is marked for a new read. The last one watches a page whose first
 * read is still under way.
 */
import { QueryClient, QueryObserver } from '@tanstack/react-query';
import { failure, SESSION_CHANGED } from '@/session/failures';
import { queryKeys } from './queryKeys';
import { writeOptimistically } from './writeOptimistically';

const WEEK = queryKeys.trainingToday('2024-05-01');

/** A week of two sessions that the service holds as well, and a write whose answer the test gives. */
async function open() {
  // Nothing observes the week, so an unlimited gcTime keeps the entry from being collected during
  // a test.
  const client = new QueryClient({ defaultOptions: { queries: { gcTime: Number.POSITIVE_INFINITY } } });
  const service = { done: ['a'] };
  await client.fetchQuery({ queryKey: WEEK, queryFn: async () => [...service.done] });
  const add = (name: string) => {
    let answer: (error?: Error) => void = () => {};
    // The write runs without a pause up to its await on `send`, so by the time `add` returns the
    // name is painted and `answer` is connected to the promise.
    const written = writeOptimistically(client, {
      event: 'programme',
      paint: () => client.setQueryData<string[]>(WEEK, (done = []) => [...done, name]),
      send: () =>
        new Promise<void>((resolve, reject) => {
          answer = (error) => (error ? reject(error) : resolve());
        }),
    });
    // A refusal becomes the word 'failed', so that a write which is awaited late or not at all
    // leaves no unhandled rejection.
    return { written: written.catch(() => 'failed'), answer: (error?: Error) => answer(error) };
  };
  return {
    client,
    shown: () => client.getQueryData(WEEK),
    isStale: () => client.getQueryState(WEEK)?.isInvalidated,
    add,
  };
}

test('a write shows at once, and is taken back when it fails', async () => {
  const { add, shown, isStale } = await open();
  const { written, answer } = add('b');
  expect(shown()).toEqual(['a', 'b']);
  answer(new Error('refused'));
  expect(await written).toBe('failed');
  // The cache still held the very array this write had painted, so the snapshot ['a'] went back
  // in.
  expect(shown()).toEqual(['a']);
  expect(isStale()).toBe(true);
});

test('one that fails takes nothing back that another has painted since; the last of them has the truth read', async () => {
  const { add, shown, isStale } = await open();
  const first = add('b');
  const second = add('c');
  first.answer(new Error('refused'));
  await first.written;
  // The cache holds the second write's array, not the first one's, so nothing is restored. The
  // second write's snapshot is changed from ['a', 'b'] to ['a'] instead.
  expect(shown()).toEqual(['a', 'b', 'c']);
  // One write is still counted for this key, and a read now could miss its outcome. The count
  // reaches zero with the second answer.
  expect(isStale()).toBe(false);
  second.answer();
  await second.written;
  expect(isStale()).toBe(true);
});

// In order 0, 1, 2 each failure passes ['a'] on to the next snapshot, and the last one restores
// it. In order 2, 1, 0 each failure peels one name off the cache. The third order mixes both ways.
test.each([[[0, 1, 2]], [[2, 1, 0]], [[1, 2, 0]]])(
  'when they all fail, in the order %p, nothing of them stays',
  async (order) => {
    const { add, shown } = await open();
    const writes = [add('b'), add('c'), add('d')];
    for (const place of order) {
      writes[place]?.answer(new Error('refused'));
      // Each rollback has to finish before the next failure, or the order under test would not be
      // the real one.
      await writes[place]?.written;
    }
    expect(shown()).toEqual(['a']);
  },
);

test("a write of an ended session leaves the next trainee's data alone", async () => {
  const { client, add, shown, isStale } = await open();
  const { written, answer } = add('b');
  client.clear();
  client.setQueryData(WEEK, ['of the next trainee']);
  // This error only lowers the count: no snapshot is restored and no read is asked for, which is
  // why the new entry isn't marked stale either.
  answer(failure('over', SESSION_CHANGED));
  await written;
  expect(shown()).toEqual(['of the next trainee']);
  expect(isStale()).toBe(false);
});

test('a page whose first answer was under way shows in the end what was written meanwhile', async () => {
  const { client, add } = await open();
  let done = ['a'];
  let arrive = () => {};
  const page = new QueryObserver(client, {
    queryKey: queryKeys.planFreshness,
    queryFn() {
      // The answer is fixed when the read starts, as with a service that replied before the write
      // took effect.
      const answer = done;
      return new Promise<string[]>((resolve) => {
        arrive = () => resolve(answer);
      });
    },
  });
  const leave = page.subscribe(() => {});
  // The page has no data yet, so its read is not cancelled by the write, and it will deliver the
  // old ['a'].
  const { written, answer } = add('b');
  done = ['a', 'b'];
  answer();
  await written;
  const shown = () => page.getCurrentResult().data;
  // A short real timer lets the library pass on the result and start the read that follows.
  const next = () => new Promise<void>((later) => setTimeout(later, 1));
  arrive();
  await next();
  expect(shown()).toEqual(['a']);
  // `arrive` now belongs to the second read, which started after the write and so carries ['a',
  // 'b'].
  arrive();
  await next();
  expect(shown()).toEqual(['a', 'b']);
  leave();
});
