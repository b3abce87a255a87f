import { errorCode, withRequestDeadline } from './failures';

beforeEach(() => jest.useFakeTimers());

const answerAfter = (ms: number) =>
  jest.fn((_: AbortSignal) => new Promise<string>((resolve) => setTimeout(() => resolve('answer'), ms)));

test('a call that takes too long is given up, and aborted underneath', async () => {
  const call = answerAfter(12_000);
  const result = withRequestDeadline(new AbortController().signal, call, 10_000);
  const refused = expect(result).rejects.toMatchObject({
    code: 'REQUEST_UNANSWERED',
    message: 'request went unanswered for 10000ms',
  });
  await jest.advanceTimersByTimeAsync(9_999);
  expect(call.mock.calls[0]?.[0].aborted).toBe(false);
  await jest.advanceTimersByTimeAsync(1);
  await refused;
  expect(call.mock.calls[0]?.[0].aborted).toBe(true);
});

test('an answer in time ends the deadline', async () => {
  const call = answerAfter(5_000);
  const result = withRequestDeadline(new AbortController().signal, call, 10_000);
  await jest.advanceTimersByTimeAsync(5_000);
  expect(await result).toBe('answer');
  expect(jest.getTimerCount()).toBe(0);
});

test('a phone that was busy with itself still takes the answer that came meanwhile', async () => {
  let arrive = (_: string) => {};
  const answer = () => new Promise<string>((resolve) => (arrive = resolve));
  const result = withRequestDeadline(new AbortController().signal, answer, 10_000);
  await jest.advanceTimersByTimeAsync(0);
  // Free again after many seconds, it meets all timers that are due, before anything that has arrived.
  jest.runOnlyPendingTimers();
  arrive('answer');
  expect(await result).toBe('answer');
});

test('a caller who cancels aborts the call, and one who had cancelled before makes none', async () => {
  const caller = new AbortController();
  const call = answerAfter(5_000);
  const result = withRequestDeadline(caller.signal, call, 10_000);
  const refused = expect(result).rejects.toMatchObject({ name: 'AbortError' });
  await jest.advanceTimersByTimeAsync(0);
  caller.abort();
  await refused;
  expect(call.mock.calls[0]?.[0].aborted).toBe(true);
  await expect(withRequestDeadline(caller.signal, call, 10_000)).rejects.toMatchObject({
    name: 'AbortError',
  });
  expect(call).toHaveBeenCalledTimes(1);
});

test.each([
  [{ code: 'X' }, 'X'],
  [{ code: 7 }, null],
  ['X', null],
  [null, null],
])('the code of %p is %p', (error, code) => {
  expect(errorCode(error)).toBe(code);
});
