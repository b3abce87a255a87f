/*
 * Drives the outbox on fake timers, with storage in memory and a scripted service, to check when
 * batches leave, how waits grow and what survives a restart. Batches are recorded as lists of ids,
 * so order and doubles show.
 */
import { type AnalyticsEvent, createOutbox, type SendOutcome } from './outbox';

const DAY_MS = 24 * 3_600_000;

const event = (id: number, ageMs = 0): AnalyticsEvent => ({
  id: String(id),
  name: 'ui_pressed',
  occurredAt: new Date(Date.now() - ageMs).toISOString(),
  screen: null,
  target: null,
  props: {},
  sessionId: 'visit',
});

function anOutbox({
  answers = [],
  stored = [],
}: {
  answers?: SendOutcome[];
  stored?: AnalyticsEvent[];
} = {}) {
  const batches: string[][] = [];
  const storage = { stored, load: async () => storage.stored, save: jest.fn() };
  storage.save.mockImplementation(async (events: AnalyticsEvent[]) => {
    storage.stored = events;
  });
  const outbox = createOutbox({
    storage,
    ready: () => true,
    send: async (batch) => {
      batches.push(batch.map(({ id }) => id));
      // Takes the scripted outcomes one by one; once they run out, each batch counts as sent.
      return answers.shift() ?? 'sent';
    },
  });
  const push = (from: number, to: number) => {
    for (let id = from; id <= to; id++) outbox.push(event(id));
  };
  return { outbox, batches, storage, push };
}

/**
 * The async variant also lets promises run. The outbox starts sending in a promise callback, so
 * pass(0) is enough to see an eager batch.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

beforeEach(() => {
  jest.useFakeTimers();
});

test('a trickle waits for a quiet spell, twenty events go at once, and none touches the device', async () => {
  const { batches, push, storage } = anOutbox();
  push(1, 18);
  await pass(4_900);
  // Event 19 restarts the five-second wait at 4.9 seconds, so nothing has left at 9.8. Event 20
  // reaches the eager count and skips the wait.
  push(19, 19);
  await pass(4_900);
  expect(batches).toEqual([]);
  push(20, 20);
  await pass(0);
  expect(batches).toHaveLength(1);
  push(21, 21);
  await pass(5_000);
  expect(batches[1]).toEqual(['21']);
  expect(storage.save).not.toHaveBeenCalled();
});

test('without an answer the events stay, and the waits double up to ten minutes', async () => {
  const answers = Array<SendOutcome>(7).fill('retry');
  const { outbox, batches, push } = anOutbox({ answers });
  push(1, 20);
  await pass(0);
  // The first attempt and the six after it fail, giving waits of 30 seconds doubled up to 480; the
  // next would be 960 and is held at 600. The eighth attempt succeeds.
  for (const seconds of [30, 60, 120, 240, 480, 600, 600]) {
    const before = batches.length;
    // An early flush must not send; it only sets the timer again for the rest of the wait.
    outbox.flush();
    await pass(seconds * 1000 - 1);
    expect(batches).toHaveLength(before);
    await pass(1);
    expect(batches).toHaveLength(before + 1);
  }
  expect(outbox.size()).toBe(0);
});

test('a refused batch is dropped, and events recorded meanwhile go in the next', async () => {
  const { outbox, batches, push } = anOutbox({ answers: ['refused'] });
  // Event 20 starts the flush, but sending begins only after this synchronous loop, so all 60 are
  // queued: the batch limit makes them 50 and 10.
  push(1, 60);
  await pass(0);
  expect(batches.map((batch) => batch.length)).toEqual([50, 10]);
  expect(outbox.size()).toBe(0);
});

test('what is stored as the app leaves comes back at the next start, without doubles and in order', async () => {
  const { outbox, batches, push, storage } = anOutbox({
    stored: [event(1, 8 * DAY_MS), event(2, DAY_MS), event(3)],
  });
  // Event 3 is now both stored and in memory and must go out once. Event 1, eight days old, is
  // past the seven-day limit.
  push(3, 4);
  await outbox.restore();
  await outbox.flush();
  expect(batches).toEqual([['2', '3', '4']]);
  expect(storage.stored).toEqual([]);

  push(5, 5);
  await outbox.persist();
  expect(storage.stored).toHaveLength(1);
  await outbox.clear();
  // Event 5 had started a timer; a day without a new batch shows that clear stopped it.
  await pass(DAY_MS);
  expect([outbox.size(), storage.stored, batches.length]).toEqual([0, [], 1]);
});

test('only the newest five hundred are kept', async () => {
  const { outbox, batches, push } = anOutbox({ answers: ['retry'] });
  // The last push drops event 1, so the retry after 30 seconds begins with event 2.
  push(1, 501);
  expect(outbox.size()).toBe(500);
  await pass(30_000);
  expect(batches[1]?.[0]).toBe('2');
});
