/*
 * Checks that `httpFetch` turns the native failures into those that a browser would give, both
 * when the call itself breaks and when reading its answer does.
 */
import { fetch } from 'expo/fetch';
import { httpFetch } from './http';

jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));

/**
 * The code is there to be lost: callers would take it for the service's word.
 */
const nativeFailure = () =>
  Object.assign(new Error('Software caused connection abort'), { code: 'ERR_UNEXPECTED' });
const breakWhileRead = () => {
  const response = new Response('{}');
  response.text = () => Promise.reject(nativeFailure());
  return response;
};

test.each([
  ['before it answers', () => Promise.reject(nativeFailure())],
  ['while its answer is read', async () => breakWhileRead()],
])('a connection that breaks %s fails without a code, as no service answered', async (_, answer) => {
  jest.mocked(fetch as unknown as typeof httpFetch).mockImplementation(answer);
  const call = async (signal?: AbortSignal) => (await httpFetch('https://api.test', { signal })).text();
  const broken = await call().catch((error) => error);
  expect(broken.message).toContain('Software caused connection abort');
  expect(broken.code).toBeUndefined();
  // The same failure now counts as given up, since the signal is aborted.
  await expect(call(AbortSignal.abort())).rejects.toMatchObject({ name: 'AbortError' });
  const overdue = Object.assign(new Error('too late'), { code: 'OVERDUE' });
  // A reason with a code of its own comes back as the very same object.
  await expect(call(AbortSignal.abort(overdue))).rejects.toBe(overdue);
});
