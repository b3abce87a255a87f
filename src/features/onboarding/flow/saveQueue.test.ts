/*
 * Checks the queue against a small service in memory that notes what it takes and refuses while it
 * is down. The order of the notes shows what was sent and when; the promises and failure show what
 * went wrong. Several cases depend on single microtask turns between a save and its arrival.
 */
import { createSaveQueue } from './saveQueue';

/** A service that takes what it is sent, in its time, unless it is down. */
function service() {
  const taken: string[] = [];
  let isDown = false;
  const item = (key: string, answer = key) => ({
    key,
    async persist() {
      // One turn passes before isDown is read, so a test can still replace, reset or switch the
      // service off while an item is on its way.
      await null;
      if (isDown) throw new Error(`lost ${answer}`);
      taken.push(answer);
    },
  });
  const down = (next: boolean) => {
    isDown = next;
  };
  return { taken, item, down };
}

const ignore = () => {};

test('answers arrive one after another, the latest of each step', async () => {
  const { taken, item } = service();
  const queue = createSaveQueue();
  const saves = [item('06'), item('07', 'old'), item('07', 'new'), item('12')].map(queue.save);
  await Promise.all(saves);
  expect(taken).toEqual(['06', 'new', '12']);
});

test('an answer that changes while it is on its way is sent again', async () => {
  const { taken, item } = service();
  const queue = createSaveQueue();
  const first = queue.save(item('07', 'old'));
  // After this turn the service has taken 'old', but the queue has not removed it yet. 'new' takes
  // its place there and goes out next.
  await null;
  await Promise.all([first, queue.save(item('07', 'new'))]);
  expect(taken.at(-1)).toBe('new');
});

test('what failed holds up the rest, in its order, until the next answer', async () => {
  const { taken, item, down } = service();
  const queue = createSaveQueue();
  down(true);
  await queue.save(item('06')).catch(ignore);
  expect(queue.failure.get()).toEqual({ key: '06', attempts: 1 });
  await expect(queue.save(item('07', 'old'))).rejects.toThrow('lost 06');
  expect(queue.failure.get()).toEqual({ key: '06', attempts: 2 });

  down(false);
  await Promise.all([queue.save(item('12')), queue.save(item('07', 'new'))]);
  expect(taken).toEqual(['06', 'new', '12']);
  expect(queue.failure.get()).toBeNull();
});

test('flushing waits for what is on its way, and tries once more what just failed', async () => {
  const { taken, item, down } = service();
  const queue = createSaveQueue();
  await queue.flush();
  down(true);
  // This handler is attached before flush waits on the same promise, so the service is up again by
  // the time flush tries once more.
  queue.save(item('06')).then(undefined, () => down(false));
  await queue.flush();
  expect(taken).toEqual(['06']);

  down(true);
  await expect(queue.save(item('07'))).rejects.toThrow();
  await expect(queue.flush()).rejects.toThrow('lost 07');
});

test('a reset forgets what waits, and what then fails', async () => {
  const { taken, item, down } = service();
  const queue = createSaveQueue();
  down(true);
  const save = queue.save(item('06'));
  queue.reset();
  // The lost item is no longer at the head after the reset, so its error is dropped and the save
  // resolves.
  await save;
  expect(queue.failure.get()).toBeNull();
  down(false);
  await queue.save(item('12'));
  expect(taken).toEqual(['12']);
});
