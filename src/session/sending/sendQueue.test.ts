import { createSendQueue } from './sendQueue';

test('a line that a fault has stopped moves on with the next call', async () => {
  const sent: string[] = [];
  let isFaulty = true;
  const queue = createSendQueue<{ name: string }, void>({
    isCurrent: () => true,
    async carryOut(job) {
      if (isFaulty) throw new Error('a fault');
      sent.push(job.name);
      queue.land(job);
    },
  });
  queue.add({ name: 'first' });
  await expect(queue.work()).rejects.toThrow('a fault');
  isFaulty = false;
  queue.add({ name: 'second' });
  await queue.work();
  expect(sent).toEqual(['first', 'second']);
});
