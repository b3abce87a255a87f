/*
 * Runs each kind of failure through both halves of the retry policy: whether to try again, and
 * after how long. A delay of null in the table stands for no retry.
 */
import { queryRetryDelay, shouldRetryQuery } from './retryPolicy';

const limited = (retryAfterSeconds: unknown) => ({ code: 'TOO_MANY_REQUESTS', data: { retryAfterSeconds } });

test.each([
  ['no answer', new Error('Network request failed'), 1_500],
  ['a sign-in that could not be renewed', { code: 'AUTH_REFRESH_UNAVAILABLE' }, 1_500],
  ['a short rate limit', limited(4), 4_000],
  ['a long rate limit', limited(30), null],
  ['a rate limit without a time', limited('soon'), null],
  ['a rate limit without data', { code: 'TOO_MANY_REQUESTS', data: null }, null],
  ['another session', { code: 'SESSION_CHANGED' }, null],
  ['a deadline', { code: 'REQUEST_UNANSWERED' }, null],
  ['a call that was given up', Object.assign(new Error(), { name: 'AbortError' }), null],
])('after %s', (_, error, delay) => {
  // The count is 0 at the first failure. A limit of 4 seconds gives 4,000 ms, while 30 seconds is
  // beyond the longest wait of 10,000 ms.
  expect(shouldRetryQuery(0, error)).toBe(delay !== null);
  if (delay !== null) expect(queryRetryDelay(0, error)).toBe(delay);
  expect(shouldRetryQuery(1, error)).toBe(false);
});
