/*
 * Collects the request ids that logOnce hands out for one key.
 */
import { logOnce } from './logOnce';

test('a double tap asks for one meal, and a later tap for another', async () => {
  const asked: string[] = [];
  const send = async (requestId: string) => asked.push(requestId);
  // The second call starts while the first is unanswered, so it finds that id held.
  await Promise.all([logOnce('toast', send), logOnce('toast', send)]);
  await logOnce('toast', send);
  const [first, second, later] = asked;
  expect(second).toBe(first);
  expect(later).not.toBe(first);
});
