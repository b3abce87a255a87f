import { type ChildProcess, fork, type Serializable } from 'node:child_process';
import { once } from 'node:events';
import { availableParallelism } from 'node:os';

/** Has copies of a script answer orders, as many at once as the machine has room for. */
export async function shareOut<Answer>(script: string, orders: Serializable[]): Promise<Answer[]> {
  const answers: Answer[] = [];
  const waiting = orders.entries();
  const employ = async (painter: ChildProcess) => {
    const gone = once(painter, 'exit').then(([code]) => {
      if (code !== 0) throw new Error('a picture could not be drawn');
      return [];
    });
    for (const [index, order] of waiting) {
      painter.send(order);
      [answers[index]] = await Promise.race([once(painter, 'message'), gone]);
    }
    painter.disconnect();
    await gone;
  };
  const count = Math.min(availableParallelism(), orders.length);
  await Promise.all(Array.from({ length: count }, () => employ(fork(script))));
  return answers;
}

/** Answers orders if the script was started to do so. */
export function answerOrders<Order, Answer>(draw: (order: Order) => Promise<Answer>): boolean {
  process.on('message', async (order: Order) => process.send?.((await draw(order)) ?? null));
  return process.send !== undefined;
}
